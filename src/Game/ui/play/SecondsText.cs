using System.Globalization;
using System.Text.RegularExpressions;
using Torvane;

namespace Brevant;

/// <summary>Tells seconds as time: "Duration: 360,000.00" becomes "Duration: 4d 4h". The text itself stays as it was given.</summary>
public sealed partial class SecondsText : RetoldText
{
    internal static string Tell(string text) => Number.Replace(text, static found =>
    {
        var seconds = float.Parse(found.ValueSpan, NumberStyles.Number, CultureInfo.InvariantCulture);
        return seconds < 60 ? string.Create(CultureInfo.InvariantCulture, $"{seconds:0.#}s") : UICharacterBuff.SecondsToHumanize(seconds);
    });

    protected override string Retell(string given) => Tell(given);

    [GeneratedRegex(@"\d[\d,]*(\.\d+)?")]
    private static partial Regex Number { get; }
}
