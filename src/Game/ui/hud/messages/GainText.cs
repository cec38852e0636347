using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// A line like "Hides +2" or "Hides  3 / 6", with the amount at the right end of its plate. The text itself stays as it was given.
/// </summary>
public sealed class GainText : TextWrapper
{
    [Authored] private Label amount = null!;

    /// <summary>What the amount begins with.</summary>
    [Authored] private string between = "";

    /// <summary>Grows where a name takes two lines.</summary>
    [Authored] private LayoutElement plate = null!;

    /// <summary>Of the plate, above and below the lines.</summary>
    [Authored] private float edges;

    private const float Gap = 8;

    private string whole = "";
    private float taken;

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            var end = FindAmount(value);
            base.text = end < 0 ? value : value[..end];
            amount.Text = end < 0 ? "" : value[end..].TrimStart();
            MakeRoom();
        }
    }

    // Beside the text, for the amount.
    private void MakeRoom()
    {
        if (standardText is not { Rect: { } line })
            return;
        var room = amount.Text.Length > 0 ? amount.PreferredWidth + Gap : 0;
        Widen(line, taken - room);
        taken = room;
        plate.Height = MathF.Round(standardText.PreferredHeight + edges);
    }

    private int FindAmount(string line)
    {
        var end = line.LastIndexOf(between, StringComparison.Ordinal);
        if (end >= 0)
            return end;
        // Tasks with words of their own have it in their sentence.
        var slash = line.LastIndexOf(" / ", StringComparison.Ordinal);
        return slash > 0 ? line.LastIndexOf(' ', slash - 1) : -1;
    }

    private static void Widen(RectTransform line, float more)
    {
        line.SizeDelta += new Vector2(more, 0);
        line.AnchoredPosition += new Vector2(more * line.Pivot.X, 0);
    }

    // Lines are written before they are shown.
    protected override void OnCreated() => text = whole;
}
