using Engine.Widgets;

namespace Brevant;

/// <summary>Puts a row of hints in its place, by how much of it is seen.</summary>
[HookOrder(LateFrame = 2)] // when it's known whose turn it is
public sealed class HintRow : Component
{
    protected override void OnLateFrame()
    {
        var row = (RectTransform)Transform;
        var (left, right) = (row.WorldRect.X, row.WorldRect.X);
        for (var i = 0; i < row.ChildCount; i++)
        {
            if (row.Children[i] is RectTransform { GameObject.ActiveSelf: true } hint && hint.GameObject.Get<Prompt>() is { IsSeen: true })
                right = MathF.Max(right, hint.WorldRect.Right);
        }
        row.AnchoredPosition = row.AnchoredPosition with { X = BesideBoots.FindLeft((right - left) / Canvas.ScreenScale) + row.Rect.Width / 2 };
    }
}
