using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a skill does now, and in a column of its own what becomes of it at the next level.</summary>
public sealed class GrowingFigures : Figures
{
    private const float ArrowWidth = 19;
    private const float BeforeArrow = 5;

    [Authored] private Label arrows = null!;
    [Authored] private Label grown = null!;
    [Authored] private RectTransform amounts = null!;

    /// <summary>Less of it is better.</summary>
    [Authored] private bool isPrice;

    private (string Now, string? Next) shown = ("", null);
    private float columnWidth;

    /// <summary>What becomes of it; 0 where that isn't told.</summary>
    internal float GrownWidth => GameObject.ActiveInHierarchy && shown.Next is not null ? grown.PreferredWidth : 0;

    /// <param name="next">Null at the highest level.</param>
    public void GrowTo(TextWrapper? next)
    {
        var later = next is null ? null : next.GameObject.ActiveSelf ? next.text : "";
        if (shown == (text, later))
            return;
        shown = (text, later);
        var values = later is null ? [] : Compare(ComparedFigures.Read(text), ComparedFigures.Read(later));
        arrows.Text = string.Join('\n', values.Select(value => value.Length > 0 ? "→" : ""));
        grown.Text = string.Join('\n', values);
    }

    /// <summary>As wide as the widest of those that stand below each other.</summary>
    internal void SetColumn(float width)
    {
        if (columnWidth == width)
            return;
        columnWidth = width;
        ((RectTransform)grown.Transform).Width = width;
        ((RectTransform)arrows.Transform).Width = width + ArrowWidth;
        amounts.Margins = new(0, 0, width > 0 ? width + ArrowWidth + BeforeArrow : 0, 0);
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
