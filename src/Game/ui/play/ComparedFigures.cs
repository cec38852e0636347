using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a thing gives, and in a column of its own how much more or less that is than what is worn now gives.</summary>
public sealed class ComparedFigures : Figures
{
    [Authored] private Label differences = null!;
    [Authored] private RectTransform amounts = null!;

    /// <param name="worn">Nothing to compare with is null.</param>
    public void CompareWith(TextWrapper? worn)
    {
        var own = GameObject.ActiveSelf ? text : "";
        var (lines, more) = Compare(own, worn is null ? null : worn.GameObject.ActiveSelf ? worn.text : "");
        Write(lines);
        differences.Text = more;
        amounts.Margins = new(0, 0, more.Length > 0 ? ((RectTransform)differences.Transform).Width : 0, 0);
        // What only the worn thing gives is told, too.
        if (lines.Length > 0)
            SetGameObjectActive(true);
    }

    /// <summary>Lines with what each of both has, without a plus, which belongs to the differences.</summary>
    internal static (string Lines, string Differences) Compare(string own, string? worn)
    {
        var (given, others) = (Read(own), Read(worn ?? ""));
        var names = given.Concat(others).Select(line => line.Name).Distinct().ToArray();
        var lines = names.Select(name => $"{name}{Between}{Find(given, name)?.TrimStart('+') ?? "0"}");
        var differences = names.Select(name => worn is null ? "" : Tell(Find(given, name), Find(others, name))).ToArray();
        return (string.Join('\n', lines), differences.All(line => line.Length == 0) ? "" : string.Join('\n', differences));
    }

    internal static (string Name, string Amount)[] Read(string text) =>
        [.. text.Split('\n').Select(line => (line, end: line.LastIndexOf(Between, StringComparison.Ordinal))).Where(found => found.end >= 0)
            .Select(found => (found.line[..found.end], found.line[(found.end + Between.Length)..]))];

    internal static string? Find((string Name, string Amount)[] lines, string name) => lines.FirstOrDefault(line => line.Name == name).Amount;

    private static string Tell(string? own, string? worn)
    {
        var more = Math.Round(Measure(own) - Measure(worn), 1, MidpointRounding.AwayFromZero);
        var unit = (own ?? worn)!.EndsWith('%') ? "%" : "";
        return more == 0 ? "" : $"<color={(more > 0 ? "good" : "bad")}>{TextFormat.Number(more, "+#,0.#;-#,0.#")}{unit}</color>";
    }

    // The middle of a range.
    internal static decimal Measure(string? amount) => amount is null ? 0 : amount.Split('~').Average(end =>
        TextFormat.TryRead(end.TrimEnd('%'), out var number) ? number : 0);
}
