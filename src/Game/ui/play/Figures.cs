/*
 * Splits each given line at its last ": " and writes the names to the inherited text and the
 * amounts to a second label, with the numbers shortened. Setting the text keeps it whole for the
 * getter, then Write fills both columns. Subclasses may call Write with other lines without
 * changing what the getter returns. Hiding zeros goes by the amounts last written, so the text
 * must be set before it is activated.
 */
using System.Text;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Lines like "Armor: 10" in two columns, with one decimal at most. The text itself stays as it was given.</summary>
public class Figures : TextWrapper
{
    internal const string Between = ": ";

    [Authored] private Label values = null!;

    /// <summary>What a character doesn't have takes no room.</summary>
    [Authored] private bool hidesZero;

    /// <summary>The numbers are seconds.</summary>
    [Authored] private bool tellsTime;

    /// <summary>The numbers are what there is of what is needed.</summary>
    [Authored] private bool tellsNeeds;

    private string whole = "";
    /// <summary>
    /// What Write got last, so that OnCreated can lay it out again.
    /// </summary>
    private string written = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            Write(value);
        }
    }

    /// <summary>
    /// Judged after shortening: 0.04 reads "0" and hides, as do empty amounts, but one digit from 1
    /// to 9 in any line keeps all.
    /// </summary>
    public override void SetGameObjectActive(bool isActive) => base.SetGameObjectActive(isActive && !(hidesZero && IsZero(values.Text)));

    /// <summary>"7.13%" becomes "7.1%", "5.00%" becomes "5%", and "5~5" is no range.</summary>
    internal static string Shorten(ReadOnlySpan<char> text)
    {
        var result = new StringBuilder(text.Length);
        var last = "";
        for (var i = 0; i < text.Length;)
        {
            var end = i;
            while (end < text.Length && (char.IsAsciiDigit(text[end]) || end > i && text[end] is ',' or '.'))
                end++;
            var number = text[i..end];
            if (end == i)
            {
                result.Append(text[end++]);
            }
            else
            {
                var shown = number.Contains(TextFormat.Signs.NumberDecimalSeparator, StringComparison.Ordinal) && TextFormat.TryRead(number, out var value)
                    ? TextFormat.Number(value, "#,0.#")
                    : number.ToString();
                // "5.01~5.04" gives "5" twice, so the "~" already written is taken back and the
                // second number dropped.
                if (shown == last && i > 0 && text[i - 1] == '~')
                    result.Length--;
                else
                    result.Append(shown);
                last = shown;
            }
            i = end;
        }
        return result.ToString();
    }

    protected override void OnCreated() => Write(written);

    protected void Write(string lines)
    {
        written = lines;
        var (names, amounts) = (new StringBuilder(), new StringBuilder());
        foreach (var line in lines.AsSpan().EnumerateLines())
        {
            // Both columns break together, and a line without an amount leaves its row empty, so
            // the rows stay level.
            if (names.Length > 0)
            {
                names.Append('\n');
                amounts.Append('\n');
            }
            var end = line.LastIndexOf(Between);
            names.Append(end < 0 ? Shorten(line) : line[..end]);
            if (end >= 0)
                amounts.Append(Tell(line[(end + Between.Length)..]));
        }
        base.text = names.ToString();
        values.Text = amounts.ToString();
    }

    private static bool IsZero(string number) => number.AsSpan().IndexOfAnyInRange('1', '9') < 0;

    /// <summary>
    /// Time goes first and gets the number unshortened.
    /// </summary>
    protected string Tell(ReadOnlySpan<char> number) =>
        tellsTime ? SecondsText.Tell(number.ToString())
        : tellsNeeds ? NeedText.Tell(Shorten(number))
        : Shorten(number);
}
