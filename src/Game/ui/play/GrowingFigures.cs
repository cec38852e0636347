using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a skill does now, and in a column of its own what becomes of it at the next level.</summary>
public sealed class GrowingFigures : Figures
{
    [Authored] private Label arrows = null!;
    [Authored] private Label grown = null!;
    [Authored] private RectTransform amounts = null!;

    /// <summary>Less of it is better.</summary>
    [Authored] private bool isPrice;

    private (string Now, string? Next) shown = ("", null);

    /// <param name="next">Null at the highest level.</param>
    public void GrowTo(TextWrapper? next)
    {
        var later = next is null ? null : next.GameObject.ActiveSelf ? next.text : "";
        if (shown == (text, later))
            return;
        shown = (text, later);
        amounts.Margins = new(0, 0, later is null ? 0 : ((RectTransform)grown.Transform).Width, 0);
        var values = later is null ? [] : Compare(ComparedFigures.Read(text), ComparedFigures.Read(later));
        arrows.Text = string.Join('\n', values.Select(value => value.Length > 0 ? "→" : ""));
        grown.Text = string.Join('\n', values);
    }

    /// <summary>For each line what it will be, or nothing where it stays the same.</summary>
    private string[] Compare((string Name, string Amount)[] now, (string Name, string Amount)[] next) =>
        [.. now.Select(line =>
        {
            if (ComparedFigures.Find(next, line.Name) is not { } amount || amount == line.Amount)
                return "";
            var isMore = Math.Abs(ComparedFigures.Measure(amount)) > Math.Abs(ComparedFigures.Measure(line.Amount));
            return $"<color={(isMore != isPrice ? "good" : "bad")}>{Tell(amount)}</color>";
        })];
}
