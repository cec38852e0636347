using System.Text.RegularExpressions;
using Torvane;

namespace Brevant;

/// <summary>How much is needed of something, and how much there is, written the same way everywhere: 12 / 3. The text itself stays as it was given.</summary>
public sealed partial class NeedText : RetoldText
{
    /// <summary>What is there is green, or red if it doesn't do. Whatever else the text says stays.</summary>
    internal static string Tell(string text)
    {
        if (HasOfNeeded.Match(text) is not { Success: true } found)
            return text;
        var (has, needed) = (found.Groups["has"].Value, found.Groups["needed"].Value);
        return $"<color={(Read(has) < Read(needed) ? "red" : "good")}>{has}</color> / {needed}";
    }

    protected override string Retell(string given) => Tell(given);

    private static decimal Read(string number) => TextFormat.TryRead(number, out var amount) ? amount : 0;

    [GeneratedRegex(@"^(<color=[^>]*>)?(?<has>\d[\d.,]*)(</color>)? ?/ ?(?<needed>\d[\d.,]*)(</color>)?\z")]
    private static partial Regex HasOfNeeded { get; }
}
