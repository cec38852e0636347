using Engine.Widgets;

namespace Brevant;

/// <summary>
/// Each gem that is set in, with what it gives in rows below it: names at the left, numbers at the right. Where there are many, two short cells
/// share a row. The text itself stays as it was given.
/// </summary>
public sealed class GemLines : RetoldText
{
    private const int Many = 9; // rows
    private const float HalfRow = 122;
    private const float Gap = 8;

    /// <summary>Of the first in a shared row.</summary>
    [Authored] private Label firstNumbers = null!;

    [Authored] private Label names = null!;
    [Authored] private Label numbers = null!;

    protected override string Retell(string given)
    {
        var label = Get<Label>()!;
        var columns = SetOut(given, text => label.MeasureText(text).X);
        (firstNumbers.Text, names.Text, numbers.Text) = (columns[1], columns[2], columns[3]);
        return columns[0];
    }

    /// <summary>Two names with their numbers, side by side. What has a row for itself has its number in the last column.</summary>
    internal static string[] SetOut(string lines, Func<string, float> measure)
    {
        var cells = lines.Split('\n').Select(Read).ToArray();
        var isDense = cells.Length > Many;
        var rows = new List<string[]>();
        for (var i = 0; i < cells.Length; i++)
        {
            var (name, amount) = cells[i];
            if (!isDense || !IsShort(i))
                rows.Add([name, "", "", amount]);
            else if (IsShort(i + 1) && cells[i + 1].Amount.Length > 0)
                rows.Add([name, amount, cells[++i].Name, cells[i].Amount]);
            else
                rows.Add([name, amount, "", ""]);
        }
        return [.. Enumerable.Range(0, 4).Select(column => string.Join('\n', rows.Select(row => row[column])))];

        bool IsShort(int cell) => cell < cells.Length && measure(cells[cell].Name) + Gap + measure(cells[cell].Amount) <= HalfRow;
    }

    private static (string Name, string Amount) Read(string line) =>
        ComparedFigures.Read(line) is [var figure] ? (figure.Name, Figures.Shorten(figure.Amount.TrimStart('+'))) : (line, "");
}
