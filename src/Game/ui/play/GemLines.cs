using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Which gems are set in, and below them what they give together. The text itself stays as it was given.</summary>
public sealed class GemLines : TextWrapper
{
    private const string Between = "  ·  ";
    private const float Gap = 12;

    [Authored] private Label gems = null!;
    [Authored] private Figures left = null!;
    [Authored] private Figures right = null!;

    /// <summary>What is too long for half a line.</summary>
    [Authored] private Figures wide = null!;

    [Authored] private float half;

    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            Show(value);
        }
    }

    internal static (string Gems, string[] Figures) Read(string lines) => (
        string.Join(Between, lines.Split('\n').Where(line => !line.Contains(Figures.Between, StringComparison.Ordinal))),
        [.. ComparedFigures.Read(lines).GroupBy(figure => (figure.Name, IsShare: figure.Amount.EndsWith('%')), figure => figure.Amount)
            .Select(figure => $"{figure.Key.Name}{Figures.Between}{Add(figure)}{(figure.Key.IsShare ? "%" : "")}")]);

    private static string Add(IEnumerable<string> amounts)
    {
        var (least, most) = (0m, 0m);
        foreach (var amount in amounts)
        {
            var ends = amount.Split('~');
            least += ComparedFigures.Measure(ends[0]);
            most += ComparedFigures.Measure(ends[^1]);
        }
        return least == most ? Tell(least) : $"{Tell(least)}~{Tell(most)}";

        static string Tell(decimal number) => TextFormat.Number(number, "#,0.##");
    }

    private void Show(string lines)
    {
        var (names, figures) = Read(lines);
        gems.Text = names;
        var sizes = figures.ToLookup(IsShort);
        var shorts = sizes[true].ToArray();
        Fill(left, shorts.Where((_, i) => i % 2 == 0));
        Fill(right, shorts.Where((_, i) => i % 2 == 1));
        left.Transform.Parent!.GameObject.SetActive(shorts.Length > 0);
        Fill(wide, sizes[false]);
        wide.GameObject.SetActive(sizes[false].Any());
    }

    private bool IsShort(string figure)
    {
        wide.text = figure;
        return wide.WantedWidth + Gap <= half;
    }

    private static void Fill(Figures column, IEnumerable<string> figures) => column.text = string.Join('\n', figures);
}
