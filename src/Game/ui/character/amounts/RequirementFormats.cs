/*
 * Words a requirement in one of three formats, chosen by whether enough is owned and whether the
 * short form is wanted then.
 */
namespace Torvane;

/// <summary>How much of something is there of what is needed.</summary>
internal readonly ref struct RequirementFormats(UILocaleKeySetting simple, UILocaleKeySetting enough, UILocaleKeySetting notEnough, bool isSimpleIfEnough)
{
    public string Write(string title, double owned, double needed, string format = "N0")
    {
        var (has, needs) = (TextFormat.Number(owned, format), TextFormat.Number(needed, format));
        // The raw numbers are compared, not their texts: 4.6 of 5 is not enough.
        if (owned < needed)
            return TextFormat.Format(notEnough.ToFormat(), title, has, needs);
        return isSimpleIfEnough
            ? TextFormat.Format(simple.ToFormat(), title, needs)
            : TextFormat.Format(enough.ToFormat(), title, has, needs);
    }
}
