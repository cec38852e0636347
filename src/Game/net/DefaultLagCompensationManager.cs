/*
 * Sets hit boxes back to an earlier time, lets a check run against them, and restores them. The
 * Begin methods rewind the registered entities that a player subscribes to and list them;
 * EndSimulateHitBoxes restores what is listed. The two Simulate methods wrap both around an
 * action, while a direct caller of a Begin method must call EndSimulateHitBoxes itself.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultLagCompensationManager : Component, ILagCompensationManager
{
    public float snapShotInterval = 0.06f;
    public int maxHistorySize = 16;

    private readonly Dictionary<uint, DamageableEntity> _damageableEntities = [];
    private readonly List<DamageableEntity> _simulatedDamageableEntities = [];
    private double _lastHistoryStoreTime;

    public float SnapShotInterval => snapShotInterval;

    public int MaxHistorySize => maxHistorySize;

    public bool ShouldStoreHitBoxesTransformHistory { get; private set; }

    private static BaseGameNetworkManager? Manager => BaseGameNetworkManager.Singleton;

    protected override void OnLateFrame()
    {
        // True until the next late frame. The interval is a minimum: with frames of 0.04 s the
        // flag rises every second frame, after 0.08 s.
        ShouldStoreHitBoxesTransformHistory = Time.UnscaledNow - _lastHistoryStoreTime >= snapShotInterval;
        if (ShouldStoreHitBoxesTransformHistory)
            _lastHistoryStoreTime = Time.UnscaledNow;
    }

    public void AddDamageableEntity(DamageableEntity entity) => _damageableEntities[entity.ObjectId] = entity;

    public void RemoveDamageableEntity(DamageableEntity entity)
    {
        // An id may belong to a newer entity by now, which the late removal of the old one must
        // not take out.
        if (_damageableEntities.TryGetValue(entity.ObjectId, out var known) && known == entity)
            _damageableEntities.Remove(entity.ObjectId);
    }

    public bool SimulateHitBoxes(long connectionId, long targetTime, Action? action) =>
        action is not null && BeginSimlateHitBoxes(connectionId, targetTime) && RunAndRestore(action);

    public bool SimulateHitBoxesByHalfRtt(long connectionId, Action? action) =>
        action is not null && BeginSimlateHitBoxesByHalfRtt(connectionId) && RunAndRestore(action);

    public bool BeginSimlateHitBoxes(long connectionId, long targetTime) =>
        Manager is { IsServer: true } manager && manager.TryGetPlayer(connectionId, out var player) && InternalBeginSimlateHitBoxes(player, targetTime);

    public bool BeginSimlateHitBoxesByHalfRtt(long connectionId)
    {
        if (Manager is not { IsServer: true } manager || !manager.TryGetPlayer(connectionId, out var player))
            return false;
        // Server time 10000 and a round trip of 80 give 9960.
        return InternalBeginSimlateHitBoxes(player, manager.ServerTimestamp - player.Rtt / 2);
    }

    public void EndSimulateHitBoxes()
    {
        foreach (var entity in _simulatedDamageableEntities)
        {
            // The action may have destroyed an entity that was rewound for it.
            if (entity.Exists())
                entity.RestoreHitBoxes();
        }
        _simulatedDamageableEntities.Clear();
    }

    private bool InternalBeginSimlateHitBoxes(NetworkPlayer player, long targetTime)
    {
        foreach (var identity in player.Subscribings)
        {
            if (!_damageableEntities.TryGetValue(identity.ObjectId, out var entity) || !entity.Exists())
                continue;
            entity.RewindHitBoxes(targetTime);
            // A second Begin before the end rewinds again, but the entity is listed, and so
            // restored, once.
            if (!_simulatedDamageableEntities.Contains(entity))
                _simulatedDamageableEntities.Add(entity);
        }
        // True even if nothing was there to rewind, so the action still runs.
        return true;
    }

    private bool RunAndRestore(Action action)
    {
        // An exception from the action passes on, but only after the hit boxes are back.
        try
        {
            action();
        }
        finally
        {
            EndSimulateHitBoxes();
        }
        return true;
    }
}
