/*
 * Remembers when each character was last seen, tells clients how long ago that was, and brings the
 * dead back to life. The times lie in a static table shared by all instances: MarkOnlineCharacter
 * and MarkGone write it, and TellWhenSeen turns an entry into whole seconds for one connection.
 * Respawn is separate from this: it picks a map and a place, then either writes them into plain
 * data or moves the living entity.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultServerCharacterHandlers : Component, IServerCharacterHandlers
{
    // Whoever was seen more recently counts as being here.
    private const double SecondsOfAbsence = DefaultClientOnlineCharacterHandlers.OnlineDuration + 2;

    /// <summary>When each was seen last, in unscaled time.</summary>
    public static readonly Dictionary<string, double> OnlineCharacterIds = [];

    public BaseGameNetworkManager Manager { get; private set; } = null!;

    protected override void OnCreated() => Manager = Get<BaseGameNetworkManager>()!;

    public void HandleRequestOnlineCharacter(MessageContext context)
    {
        // The id is read before IsBroken is asked, since it is the reading that shows whether the
        // message was too short.
        var characterId = context.Reader.ReadString();
        if (!context.Reader.IsBroken)
            TellWhenSeen(characterId, context.ConnectionId);
    }

    public void MarkOnlineCharacter(string characterId)
    {
        if (!string.IsNullOrEmpty(characterId))
            OnlineCharacterIds[characterId] = Time.UnscaledNow;
    }

    public void MarkGone(string characterId)
    {
        // Dating the entry back makes him count as absent at once instead of after the usual wait,
        // and the loop tells all players right away.
        OnlineCharacterIds[characterId] = Time.UnscaledNow - SecondsOfAbsence;
        foreach (var player in Manager.Players)
            TellWhenSeen(characterId, player.ConnectionId);
    }

    public void ClearOnlineCharacters() => OnlineCharacterIds.Clear();

    public void Respawn(int option, IPlayerCharacterData? playerCharacter)
    {
        if (playerCharacter is null)
            return;
        GameInstance.Singleton.GameplayRule.OnCharacterRespawn(playerCharacter);
        var portalType = WarpPortalType.Default;
        var mapName = playerCharacter.RespawnMapName;
        Vector3 position = playerCharacter.RespawnPosition;
        var overrideRotation = false;
        var rotation = Vector3.Zero;
        // The saved respawn map and position are only the fallback; if the current map is known,
        // it overwrites all five values.
        if (BaseGameNetworkManager.CurrentMapInfo is { } map && map.Exists())
            map.GetRespawnPoint(playerCharacter, out portalType, out mapName, out position, out overrideRotation, out rotation);
        // Plain data has no body to move, so setting the map and position is all there is to do.
        if (playerCharacter is not BasePlayerCharacterEntity player)
        {
            playerCharacter.CurrentMapName = mapName;
            playerCharacter.CurrentPosition = position;
            return;
        }
        // Nobody rises among those who killed him: neither friends on a host, who stay on one map, nor whoever has to wait for that map.
        var canRiseThere = Manager.CanRiseOn(player, mapName);
        // An empty map name means the current map. For another map, or one he can't rise on, he is
        // first put on a free place near this map's start.
        if (!canRiseThere || !string.IsNullOrEmpty(mapName) && mapName != BaseGameNetworkManager.CurrentMapInfo?.Id)
        {
            var facing = player.EntityTransform.Rotation;
            player.Teleport(Manager.FindFreePlace(BaseGameNetworkManager.CurrentMapInfo?.StartPosition ?? default, facing, player), facing, false);
        }
        if (canRiseThere)
            Manager.WarpCharacter(portalType, player, mapName, position, overrideRotation, rotation);
        player.OnRespawn();
    }

    private void TellWhenSeen(string characterId, long connectionId)
    {
        if (!OnlineCharacterIds.TryGetValue(characterId, out var seen))
            return;
        // Capped before the cast, which also cuts off fractions: 12.9 seconds are sent as 12.
        var seconds = (int)Math.Min(int.MaxValue, Time.UnscaledNow - seen);
        Manager.Server.Send(connectionId, GameNetworkingConsts.NotifyOnlineCharacter, writer =>
        {
            writer.WriteString(characterId);
            writer.WritePackedInt(seconds);
        });
    }
}
