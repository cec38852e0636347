using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Lets a number rise from above the head of whoever it belongs to, and fade. Names, bars, faces and all else that is read stand already:
/// it takes the nearest way up on which it meets none of them, nor another number.
/// </summary>
[HookOrder(LateFrame = 63)] // when names, speech and signs stand
public sealed class CombatTextMotion : Component
{
    private const float Start = 16;
    private const float Gap = 3;
    private const float Edge = 8;

    private static readonly List<CombatTextMotion> shown = []; // the oldest first
    private static readonly List<Rectangle> taken = [];
    private static int placedIn = -1;

    [Authored] private UICombatText text = null!;
    [Authored] private WidgetGroup group = null!;
    [Authored] private RectTransform label = null!;
    [Authored] private float height = 64;

    private double start;
    private Rectangle own; // all that is written, from its place
    private Vector2 aside; // of the way straight up

    protected override void OnCreated()
    {
        shown.Add(this);
        start = Time.Now;
        group.Opacity = 0;
    }

    protected override void OnDestroyed() => shown.Remove(this);

    // One of them decides for all.
    protected override void OnLateFrame()
    {
        if (placedIn == Time.Frame || Camera.Main is not { } camera)
            return;
        placedIn = Time.Frame;
        taken.Clear();
        FreeRoom.AddPlaces(taken);
        AboveHeads.AddPlaces(taken);
        foreach (var number in shown)
            number.Move(camera);
    }

    private void Move(Camera camera)
    {
        var (age, unit) = (Math.Clamp((float)(Time.Now - start) / text.lifeTime, 0, 1), Canvas.ScreenScale);
        var left = height * (1 - age) * (1 - age);
        var home = new Vector2(Transform.Position.X, Transform.Position.Y + (Start + height - left) * unit);
        if (own.Width == 0)
            own = Measure(unit);
        var way = own with { Height = own.Height + left * unit };
        var (at, edge) = (home + aside, Edge * unit);
        var high = new Vector2(Screen.Width - edge - way.Right, Screen.Height - edge - way.Top);
        // What comes near pushes it along: it never jumps back.
        var found = FreePlace.Find(taken, at, at, way, new(edge - way.X, Math.Min(home.Y, high.Y)), high);
        aside = (found ?? at) - home;
        label.Position = new(home + aside, label.Position.Z);
        var isBehind = text.Get<UIFollowWorldObject>()?.TargetObject is { } target && camera.WorldToScreen(target.Position).Z <= 0;
        group.Opacity = isBehind || found is null ? 0 : Math.Min(1, (1 - age) * 3);
        if (group.Opacity > 0)
            taken.Add(way with { X = home.X + aside.X + way.X, Y = home.Y + aside.Y + way.Y });
    }

    private Rectangle Measure(float unit)
    {
        var (low, high) = (Vector2.Zero, Vector2.Zero);
        foreach (var line in label.GameObject.GetAllInChildren<Label>())
        {
            if (line.Text.Length == 0)
                continue;
            var middle = line.Rect.WorldRect.Centre - label.WorldRect.Centre;
            var half = new Vector2(line.PreferredWidth / 2 + Gap, line.WantedSize / 2 + Gap) * unit;
            (low, high) = (Vector2.Min(low, middle - half), Vector2.Max(high, middle + half));
        }
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
