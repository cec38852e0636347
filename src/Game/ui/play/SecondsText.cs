using System.Text.RegularExpressions;
using Torvane;

namespace Brevant;

/// <summary>Tells seconds as time: "Duration: 360,000.00" becomes "Duration: 4d 4h". The text itself stays as it was given.</summary>
public sealed partial class SecondsText : RetoldText
{
    internal static string Tell(string text) => Number.Replace(text, static found =>
    {
        if (!TextFormat.TryRead(found.Groups["seconds"].ValueSpan, out var seconds) || seconds < 60 && found.Groups["unit"].Success)
            return found.Value;
        return seconds < 60 ? $"{TextFormat.Number(seconds, "0.#")}s"
            : seconds < 3600 && seconds % 60 == 0 ? TextFormat.Format(LanguageManager.Translate("{0} min"), (int)(seconds / 60))
            : UICharacterBuff.SecondsToHumanize((float)seconds);
    });

    protected override string Retell(string given) => Tell(given);

    // Some texts name the unit themselves.
    [GeneratedRegex(@"(?<seconds>\d+([.,]\d+)*)(?<unit> (s|giây|วินาที)(?!\w))?")]
    private static partial Regex Number { get; }
}
