using System.Text.RegularExpressions;
using Torvane;

namespace Brevant;

/// <summary>Tells seconds as time: "Duration: 360,000.00" becomes "Duration: 4d 4h". The text itself stays as it was given.</summary>
public sealed partial class SecondsText : RetoldText
{
    internal static string Tell(string text) => Number.Replace(text, static found =>
    {
        if (!TextFormat.TryRead(found.ValueSpan, out var seconds))
            return found.Value;
        return seconds < 60 ? $"{TextFormat.Number(seconds, "0.#")}s" : UICharacterBuff.SecondsToHumanize((float)seconds);
    });

    protected override string Retell(string given) => Tell(given);

    [GeneratedRegex(@"\d+([.,]\d+)*")]
    private static partial Regex Number { get; }
}
