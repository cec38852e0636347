using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Lets a number rise from whoever it belongs to, each a little beside the last, and fade.</summary>
public sealed class CombatTextMotion : Component
{
    private const int Columns = 3;

    private static int number;

    [Authored] private UICombatText text = null!;
    [Authored] private WidgetGroup group = null!;
    [Authored] private RectTransform label = null!;
    [Authored] private float height = 100;
    [Authored] private float aside = 46;

    private double start;
    private float column;

    protected override void OnCreated()
    {
        start = Time.Now;
        column = (number++ % Columns - (Columns - 1) / 2f) * aside;
        Move();
    }

    protected override void OnLateFrame() => Move();

    private void Move()
    {
        var age = Math.Clamp((float)(Time.Now - start) / text.lifeTime, 0, 1);
        var eased = 1 - (1 - age) * (1 - age);
        label.AnchoredPosition = new Vector2(column, 16 + height * eased);
        var isBehind = text.Get<UIFollowWorldObject>()?.TargetObject is { } target && Camera.Main is { } camera
            && camera.WorldToScreen(target.Position).Z <= 0;
        group.Opacity = isBehind ? 0 : Math.Min(1, (1 - age) * 3);
    }
}
