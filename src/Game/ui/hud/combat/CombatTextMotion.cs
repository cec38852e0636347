using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Lets a number rise beside whoever it belongs to, on the side away from his opponent, and fade. Names, bars, faces and all else that is
/// read stand already: it takes the nearest way up on which it meets none of them, nor another number. Rather than far from him it isn't
/// seen: there it would tell of somebody else. Of what one has only the hardest hit and the newest of the others are seen, or a quick fight
/// would be buried; they stand in a column, since side by side they would be read as one sentence. A word and the number of another blow
/// would be one, too: the newer takes the place of the other. Of foes whom the player doesn't fight just now, and of friends, only small
/// numbers are seen, and no words.
/// </summary>
[HookOrder(LateFrame = 64)] // when all else stands that is read
public sealed class CombatTextMotion : Component
{
    private const float Start = -24;
    private const float Beside = 44;
    private const float OfOthers = 0.7f; // of the size
    private const float GapAside = 8;
    private const float GapAsideOfHero = 28; // what hit him isn't about whoever's name is there
    private const float Farthest = 100;
    private const float Return = 240; // a second
    private const float Fresh = 0.25f; // of its time. So long nothing takes the place of a hit.
    private const float Fading = 0.2f; // of its time. Half faded it couldn't be read over grass.

    private static readonly LiveList<CombatTextMotion> shown = []; // the oldest first
    private static int placedIn = -1;

    [Authored] private UICombatText text = null!;
    [Authored] private WidgetGroup group = null!;
    [Authored] private RectTransform label = null!;
    [Authored] private float height = 56;
    [Authored] private float gap = 3; // to what stands above and below it

    private double start;
    private Vector2 aside; // of the way straight up
    private bool isReplaced;
    private bool isHardest;
    private bool isOfOther;
    private bool isOfFriend;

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
        var owner = Owner?.GameObject.GetInParent<BaseCharacterEntity>();
        isOfFriend = owner.Exists() && owner != GameInstance.PlayingCharacterEntity && BaseUISceneGameplay.IsFriend(owner);
        isOfOther = isOfFriend || owner is BaseMonsterCharacterEntity && owner != UISceneGameplay.ShownCharacter;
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
        // The world lies in the dark behind a question.
        if (UISceneGlobal.Singleton is { IsAsking: true })
        {
            foreach (var number in shown)
                number.group.Opacity = 0;
            return;
        }
        for (var i = 0; i < shown.Count; i++)
            shown[i].isReplaced = shown[i].IsReplaced(i);
        for (var i = 0; i < shown.Count; i++)
            shown[i].isHardest = !shown[i].isReplaced && shown[i].IsHardest(i);
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i].isReplaced)
                shown[i].group.Opacity = 0;
            else if (shown[i].isHardest)
                shown[i].Move(camera, shown[i].FindNewest());
            else if (shown[i].IsOutdated(i))
                shown[i].group.Opacity = 0;
        }
    }

    /// <summary>All that is written, from its place.</summary>
    private Rectangle Own => field.Width > 0 ? field : field = Measure();

    private float Age => Math.Clamp((float)(Time.Now - start) / text.lifeTime, 0, 1);

    private int Harm => text.showPositiveSign ? 0 : text.Amount;

    private bool IsReplaced(int order)
    {
        if (!text.IsWord && Age < Fresh)
            return false;
        for (var i = shown.Count - 1; i > order; i--)
        {
            if (IsOfSame(shown[i]))
                return shown[i].text.IsWord != text.IsWord;
        }
        return false;
    }

    private bool IsHardest(int order)
    {
        for (var i = 0; i < shown.Count; i++)
        {
            if (IsOverSame(shown[i]) && (shown[i].Harm > Harm || shown[i].Harm == Harm && i > order))
                return false;
        }
        return true;
    }

    private CombatTextMotion? FindNewest()
    {
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (IsOverSame(shown[i]))
                return shown[i];
        }
        return null;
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

    private bool IsOverSame(CombatTextMotion other) => !other.isReplaced && IsOfSame(other);

    private bool IsOfSame(CombatTextMotion other) => other != this && Owner is not null && other.Owner == Owner;

    /// <param name="second">What else is seen of its owner. It stands on top and goes along.</param>
    private void Move(Camera camera, CombatTextMotion? second)
    {
        var unit = Canvas.ScreenScale;
        var home = FindHome(camera, out var left);
        var way = Own with { Height = Own.Height + left };
        if (second is not null)
        {
            var (from, to) = (Math.Min(way.X, second.Own.X), Math.Max(way.Right, second.Own.Right));
            way = new(from, way.Y, to - from, way.Height + second.Own.Height);
        }
        // What comes near pushes it along, and it glides back.
        var isBehind = Owner is { } target && camera.WorldToScreen(target.Position).Z <= 0;
        var rest = Math.Max(0, aside.Length() - Return * unit * Time.Delta);
        var wanted = rest > 0 ? home + Vector2.Normalize(aside) * rest : home;
        var found = isBehind ? null : FightRoom.Take(wanted, way, lowest: home.Y);
        var hasRoom = found is { } at && Vector2.Distance(at, home) < Farthest * unit - (second?.Own.Height ?? 0);
        var place = hasRoom ? found!.Value : home;
        Stand(place, home, hasRoom);
        second?.Stand(place + new Vector2(0, Own.Top - second.Own.Y), second.FindHome(camera, out _), hasRoom);
    }

    /// <param name="left">Of its way up.</param>
    private Vector2 FindHome(Camera camera, out float left)
    {
        var unit = Canvas.ScreenScale;
        left = height * (1 - Age) * (1 - Age) * unit;
        return new(Transform.Position.X + FindSide(camera) * Beside * unit, Transform.Position.Y + (Start + height) * unit - left);
    }

    private void Stand(Vector2 place, Vector2 home, bool isSeen)
    {
        aside = place - home;
        label.Position = new(place, label.Position.Z);
        group.Opacity = isSeen && !(isOfOther && text.IsWord) ? Math.Min(1, (1 - Age) / Fading) : 0;
    }

    // Between the two everything happens.
    private int FindSide(Camera camera)
    {
        if (GameInstance.PlayingCharacterEntity is not { } hero || !hero.Exists())
            return 1;
        var other = isOfFriend || Owner == hero.CombatTextTransform ? UISceneGameplay.ShownCharacter : hero;
        return other is not null && camera.WorldToScreen(other.CombatTextTransform.Position).X > Transform.Position.X ? -1 : 1;
    }

    private Rectangle Measure()
    {
        var unit = Canvas.ScreenScale;
        var (low, high) = (Vector2.Zero, Vector2.Zero);
        var gapAside = Owner is not null && Owner == GameInstance.PlayingCharacterEntity?.CombatTextTransform ? GapAsideOfHero : GapAside;
        foreach (var line in label.GameObject.GetAllInChildren<Label>())
        {
            if (line.Text.Length == 0)
                continue;
            var middle = line.Rect.WorldRect.Centre - label.WorldRect.Centre;
            var half = new Vector2(line.PreferredWidth / 2 + gapAside, line.Size / 2 + gap) * unit;
            (low, high) = (Vector2.Min(low, middle - half), Vector2.Max(high, middle + half));
        }
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
