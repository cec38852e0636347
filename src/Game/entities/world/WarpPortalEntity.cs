/*
 * Warps players who walk into the portal or activate it. A portal that warps at once does so from
 * OnTriggerEnter, on the server; any other only shows its signals there and waits for OnActivate,
 * which sends the portal's object id to the server. EnterWarp then asks ChoosePoint for a
 * destination and hands it to the game manager. Portals list themselves while they exist, so that
 * FindAt can search them.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Takes players to another place. Only the server knows where.</summary>
public partial class WarpPortalEntity : BaseGameEntity, IActivatableEntity, ITriggerListener
{
    internal const float Width = 2.5f;

    /// <summary>
    /// Filled in EntityAwake and emptied in EntityOnDestroy; an override that leaves out the base
    /// call breaks FindAt's search.
    /// </summary>
    private static readonly LiveList<WarpPortalEntity> all = [];

    public GameObject[] warpSignals = [];
    public bool warpImmediatelyWhenEnter;
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;

    /// <summary>Instead of the place above, for players of some factions.</summary>
    public WarpPointByCondition[] warpPointsByCondition = [];

    /// <summary>
    /// Built at the first read and kept, so later changes to warpPointsByCondition have no effect
    /// on it.
    /// </summary>
    private Dictionary<int, List<WarpPointByCondition>>? _cacheWarpPointsByCondition;

    /// <summary>By the faction's data id; 0 for all.</summary>
    public Dictionary<int, List<WarpPointByCondition>> CacheWarpPointsByCondition =>
        _cacheWarpPointsByCondition ??= warpPointsByCondition
            .GroupBy(point => point.forFaction.Exists() ? point.forFaction.DataId : 0)
            .ToDictionary(group => group.Key, group => group.ToList());

    /// <summary>One that leads to another land.</summary>
    internal static WarpPortalEntity? FindAt(Vector3 place, float within = Width)
    {
        // The first match in the list is returned, which needn't be the nearest. Only the portal's
        // own map counts, not those of its conditional points.
        foreach (var portal in all)
        {
            if (portal.warpToMapInfo.Exists() && MapPlane.Along(portal.Transform.Position - place).Length() < within)
                return portal;
        }
        return null;
    }

    public virtual void EnterWarp(BasePlayerCharacterEntity playerCharacterEntity)
    {
        if (playerCharacterEntity.IsDead())
            return;
        var point = ChoosePoint(playerCharacterEntity);
        CurrentGameManager.WarpCharacter(
            point.warpPortalType,
            playerCharacterEntity,
            point.warpToMapInfo.Exists() ? point.warpToMapInfo.Id : "",
            point.warpToPosition,
            point.warpOverrideRotation,
            point.warpToRotation
        );
    }

    /// <summary>
    /// Falls back to the portal's own fields when no conditional point fits, so the caller gets a
    /// point in either case. It draws anew at each call: ask once and use that result for the whole
    /// warp.
    /// </summary>
    protected WarpPointByCondition ChoosePoint(BasePlayerCharacterEntity player)
    {
        // A faction's own points hide those for all; they aren't mixed. With two points for
        // faction 7 and one under 0, a player of 7 gets one of the two, a player of 9 the single
        // one. A group holds at least one point, so the draw has something to take.
        if (CacheWarpPointsByCondition.TryGetValue(player.FactionId, out var points) || CacheWarpPointsByCondition.TryGetValue(0, out points))
            return points[SharedRandom.Range(0, points.Count)];
        return new WarpPointByCondition
        {
            warpPortalType = warpPortalType,
            warpToMapInfo = warpToMapInfo,
            warpToPosition = warpToPosition,
            warpOverrideRotation = warpOverrideRotation,
            warpToRotation = warpToRotation,
        };
    }

    public virtual float GetActivatableDistance() => CurrentGameInstance.conversationDistance;

    public virtual bool ShouldClearTargetAfterActivated() => true;

    public virtual bool ShouldBeAttackTarget() => false;

    public virtual bool ShouldNotActivateAfterFollowed() => false;

    public virtual bool CanActivate() => true;

    public virtual void OnActivate() => GameInstance.PlayingCharacterEntity?.CallServerEnterWarp(ObjectId);

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        all.Remove(this);
    }

    // A guest's device puts it out of sight while he is far away, and he may be led here from there.
    protected override void EntityAwake()
    {
        base.EntityAwake();
        all.Add(this);
        ShowSignals(false);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (FindPlayer(other) is not { } player)
            return;
        // A portal that warps at once shows no signals, and on a client nothing happens here: the
        // server moves the player.
        if (!warpImmediatelyWhenEnter)
            ShowSignalsTo(player, true);
        else if (IsServer)
            EnterWarp(player);
    }

    public void OnTriggerLeave(Collider other)
    {
        if (FindPlayer(other) is { } player)
            ShowSignalsTo(player, false);
    }

    // The body itself: each of its hit boxes passes through as well.
    private static BasePlayerCharacterEntity? FindPlayer(Collider other) => other.Get<BasePlayerCharacterEntity>();

    /// <summary>
    /// Signals are local to a device: other players who walk in or out don't switch them for the
    /// one who plays here.
    /// </summary>
    private void ShowSignalsTo(BasePlayerCharacterEntity player, bool isShown)
    {
        if (player == GameInstance.PlayingCharacterEntity)
            ShowSignals(isShown);
    }

    private void ShowSignals(bool isShown)
    {
        foreach (var signal in warpSignals)
        {
            if (signal.Exists())
                signal.SetActive(isShown);
        }
    }
}
