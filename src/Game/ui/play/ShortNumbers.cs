using System.Text.RegularExpressions;

namespace Brevant;

/// <summary>A line whose numbers have one decimal at most, and which tells amounts as 4 / 8. The text itself stays as it was given.</summary>
public sealed partial class ShortNumbers : RetoldText
{
    protected override string Retell(string given) => Slash.Replace(Figures.Shorten(given), " / ");

    [GeneratedRegex(@"(?<=\d)/(?=\d)")]
    private static partial Regex Slash { get; }
}
