using Engine.Net;

namespace Torvane;

// What the owner tells the server, the server everybody, and how each takes it.
public partial class BuiltInEntityMovementFunctions3D
{
    private MovementClock _clock = MovementClock.Start();
    private OwnersWay _ownersWay;
    private bool _acceptedJump;
    private ExtraMovementState _acceptedExtraMovementStateWhenJump;
    private bool _isTeleporting;
    private bool _stillMoveAfterTeleport;
    private bool _isServerWaitingTeleportConfirm;

    // The first block of an owner confirms where it was spawned.
    private bool _isClientConfirmingTeleport = true;

    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport)
    {
        if (!Entity.IsServer)
        {
            Log.Warning($"[{nameof(BuiltInEntityMovementFunctions3D)}] Teleport function shouldn't be called at client [{Entity.Name}]");
            return;
        }
        _stillMoveAfterTeleport = stillMoveAfterTeleport;
        _isTeleporting = true;
        OnTeleport(position, Angles.ToEuler(rotation).Y, stillMoveAfterTeleport);
    }

    public void OnTeleport(Vector3 position, float yAngle, bool stillMoveAfterTeleport)
    {
        if (!stillMoveAfterTeleport)
        {
            NavPaths = null;
            _clientTargetPosition = null;
        }
        _verticalVelocity = _airborneElapsed = 0;
        _groundedTransform = null;
        Place(position, yAngle);
        _ownersWay = OwnersWay.Begin();
        if (Entity.IsServer && !Entity.IsOwnerClientOrOwnedByServer)
            _isServerWaitingTeleportConfirm = true;
        if (!Entity.IsServer && Entity.IsOwnerClient)
            _isClientConfirmingTeleport = true;
    }

    public bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = false;
        if (!Entity.IsOwnerClient || Entity.IsServer)
            return false;
        shouldSendReliably = _sendingJump || _isClientConfirmingTeleport;
        if (Settings.movementSecure == MovementSecure.NotSecure)
        {
            Flag(MovementState.IsJump, _sendingJump);
            Flag(MovementState.IsTeleport, _isClientConfirmingTeleport);
            Entity.ClientWriteSyncTransform3D(writer);
        }
        else
        {
            var input = Entity.SetInputExtraMovementState(_currentInput, _tempExtraMovementState);
            input = _sendingJump ? Entity.SetInputJump(input) : Entity.ClearInputJump(input);
            if (_isClientConfirmingTeleport)
                input.MovementState |= MovementState.IsTeleport;
            _currentInput = input;
            if (!Entity.DifferInputEnoughToSend(_oldInput, input, out var inputState))
                return false;
            shouldSendReliably |= !input.IsKeyMovement;
            Entity.ClientWriteMovementInput3D(writer, inputState, input.MovementState, input.ExtraMovementState, input.Position, input.Rotation);
            _oldInput = input;
            _currentInput = null;
        }
        _isClientConfirmingTeleport = _sendingJump = false;
        return true;
    }

    public bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = _sendingJump || _isTeleporting;
        Flag(MovementState.IsJump, _sendingJump);
        if (_isTeleporting && !_stillMoveAfterTeleport)
            MovementState = MovementState.IsTeleport;
        else
            Flag(MovementState.IsTeleport, _isTeleporting);
        Entity.ServerWriteSyncTransform3D(writer);
        _isTeleporting = _stillMoveAfterTeleport = _sendingJump = false;
        return true;
    }

    public void ReadClientStateAtServer(long peerTimestamp, NetReader reader)
    {
        if (Settings.movementSecure == MovementSecure.ServerAuthoritative)
            ReadMovementInputAtServer(peerTimestamp, reader);
        else
            ReadSyncTransformAtServer(peerTimestamp, reader);
    }

    public void ReadServerStateAtClient(long peerTimestamp, NetReader reader)
    {
        reader.ReadSyncTransformMessage3D(out var movementState, out var extraMovementState, out var position, out var yAngle);
        if (Entity.IsServer || reader.IsBroken)
            return;
        if (movementState.Has(MovementState.IsTeleport))
            OnTeleport(position, yAngle, movementState != MovementState.IsTeleport);
        else if (!_clock.IsLate(peerTimestamp))
            Follow(peerTimestamp, movementState, extraMovementState, position, yAngle);
        if (!Entity.IsOwnerClient && movementState.Has(MovementState.IsJump))
            _acceptedJump = true;
    }

    private void Follow(long peerTimestamp, MovementState movementState, ExtraMovementState extraMovementState, Vector3 position, float yAngle)
    {
        var elapsed = _clock.GetElapsed(peerTimestamp, Entity.CurrentGameManager.Rtt);
        var current = Entity.EntityTransform.Position;
        _clock.Accept(peerTimestamp);
        if (Vector3.Distance(position, current) >= Settings.snapThreshold)
        {
            if (!Entity.IsOwnerClient || Settings.movementSecure == MovementSecure.ServerAuthoritative)
                Place(position, yAngle);
        }
        else if (Entity.IsOwnerClient)
        {
            return; // it knows better
        }
        else
        {
            _turn.Target = yAngle;
            _turn.Speed = 1 / elapsed;
            _clientTargetPosition = ((position - current) with { Y = 0 }).Length() > 0.01f ? position : null;
        }
        SetStates(movementState, extraMovementState);
    }

    private void ReadSyncTransformAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadSyncTransformMessage3D(out var movementState, out var extraMovementState, out var position, out var yAngle);
        if (IsElsewhere(movementState, position) || !IsAcceptable(peerTimestamp, movementState, reader))
            return;
        var elapsed = _clock.GetElapsed(peerTimestamp, GetOwnerRtt());
        SetStates(movementState, extraMovementState);
        if (movementState.Has(MovementState.IsJump))
        {
            _acceptedJump = true;
            _acceptedExtraMovementStateWhenJump = extraMovementState;
        }
        if (!movementState.Has(MovementState.IsGrounded) && Settings.doNotChangeVelocityWhileAirborne)
            extraMovementState = _acceptedExtraMovementStateWhenJump;
        var current = Entity.EntityTransform.Position;
        var speed = Entity.GetMoveSpeed(movementState, extraMovementState);
        var possible = _ownersWay.GetPossiblePart(current, position, speed, GetVericalMoveSpeed(false), GetVericalMoveSpeed(true), Entity.IsClient);
        if (Entity.IsClient)
        {
            FollowOwner(position, yAngle, possible, movementState);
            _turn.Target = yAngle;
            _turn.Speed = 1 / elapsed;
        }
        else
        {
            CurrentMoveSpeed = speed;
            if (possible >= 1 || Settings.UsesRootMotion)
                Place(position, yAngle);
            else
                Teleport(current + (position - current) * possible, Angles.FromEuler(0, _turn.Angle, 0), true);
        }
        _clock.Accept(peerTimestamp);
    }

    // A host sees it walk there, at its own speed.
    private void FollowOwner(Vector3 position, float yAngle, float possible, MovementState movementState)
    {
        var current = Entity.EntityTransform.Position;
        var distance = Vector3.Distance(position, current);
        if (distance >= Settings.snapThreshold)
        {
            if (possible >= 1)
            {
                Place(position, yAngle);
            }
            else if (movementState.Has(MovementState.IsTeleport))
            {
                // It confirms another place: this one was told before it knew of itself.
                Teleport(current, Entity.EntityTransform.Rotation, false);
                return;
            }
        }
        if (distance > 0.01f)
            SetMovePaths(position, false);
    }

    private void ReadMovementInputAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadMovementInputMessage3D(
            out var inputState, out var movementState, out var extraMovementState, out var position, out var yAngle);
        if (!IsAcceptable(peerTimestamp, movementState, reader) || !Entity.CanMove())
            return;
        var elapsed = _clock.GetElapsed(peerTimestamp, GetOwnerRtt());
        _tempMovementState = movementState;
        _tempExtraMovementState = extraMovementState;
        _clientTargetPosition = null;
        if (inputState.Has(EntityMovementInputState.PositionChanged))
        {
            if (inputState.Has(EntityMovementInputState.IsKeyMovement))
            {
                NavPaths = null;
                _clientTargetPosition = position;
            }
            else
            {
                SetMovePaths(position, true);
            }
        }
        if (inputState.Has(EntityMovementInputState.RotationChanged))
        {
            _turn.Target = yAngle;
            _turn.Speed = Entity.IsClient ? 1 / elapsed : 0;
        }
        if (movementState.Has(MovementState.IsJump))
            _acceptedJump = true;
        if (inputState.Has(EntityMovementInputState.IsStopped))
            StopMoveFunction();
        _clock.Accept(peerTimestamp);
    }

    // Who is put elsewhere right after the spawning still confirms the place of the spawning.
    private bool IsElsewhere(MovementState movementState, Vector3 position)
    {
        var current = Entity.EntityTransform.Position;
        if (!_isServerWaitingTeleportConfirm || !movementState.Has(MovementState.IsTeleport) || Vector3.Distance(position, current) < Settings.snapThreshold)
            return false;
        Teleport(current, Entity.EntityTransform.Rotation, false);
        return true;
    }

    private bool IsAcceptable(long peerTimestamp, MovementState movementState, NetReader reader)
    {
        if (Entity.IsOwnerClient || reader.IsBroken)
            return false;
        if (movementState.Has(MovementState.IsTeleport))
            _isServerWaitingTeleportConfirm = false;
        return !_isServerWaitingTeleportConfirm && _clock.IsAcceptable(peerTimestamp, Entity.CurrentGameManager.ServerTimestamp);
    }

    private int GetOwnerRtt() => Entity.CurrentGameManager.TryGetPlayer(Entity.ConnectionId, out var player) ? player.Rtt : 0;

    private void SetStates(MovementState movementState, ExtraMovementState extraMovementState)
    {
        MovementState = _tempMovementState = movementState;
        ExtraMovementState = _tempExtraMovementState = extraMovementState;
    }

    private void Flag(MovementState flag, bool isSet) => MovementState = isSet ? MovementState | flag : MovementState & ~flag;

    private void Place(Vector3 position, float yAngle)
    {
        Entity.EntityTransform.Position = position;
        _turn.Set(yAngle);
        EntityMovement.RotateY(yAngle);
    }
}
