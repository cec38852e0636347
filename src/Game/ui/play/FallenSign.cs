using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says where a friend lies dead, as long as his own name can't be seen: whom a key would call back to life, else the nearest of the
/// party, however far away.
/// </summary>
[HookOrder(LateFrame = 62)] // when it's known which names are seen
public sealed class FallenSign : Component
{
    private const double BetweenLooks = 0.5;
    private const float Gap = 8; // to pins and whatever else stands there

    [Authored] private RectTransform sign = null!;
    [Authored] private Label text = null!;

    private BasePlayerCharacterEntity? shown;
    private BasePlayerCharacterEntity? lost;
    private double nextLook;

    protected override void OnLateFrame()
    {
        if (Time.Now >= nextLook)
            (lost, nextLook) = (FindNearestOfParty(), Time.Now + BetweenLooks);
        var fallen = ControllerConsolePanel.Instance?.Addressed as BasePlayerCharacterEntity ?? lost;
        if (!fallen.Exists() || !fallen.IsDead() || Camera.Main is not { } camera || !PanelAccess.IsNoneOpen || NameInWorld.IsNamed(fallen))
        {
            sign.GameObject.SetActive(false);
            return;
        }
        if (shown != fallen)
            (shown, text.Text) = (fallen, fallen.CharacterName);
        sign.GameObject.SetActive(true);
        var at = camera.WorldToScreen(fallen.EntityTransform.Position);
        // What lies behind is seen mirrored.
        var x = at.Z > 0 ? at.X : Screen.Width - at.X;
        var isOutOfSight = at.Z <= 0 || x <= 0 || x >= Screen.Width;
        var now = new Vector2(sign.Position.X, sign.Position.Y);
        // While he lies straight behind it doesn't jump to and fro.
        var isAtRight = (MathF.Abs(x / Screen.Width - 0.5f) > 0.1f ? x : now.X) > Screen.Width / 2f;
        var half = sign.WorldRect.Size / 2;
        var gap = Gap * Canvas.ScreenScale;
        var room = new Rectangle(-half.X, -half.Y - gap, half.X * 2, (half.Y + gap) * 2);
        var found = isOutOfSight
            ? FreeRoom.FindInColumn(isAtRight, now, room)
            : FreeRoom.FindNearest(new(at.X, at.Y), now, room with { X = -half.X - gap, Width = (half.X + gap) * 2 }, isAboveKeys: true);
        if (found is { } free)
            sign.Position = new(free, sign.Position.Z);
    }

    private static BasePlayerCharacterEntity? FindNearestOfParty()
    {
        if (GameInstance.JoinedParty is not { } party || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player.IsDead())
            return null;
        var (nearest, least) = ((BasePlayerCharacterEntity?)null, float.PositiveInfinity);
        foreach (var id in party.members.Keys)
        {
            if (GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(id, out var found) != true
                || found is not BasePlayerCharacterEntity friend || !friend.Exists() || friend == player || !friend.IsDead())
                continue;
            var distance = Vector3.DistanceSquared(friend.EntityTransform.Position, player.EntityTransform.Position);
            if (distance < least)
                (nearest, least) = (friend, distance);
        }
        return nearest;
    }
}
