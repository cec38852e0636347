using Engine.Widgets;

namespace Brevant;

/// <summary>A line that takes all the width its neighbour doesn't need, so that it's only cut where there is no room.</summary>
public sealed class LeavesRoom : Component
{
    private const float Gap = 8;

    [Authored] private Label neighbour = null!;

    /// <summary>Else it stands at the right.</summary>
    [Authored] private bool isAtLeft;

    /// <summary>Without the neighbour.</summary>
    [Authored] private Margins margins;

    private float taken;

    protected override void OnLateFrame()
    {
        var needed = neighbour.Text.Length > 0 ? MathF.Ceiling(neighbour.PreferredWidth) + Gap : 0;
        if (needed == taken)
            return;
        taken = needed;
        ((RectTransform)Transform).Margins = isAtLeft ? margins with { Left = margins.Left + taken } : margins with { Right = margins.Right + taken };
    }
}
