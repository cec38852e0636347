/*
 * Arranges children in equal cells: AddUp says how much room the grid wants along an axis, and
 * Arrange gives each cell its place there. Both take the number of columns from CountAcross, which
 * reads the current width unless columns is set, so the width has to be settled before lines and
 * heights are right.
 */
using System.Numerics;

namespace Engine.Widgets;

/// <summary>Equal cells in lines from the top left; as many columns as fit, or a fixed number.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Authored] private Vector2 cellSize = new(64);
    [Authored] private Vector2 spacing;
    [Authored] private int columns;

    /// <summary>The last ones share their line.</summary>
    [Authored] private bool lastFillsLine;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }

    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>0 for as many as fit.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    private protected override int LineLength => CountAcross();

    private protected override SizeWish AddUp(int axis)
    {
        // Cells have one size, but those that arrange something of their own have to know what.
        foreach (var cell in Arranged)
        {
            if (cell.Group is not null)
                cell.Measure(axis);
        }
        var across = CountAcross();
        // Rounded up: 7 cells, 3 across, need 3 lines, and none need 0.
        var lines = (Arranged.Count + across - 1) / across;
        var length = axis == 0
            ? (columns > 0 ? columns : Math.Min(across, Math.Max(1, Arranged.Count))) * (cellSize.X + spacing.X) - spacing.X
            : Math.Max(0, lines * (cellSize.Y + spacing.Y) - spacing.Y);
        length += Before(axis) + After(axis);
        // With free columns the first number is a single cell with padding, as a narrower grid can
        // wrap into more lines.
        return new SizeWish(axis == 0 && columns == 0 ? cellSize.X + Padding.Size.X : length, length, 0);
    }

    internal override void Arrange(int axis)
    {
        var across = CountAcross();
        var count = Arranged.Count;
        var lines = (count + across - 1) / across;
        var step = axis == 0 ? cellSize.X + spacing.X : cellSize.Y + spacing.Y;
        var cell = axis == 0 ? cellSize.X : cellSize.Y;
        var used = (axis == 0 ? Math.Min(across, Math.Max(count, 1)) : lines) * step - (step - cell);
        var slack = Length(axis) - Before(axis) - After(axis) - used;
        var last = count - (lines - 1) * across;
        // With 3 across, cells of 64 and gaps of 8, a line is 208 wide, so two last cells get 100
        // each.
        var wide = lastFillsLine && axis == 0 && count > 0 ? (across * step - (step - cell) - (last - 1) * (step - cell)) / last : cell;
        for (var i = 0; i < count; i++)
        {
            // Heights count from the lower edge, so later lines get smaller values.
            var from = axis == 0
                ? Before(axis) + slack * Align(axis) + i % across * step
                : Length(axis) - After(axis) - slack * (1 - Align(axis)) - i / across * step - cell;
            var spare = i / across == lines - 1 ? wide - cell : 0;
            Arranged[i].Take(axis, cell + spare, from + i % across * spare);
        }
    }

    private int CountAcross()
    {
        if (columns > 0)
            return columns;
        // One more gap is added because n cells have only n - 1: 208 + 8 holds 3 steps of 72. The
        // 0.01 keeps rounding errors from losing a column.
        var room = Rect.Width - Padding.Size.X + spacing.X;
        return Math.Max(1, (int)((room + 0.01f) / Math.Max(1, cellSize.X + spacing.X)));
    }
}
