namespace Torvane;

/// <summary>Writes numbers that are looked at every frame, but only when they, or the language, have changed.</summary>
internal sealed class ShownNumber
{
    private (double, double) shown = (double.NaN, double.NaN);
    private string? language;

    public void Write(TextWrapper? text, in UILocaleKeySetting format, double number)
    {
        if (text is not null && IsNew(number, double.PositiveInfinity))
            text.Write(format, TextFormat.Number(number, "N0"));
    }

    /// <summary>Seconds until something ends. As long as it lasts there is one left.</summary>
    public void WriteLeft(TextWrapper? text, in UILocaleKeySetting format, float seconds) => Write(text, format, MathF.Ceiling(seconds));

    public void Write(TextWrapper? text, in UILocaleKeySetting format, double first, double second)
    {
        if (text is not null && IsNew(first, second))
            text.Write(format, TextFormat.Number(first, "N0"), TextFormat.Number(second, "N0"));
    }

    private bool IsNew(double first, double second)
    {
        if (shown == (first, second) && language == LanguageManager.CurrentLanguageKey)
            return false;
        (shown, language) = ((first, second), LanguageManager.CurrentLanguageKey);
        return true;
    }
}
