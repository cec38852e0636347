using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Lets a number rise from above the head and the name of whoever it belongs to, each a little beside the last, and fade.</summary>
public sealed class CombatTextMotion : Component
{
    private const int Columns = 3;
    private const float Start = 16;

    private static int number;

    [Authored] private UICombatText text = null!;
    [Authored] private WidgetGroup group = null!;
    [Authored] private RectTransform label = null!;
    [Authored] private float height = 100;
    [Authored] private float aside = 46;

    private double start;
    private float column;
    private float lift;

    protected override void OnCreated()
    {
        start = Time.Now;
        column = (number++ % Columns - (Columns - 1) / 2f) * aside;
        Move();
    }

    protected override void OnLateFrame()
    {
        lift = Math.Max(lift, FindLift());
        Move();
    }

    // It never falls back when a name goes.
    private float FindLift()
    {
        var (unit, place) = (Canvas.ScreenScale, FindPlace(0));
        var most = Screen.Height - place.Top - height * unit;
        return Math.Clamp(AboveHeads.FindLift(place), 0, Math.Max(0, most)) / unit;
    }

    private void Move()
    {
        var age = Math.Clamp((float)(Time.Now - start) / text.lifeTime, 0, 1);
        var eased = 1 - (1 - age) * (1 - age);
        label.AnchoredPosition = new Vector2(column, Start + lift + height * eased);
        var isBehind = text.Get<UIFollowWorldObject>()?.TargetObject is { } target && Camera.Main is { } camera
            && camera.WorldToScreen(target.Position).Z <= 0;
        group.Opacity = isBehind || FreeRoom.IsCovered(FindPlace(lift + height * eased)) ? 0 : Math.Min(1, (1 - age) * 3);
    }

    private Rectangle FindPlace(float risen)
    {
        var unit = Canvas.ScreenScale;
        var (at, half) = (Transform.Position, new Vector2(aside, label.Rect.Height) * unit / 2);
        return new(at.X + column * unit - half.X, at.Y + (Start + risen) * unit - half.Y, half.X * 2, half.Y * 2);
    }
}
