using System.Text.RegularExpressions;
using Torvane;

namespace Brevant;

/// <summary>How much is needed of something, and how much there is, written the same way everywhere: 3, have 12. The text itself stays as it was given.</summary>
public sealed partial class NeedText : RetoldText
{
    /// <summary>What one is rather than what one has.</summary>
    [Authored] private bool isLevel;

    /// <summary>What is there is faint, or red if it doesn't do. Whatever else the text says stays.</summary>
    internal static string Tell(string text, bool isLevel = false)
    {
        if (HasOfNeeded.Match(text) is not { Success: true } found)
            return text;
        var (has, needed) = (found.Groups["has"].Value, found.Groups["needed"].Value);
        var format = LocalizeManager.Instance.GetText(isLevel ? "TEXT_LEVEL_NEEDED_AND_HAD" : "TEXT_NEEDED_AND_HAD");
        return TextFormat.Format(format, needed, has, Read(has) < Read(needed) ? "red" : "faint");
    }

    protected override string Retell(string given) => Tell(given, isLevel);

    private static decimal Read(string number) => TextFormat.TryRead(number, out var amount) ? amount : 0;

    [GeneratedRegex(@"^(<color=[^>]*>)?(?<has>\d[\d.,]*)(</color>)? ?/ ?(?<needed>\d[\d.,]*)(</color>)?\z")]
    private static partial Regex HasOfNeeded { get; }
}
