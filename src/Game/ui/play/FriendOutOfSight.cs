using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says where a friend is as long as his own name can't be seen: whom a key would call back to life, else the nearest of the party who lies
/// dead, however far away, else the nearest who is attacked, else, outside fights, the nearest who isn't right here.
/// </summary>
[HookOrder(LateFrame = 62)] // when it's known which names are seen
public sealed class FriendOutOfSight : Component
{
    private const double BetweenLooks = 0.5;
    private const float Gap = 8; // to pins and whatever else stands there
    private const float WhoStands = 10000; // comes after all who lie
    private const float WhoIsWell = 20000;
    private const float Loud = 1.3f; // who needs help
    private const float BesideHero = 64; // whoever is far away isn't the one who stands here

    [Authored] private RectTransform sign = null!;
    [Authored] private Label text = null!;

    /// <summary>Over the player's head or a neighbour's the name alone would seem to be theirs.</summary>
    [Authored] private Label far = null!;

    /// <summary>That it's one of the party, where nothing worse is said.</summary>
    [Authored] private GameObject company = null!;

    [Authored] private GameObject heart = null!;
    [Authored] private GameObject sword = null!;
    [Authored] private GameObject help = null!;
    [Authored] private GameObject edge = null!;
    [Authored] private GameObject toLeft = null!;
    [Authored] private GameObject toRight = null!;

    private BasePlayerCharacterEntity? shown;
    private BasePlayerCharacterEntity? lost;
    private double nextLook;
    private int metres = -1;

    /// <summary>One of the party lies dead, wherever that is.</summary>
    public static bool IsAnyFallen { get; private set; }

    protected override void OnDisabled() => IsAnyFallen = false;

    protected override void OnCreated() => company.Transform.SiblingIndex = toLeft.Transform.SiblingIndex = 0;

    protected override void OnLateFrame()
    {
        if (Time.Now >= nextLook)
            (lost, nextLook) = (FindNearestOfParty(), Time.Now + BetweenLooks);
        IsAnyFallen = lost.Exists() && lost.IsDead();
        var friend = ControllerConsolePanel.Instance?.Addressed as BasePlayerCharacterEntity ?? lost;
        if (!friend.Exists() || !IsSought(friend) || Camera.Main is not { } camera || !PanelAccess.IsNoneOpen || NameInWorld.IsNamed(friend))
        {
            sign.GameObject.SetActive(false);
            return;
        }
        if (shown != friend)
            (shown, text.Text) = (friend, friend.CharacterName);
        TellDistance(friend);
        heart.SetActive(friend.IsDead());
        sword.SetActive(!friend.IsDead() && BesetFriend.IsBeset(friend));
        help.SetActive(IsInNeed(friend));
        company.SetActive(!IsInNeed(friend));
        edge.SetActive(IsInNeed(friend));
        sign.LocalScale = new(IsInNeed(friend) ? Loud : 1);
        sign.GameObject.SetActive(true);
        var at = camera.WorldToScreen(friend.EntityTransform.Position);
        // What lies behind is seen mirrored.
        var x = at.Z > 0 ? at.X : Screen.Width - at.X;
        var isOutOfSight = at.Z <= 0 || x <= 0 || x >= Screen.Width;
        var now = new Vector2(sign.Position.X, sign.Position.Y);
        // While he lies straight behind it doesn't jump to and fro.
        var isAtRight = (MathF.Abs(x / Screen.Width - 0.5f) > 0.1f ? x : now.X) > Screen.Width / 2f;
        toLeft.SetActive(isOutOfSight && !isAtRight);
        toRight.SetActive(isOutOfSight && isAtRight);
        FreeRoom.TakeNamesAndPins();
        if (!IsInNeed(friend))
            FreeRoom.Take(FindRoomOfHero());
        var half = sign.WorldRect.Size / 2;
        var gap = Gap * Canvas.ScreenScale;
        var room = new Rectangle(-half.X, -half.Y - gap, half.X * 2, (half.Y + gap) * 2);
        var found = isOutOfSight
            ? FreeRoom.FindInColumn(isAtRight, room) ?? FreeRoom.FindNearest(new(isAtRight ? Screen.Width : 0, 0), now, room, isAboveKeys: true)
            : FreeRoom.FindNearest(new(at.X, at.Y), now, room with { X = -half.X - gap, Width = (half.X + gap) * 2 }, isAboveKeys: true);
        if (found is { } free)
            sign.Position = new(free, sign.Position.Z);
        FreeRoom.Take(sign.WorldRect);
    }

    /// <summary>The same as a press on his row.</summary>
    public void OnClickFollow()
    {
        if (shown.Exists())
            PlayerCharacterController.Current?.GoAfter(shown);
    }

    private void TellDistance(BasePlayerCharacterEntity friend)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var now = DistanceText.MetresBetween(friend.EntityTransform.Position, player.EntityTransform.Position);
        if (now == metres)
            return;
        metres = now;
        far.Text = DistanceText.TellMetres(metres);
        far.GameObject.SetActive(metres >= Whereabouts.InSight);
    }

    private static Rectangle FindRoomOfHero()
    {
        var (hero, beside) = (SeenBodies.HeroFigure, BesideHero * Canvas.ScreenScale);
        return new(hero.X - beside, hero.Y, hero.Width + beside * 2, hero.Height + beside);
    }

    private static bool IsInNeed(BasePlayerCharacterEntity friend) => friend.IsDead() || BesetFriend.IsBeset(friend);

    private static bool IsSought(BasePlayerCharacterEntity friend) =>
        IsInNeed(friend)
        || !PlayerCharacterController.IsFighting && GameInstance.PlayingCharacterEntity is { } player && player.Exists()
            && Vector3.Distance(friend.EntityTransform.Position, player.EntityTransform.Position) >= Whereabouts.InSight;

    private static BasePlayerCharacterEntity? FindNearestOfParty()
    {
        if (GameInstance.JoinedParty is not { } party || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player.IsDead())
            return null;
        var (nearest, least) = ((BasePlayerCharacterEntity?)null, float.PositiveInfinity);
        foreach (var id in party.members.Keys)
        {
            if (GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(id, out var found) != true
                || found is not BasePlayerCharacterEntity friend || !friend.Exists() || friend == player || !IsSought(friend))
                continue;
            var distance = Vector3.Distance(friend.EntityTransform.Position, player.EntityTransform.Position) + (friend.IsDead() ? 0 : IsInNeed(friend) ? WhoStands : WhoIsWell);
            if (distance < least)
                (nearest, least) = (friend, distance);
        }
        return nearest;
    }
}
