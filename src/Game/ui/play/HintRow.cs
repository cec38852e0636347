using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Keeps what is seen of a row of hints in the middle of the screen, between the hero's boots and the hotkeys. Places are also left for
/// hints that aren't seen.
/// </summary>
[HookOrder(LateFrame = 2)] // when it's known whose turn it is
public sealed class HintRow : Component
{
    private const float Low = 84;
    private const float High = 128;
    private const float Gap = 4;

    protected override void OnLateFrame()
    {
        LayoutQueue.Run(); // another text may just have made them wider
        var row = (RectTransform)Transform;
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        for (var i = 0; i < row.ChildCount; i++)
        {
            if (row.Children[i] is RectTransform { GameObject.ActiveSelf: true } hint && hint.GameObject.Get<Prompt>() is { IsSeen: true })
                (left, right) = (MathF.Min(left, hint.WorldRect.X), MathF.Max(right, hint.WorldRect.Right));
        }
        if (left > right)
            return;
        var (half, gap, middle) = ((right - left) / 2, Gap * Canvas.ScreenScale, Screen.Width / 2f);
        var room = AboveHotkeys.FindRoom();
        var (first, last) = (room.Left + gap + half, room.Right - gap - half);
        var isLow = first <= last;
        var wanted = isLow ? Math.Clamp(middle, first, last) : middle;
        row.AnchoredPosition = new(row.AnchoredPosition.X + MathF.Round(wanted - left - half) / Canvas.ScreenScale, isLow ? Low : High);
    }
}
