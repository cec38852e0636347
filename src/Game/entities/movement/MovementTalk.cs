namespace Torvane;

/// <summary>
/// How the peers keep up with each other: which blocks are late, how fast to turn towards what the next one says, and who has
/// yet to hear that the entity was put elsewhere. How far an owner can have come is for <see cref="OwnersWay"/>.
/// </summary>
internal struct MovementTalk
{
    /// <summary>Milliseconds by which a block may differ from the server's clock.</summary>
    private const long LagBuffer = 2_000_000;

    // How irregularly blocks may arrive.
    private const float Jitter = 250;

    private long _acceptedTimestamp;
    private double _acceptedAt;
    private bool _stillMoves;
    private bool _awaitsOwner;

    /// <summary>The server has yet to tell everybody.</summary>
    public bool IsTeleporting { get; private set; }

    /// <summary>The owner has yet to say that he knows. His first block confirms where he was spawned.</summary>
    public bool IsConfirming;

    public static MovementTalk Start() => new() { _acceptedAt = Time.UnscaledNow, IsConfirming = true };

    public readonly bool IsLate(long peerTimestamp) => peerTimestamp < _acceptedTimestamp;

    /// <summary>Seconds since the last block, the way of this one included.</summary>
    public readonly float GetElapsed(BaseGameEntity entity, long peerTimestamp)
    {
        var rtt = !entity.IsServer ? entity.CurrentGameManager.Rtt
            : entity.CurrentGameManager.TryGetPlayer(entity.ConnectionId, out var owner) ? owner.Rtt : 0;
        var told = rtt + (float)(peerTimestamp - _acceptedTimestamp);
        var passed = (float)((Time.UnscaledNow - _acceptedAt) * 1000) + rtt + Jitter;
        return Math.Max(1, Math.Min(told, passed)) * 0.001f;
    }

    public void Accept(BaseGameEntity entity, long peerTimestamp)
    {
        _acceptedAt = Time.UnscaledNow;
        // Until an owner knows the time here he goes by his own clock. If that is ahead, all that he says afterwards would be late.
        _acceptedTimestamp = entity.IsServer ? Math.Min(peerTimestamp, entity.CurrentGameManager.ServerTimestamp) : peerTimestamp;
    }

    /// <summary>Whether the server takes the owner's block. After a teleport it waits for one that confirms it.</summary>
    public bool IsAcceptable(BaseGameEntity entity, long peerTimestamp, MovementState movementState)
    {
        if (entity.IsOwnerClient)
            return false;
        if (movementState.Has(MovementState.IsTeleport))
            _awaitsOwner = false;
        return !_awaitsOwner
            && Math.Abs((double)peerTimestamp - entity.CurrentGameManager.ServerTimestamp) <= LagBuffer
            && !IsLate(peerTimestamp);
    }

    /// <summary>Who is put elsewhere right after the spawning still confirms the place of the spawning.</summary>
    public readonly bool IsOfFormerPlace(MovementState movementState, float distance, float snapThreshold) =>
        _awaitsOwner && movementState.Has(MovementState.IsTeleport) && distance >= snapThreshold;

    public bool TryBeginTeleport(BaseGameEntity entity, string movement, bool stillMoves)
    {
        if (!entity.IsServer)
        {
            Log.Warning($"[{movement}] Teleport function shouldn't be called at client [{entity.Name}]");
            return false;
        }
        (IsTeleporting, _stillMoves) = (true, stillMoves);
        return true;
    }

    /// <summary>On every peer, when the entity is there.</summary>
    public void OnTeleport(BaseGameEntity entity, bool stillMoves)
    {
        if (!stillMoves)
            entity.TimesTeleported++;
        if (entity.IsServer)
            _awaitsOwner |= !entity.IsOwnerClientOrOwnedByServer;
        else
            IsConfirming |= entity.IsOwnerClient;
    }

    /// <summary>What the server says of the entity's state. Where it doesn't move on, the teleport is all.</summary>
    public MovementState TellTeleport(MovementState movementState)
    {
        var told = !IsTeleporting ? movementState & ~MovementState.IsTeleport
            : _stillMoves ? movementState | MovementState.IsTeleport
            : MovementState.IsTeleport;
        IsTeleporting = _stillMoves = false;
        return told;
    }
}
