using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Lets a number rise beside whoever it belongs to, on the side away from his opponent, and fade. Names, bars, faces and all else that is
/// read stand already: it takes the nearest way up on which it meets none of them, nor another number. Rather than far from him it isn't
/// seen: there it would tell of somebody else. Of what one has only the hardest hit and the newest of the others are seen, or a quick fight
/// would be buried. Of foes whom the player doesn't fight just now only small numbers are seen, and no words.
/// </summary>
[HookOrder(LateFrame = 64)] // when all else stands that is read
public sealed class CombatTextMotion : Component
{
    private const float Start = -24;
    private const float Beside = 44;
    private const float OfOthers = 0.7f; // of the size
    private const float Gap = 3;
    private const float Farthest = 100;
    private const float Return = 240; // a second
    private const float Fading = 0.2f; // of its time. Half faded it couldn't be read over grass.

    private static readonly List<CombatTextMotion> shown = []; // the oldest first
    private static int placedIn = -1;

    [Authored] private UICombatText text = null!;
    [Authored] private WidgetGroup group = null!;
    [Authored] private RectTransform label = null!;
    [Authored] private float height = 56;

    private double start;
    private Rectangle own; // all that is written, from its place
    private Vector2 aside; // of the way straight up
    private bool isHardest;
    private bool isOfOther;

    private Transform? Owner => field ??= text.Get<UIFollowWorldObject>()?.TargetObject;

    protected override void OnCreated()
    {
        shown.Add(this);
        start = Time.Now;
        group.Opacity = 0;
    }

    // Only now it's known whose it is.
    protected override void OnStarted()
    {
        isOfOther = Owner?.GameObject.GetInParent<BaseMonsterCharacterEntity>() is { } foe && foe != UISceneGameplay.ShownCharacter;
        if (!isOfOther)
            return;
        label.LocalScale = new(OfOthers);
        foreach (var child in label.Children)
            child.GameObject.SetActive(false);
    }

    protected override void OnDestroyed() => shown.Remove(this);

    // One of them decides for all.
    protected override void OnLateFrame()
    {
        if (placedIn == Time.Frame || Camera.Main is not { } camera)
            return;
        placedIn = Time.Frame;
        for (var i = 0; i < shown.Count; i++)
            shown[i].isHardest = shown[i].IsHardest(i);
        // It finds room before the others do.
        foreach (var one in shown)
        {
            if (one.isHardest)
                one.Move(camera);
        }
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i].isHardest)
                continue;
            if (shown[i].IsOutdated(i))
                shown[i].group.Opacity = 0;
            else
                shown[i].Move(camera);
        }
    }

    private int Harm => text.showPositiveSign ? 0 : text.Amount;

    private bool IsHardest(int order)
    {
        for (var i = 0; i < shown.Count; i++)
        {
            if (IsOverSame(shown[i]) && (shown[i].Harm > Harm || shown[i].Harm == Harm && i > order))
                return false;
        }
        return true;
    }

    private bool IsOutdated(int order)
    {
        for (var i = order + 1; i < shown.Count; i++)
        {
            if (IsOverSame(shown[i]) && !shown[i].isHardest)
                return true;
        }
        return false;
    }

    private bool IsOverSame(CombatTextMotion other) => other != this && Owner is not null && other.Owner == Owner;

    private void Move(Camera camera)
    {
        var (age, unit) = (Math.Clamp((float)(Time.Now - start) / text.lifeTime, 0, 1), Canvas.ScreenScale);
        var left = height * (1 - age) * (1 - age);
        var home = new Vector2(Transform.Position.X + FindSide(camera) * Beside * unit, Transform.Position.Y + (Start + height - left) * unit);
        if (own.Width == 0)
            own = Measure(unit);
        var way = own with { Height = own.Height + left * unit };
        // What comes near pushes it along, and it glides back.
        var isBehind = Owner is { } target && camera.WorldToScreen(target.Position).Z <= 0;
        var rest = Math.Max(0, aside.Length() - Return * unit * Time.Delta);
        var wanted = rest > 0 ? home + Vector2.Normalize(aside) * rest : home;
        var found = isBehind ? null : FightRoom.Take(wanted, way, lowest: home.Y);
        var hasRoom = found is { } at && Vector2.Distance(at, home) < Farthest * unit;
        aside = hasRoom ? found!.Value - home : default;
        label.Position = new(home + aside, label.Position.Z);
        group.Opacity = hasRoom && !(isOfOther && text.IsWord) ? Math.Min(1, (1 - age) / Fading) : 0;
    }

    // Between the two everything happens.
    private int FindSide(Camera camera)
    {
        if (GameInstance.PlayingCharacterEntity is not { } hero || !hero.Exists())
            return 1;
        var other = Owner == hero.CombatTextTransform ? UISceneGameplay.ShownCharacter : hero;
        return other is not null && camera.WorldToScreen(other.CombatTextTransform.Position).X > Transform.Position.X ? -1 : 1;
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
