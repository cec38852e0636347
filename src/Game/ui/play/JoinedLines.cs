using System.Text;

namespace Brevant;

/// <summary>Lines like "Bread: 5" behind each other, below a line without a number. The text itself stays as it was given.</summary>
public sealed class JoinedLines : RetoldText
{
    private const string Between = ": ";
    private const char Tie = '\u00a0'; // a number stays beside its name

    [Authored] private string numbers = "ink";

    /// <summary>A single one stands in the title above it already.</summary>
    [Authored] private bool isForSeveral;

    protected override string Retell(string given)
    {
        var isShown = !isForSeveral || given.Contains('\n');
        if (isForSeveral)
            GameObject.SetActive(isShown);
        return isShown ? Join(given, numbers) : "";
    }

    internal static string Join(string lines, string numbers)
    {
        var joined = new StringBuilder();
        var before = "";
        foreach (var line in lines.Split('\n'))
        {
            var end = line.LastIndexOf(Between, StringComparison.Ordinal);
            if (end < 0)
            {
                joined.Append(joined.Length > 0 ? "\n" : "").Append(line);
                before = "\n";
                continue;
            }
            joined.Append(before).Append(line[..end].Replace(' ', Tie)).Append(Tie)
                .Append($"<color={numbers}>{Figures.Shorten(line.AsSpan(end + Between.Length).TrimStart('+'))}</color>");
            before = ", ";
        }
        return joined.ToString();
    }
}
