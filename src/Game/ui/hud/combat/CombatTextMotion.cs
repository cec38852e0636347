using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Lets a number rise from above the head and the name of whoever it belongs to, each a little beside the last, and fade. Where two meet,
/// the upper one makes way, or 56 and 57 would be read as 567.
/// </summary>
public sealed class CombatTextMotion : Component
{
    private const int Columns = 3;
    private const float Start = 16;
    private const float Gap = 4;
    private const float Haste = 240; // units a second, while it makes way

    private static readonly List<CombatTextMotion> shown = [];
    private static int number;

    [Authored] private UICombatText text = null!;
    [Authored] private WidgetGroup group = null!;
    [Authored] private RectTransform label = null!;
    [Authored] private float height = 100;
    [Authored] private float aside = 46;

    private double start;
    private float column;
    private float lift;
    private float raised;
    private Rectangle written;
    private Label words = null!;

    protected override void OnCreated()
    {
        shown.Add(this);
        words = label.GameObject.Get<Label>()!;
        start = Time.Now;
        column = (number++ % Columns - (Columns - 1) / 2f) * aside;
        Move();
    }

    protected override void OnDestroyed() => shown.Remove(this);

    protected override void OnLateFrame()
    {
        lift = Math.Max(lift, FindLift());
        MakeWay();
        Move();
    }

    private void MakeWay()
    {
        var missing = 0f;
        var isOlder = true;
        foreach (var other in shown)
        {
            if (other == this)
                isOlder = false;
            else if (written.Meet(other.written) is { Width: > 0, Height: > 0 } && (written.Y > other.written.Y || written.Y == other.written.Y && isOlder))
                missing = Math.Max(missing, other.written.Top - written.Y);
        }
        raised += Math.Min(missing / Canvas.ScreenScale, Haste * Time.Delta);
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
        var risen = lift + raised + height * eased;
        label.AnchoredPosition = new Vector2(column, Start + risen);
        var isBehind = text.Get<UIFollowWorldObject>()?.TargetObject is { } target && Camera.Main is { } camera
            && camera.WorldToScreen(target.Position).Z <= 0;
        group.Opacity = isBehind || FreeRoom.IsCovered(FindPlace(risen)) ? 0 : Math.Min(1, (1 - age) * 3);
        var (unit, middle) = (Canvas.ScreenScale, FindPlace(risen).Centre);
        var size = new Vector2(words.PreferredWidth + Gap, words.WantedSize) * unit;
        written = new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
    }

    private Rectangle FindPlace(float risen)
    {
        var unit = Canvas.ScreenScale;
        var (at, half) = (Transform.Position, new Vector2(aside, label.Rect.Height) * unit / 2);
        return new(at.X + column * unit - half.X, at.Y + (Start + risen) * unit - half.Y, half.X * 2, half.Y * 2);
    }
}
