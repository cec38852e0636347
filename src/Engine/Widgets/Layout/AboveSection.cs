using System.Numerics;

namespace Engine.Widgets;

/// <summary>Stands where its document puts it as long as a section is there below it, and else at the foot itself.</summary>
[NeedsTransform(typeof(RectTransform))]
public sealed class AboveSection : Component
{
    [Authored] private GameObject section = null!;

    /// <summary>How much lower that is.</summary>
    [Authored] private float height;

    private bool isDown;

    protected override void OnEnabled() => Place();

    protected override void OnLateFrame() => Place();

    private void Place()
    {
        if (isDown == !section.ActiveSelf)
            return;
        isDown = !isDown;
        var rect = (RectTransform)Transform;
        var way = isDown ? height : -height;
        var isStretched = rect.AnchorMin.Y != rect.AnchorMax.Y;
        rect.AnchoredPosition -= new Vector2(0, isStretched ? way * (1 - rect.Pivot.Y) : way);
        if (isStretched)
            rect.SizeDelta += new Vector2(0, way);
    }
}
