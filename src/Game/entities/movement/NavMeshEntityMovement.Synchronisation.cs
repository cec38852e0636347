/*
 * Carries the navigation mesh walker's state between its owner, the server and the other clients.
 * The write methods send either the whole transform or the owner's gathered input, depending on
 * movementSecure, and the read methods apply what arrives. On the server a claimed place is
 * weighed by _ownersGait and _ownersWay before the agent is put there. _talk is shared by all
 * these paths: it judges timestamps and tracks teleports until they are confirmed. A message is
 * accepted in _talk only after it has passed its checks and its elapsed time has been asked for.
 */
using Engine.Net;

namespace Torvane;

public partial class NavMeshEntityMovement
{
    private MovementTalk _talk = MovementTalk.Start();
    private OwnersWay _ownersWay;
    private OwnersGait _ownersGait;

    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport)
    {
        if (_talk.TryBeginTeleport(Entity, nameof(NavMeshEntityMovement), stillMoveAfterTeleport))
            OnTeleport(position, Angles.ToEuler(rotation).Y, stillMoveAfterTeleport);
    }

    protected virtual void OnTeleport(Vector3 position, float yAngle, bool stillMoveAfterTeleport)
    {
        _moveByDestination = false;
        _inputDirection = null;
        // Read before the warp, so that a walk that goes on can be given the same destination from
        // the new place.
        var destination = CacheNavMeshAgent.Destination;
        CacheNavMeshAgent.Warp(position);
        // A fresh account has no last place, so the jump itself isn't counted as way walked.
        _ownersWay = OwnersWay.Begin();
        if (stillMoveAfterTeleport)
            CacheNavMeshAgent.SetDestination(destination);
        else
            CacheNavMeshAgent.IsStopped = true;
        Turn(yAngle);
        _talk.OnTeleport(Entity, stillMoveAfterTeleport);
    }

    public bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = false;
        // A host is the server already, so it has no client state to send.
        if (!Entity.IsOwnerClient || Entity.IsServer)
            return false;
        shouldSendReliably = _talk.IsConfirming;
        if (movementSecure == MovementSecure.NotSecure)
        {
            if (_talk.IsConfirming)
                MovementState |= MovementState.IsTeleport;
            Entity.ClientWriteSyncTransform3D(writer);
        }
        else
        {
            var input = Entity.SetInputExtraMovementState(_currentInput, _tempExtraMovementState);
            if (_talk.IsConfirming)
                input.MovementState |= MovementState.IsTeleport;
            _currentInput = input;
            // Leaving here keeps both IsConfirming and _currentInput, so an unsent confirmation
            // goes out with the next input that differs enough.
            if (!Entity.DifferInputEnoughToSend(_oldInput, input, out var inputState))
                return false;
            // Joined with |= so that a key movement which also confirms a teleport stays reliable.
            // A clicked destination is asked to go reliably in any case.
            shouldSendReliably |= !input.IsKeyMovement;
            Entity.ClientWriteMovementInput3D(writer, inputState, input.MovementState, input.ExtraMovementState, input.Position, input.Rotation);
            _oldInput = input;
            _currentInput = null;
        }
        _talk.IsConfirming = false;
        return true;
    }

    public bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = _talk.IsTeleporting;
        MovementState = _talk.TellTeleport(MovementState);
        Entity.ServerWriteSyncTransform3D(writer);
        return true;
    }

    public void ReadClientStateAtServer(long peerTimestamp, NetReader reader)
    {
        if (movementSecure == MovementSecure.ServerAuthoritative)
            ReadMovementInputAtServer(peerTimestamp, reader);
        else
            ReadSyncTransformAtServer(peerTimestamp, reader);
    }

    public void ReadServerStateAtClient(long peerTimestamp, NetReader reader)
    {
        // The message is read before any return, so a host too takes its bytes from the reader.
        reader.ReadSyncTransformMessage3D(out var movementState, out var extraMovementState, out var position, out var yAngle);
        if (Entity.IsServer || reader.IsBroken)
            return;
        if (movementState.Has(MovementState.IsTeleport))
        {
            // The teleport mark alone means that the walk has ended; any further bit, such as
            // Forward, means that it goes on. This comes before the check for lateness, so a
            // teleport isn't dropped for its timestamp.
            OnTeleport(position, yAngle, movementState != MovementState.IsTeleport);
            return;
        }
        if (_talk.IsLate(peerTimestamp))
            return;
        // Asked before Accept is told of this timestamp, since the gap to the message before is
        // wanted.
        var elapsed = _talk.GetElapsed(Entity, peerTimestamp);
        _talk.Accept(Entity, peerTimestamp);
        if (Vector3.Distance(CacheTransform.Position, position) >= snapThreshold)
        {
            // An owner under NotSecure keeps his own place even when far off, and takes only the
            // states below.
            if (!Entity.IsOwnerClient || movementSecure == MovementSecure.ServerAuthoritative)
            {
                Turn(yAngle);
                CacheNavMeshAgent.Warp(position);
            }
        }
        else if (Entity.IsOwnerClient)
        {
            return;
        }
        else
        {
            _turn.Target = yAngle;
            // The turn speed follows the gap between messages: 0.1 seconds gives 10, 0.5 seconds
            // gives 2.
            _turn.Speed = 1 / elapsed;
            SetMovePaths(position);
        }
        (MovementState, ExtraMovementState) = (movementState, extraMovementState);
    }

    private void ReadSyncTransformAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadSyncTransformMessage3D(out var movementState, out var extraMovementState, out var position, out var yAngle);
        var current = CacheTransform.Position;
        if (_talk.IsOfFormerPlace(movementState, Vector3.Distance(position, current), snapThreshold))
        {
            // Teleporting the entity to where it already stands begins the exchange again, and the
            // claimed place is not used.
            Teleport(current, CacheTransform.Rotation, false);
            return;
        }
        if (reader.IsBroken || !_talk.IsAcceptable(Entity, peerTimestamp, movementState))
            return;
        var elapsed = _talk.GetElapsed(Entity, peerTimestamp);
        (MovementState, ExtraMovementState) = (movementState, extraMovementState);
        var speed = _ownersGait.GetSpeed(Entity, movementState, extraMovementState);
        // The same speed serves for level, rising and falling ways. At speed 5, a claim 6 away on
        // level ground needs 1.2 seconds; with 0.9 in the account the result is 0.75.
        var possible = _ownersWay.GetPossiblePart(current, position, speed, speed, speed, Entity.IsClient);
        if (Entity.IsClient)
        {
            // A host sees it walk there, at its own speed.
            var distance = Vector3.Distance(current, position);
            if (distance >= snapThreshold && possible >= 1)
                CacheNavMeshAgent.Warp(position);
            else if (distance >= snapThreshold && movementState.Has(MovementState.IsTeleport))
                Teleport(current, CacheTransform.Rotation, false); // told before it knew of itself
            else if (distance > 0.01f)
                SetMovePaths(position);
            _turn.Target = yAngle;
            _turn.Speed = 1 / elapsed;
        }
        else if (possible >= 1)
        {
            CacheNavMeshAgent.Warp(position);
            Turn(yAngle);
        }
        else
        {
            // He is drawn back along the straight line, not to its start: from 0 to a claimed 6
            // with a part of 0.75 he is put at 4.5, and his walk goes on from there.
            Teleport(current + (position - current) * possible, Angles.FromEuler(0, yAngle, 0), true);
        }
        _talk.Accept(Entity, peerTimestamp);
    }

    private void ReadMovementInputAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadMovementInputMessage3D(
            out var inputState, out var movementState, out var extraMovementState, out var position, out var yAngle);
        if (reader.IsBroken || !_talk.IsAcceptable(Entity, peerTimestamp, movementState) || !Entity.CanMove())
            return;
        var elapsed = _talk.GetElapsed(Entity, peerTimestamp);
        _tempExtraMovementState = extraMovementState;
        // Only what inputState marks as changed is applied; the rest of the message leaves the
        // present path and turn alone.
        if (inputState.Has(EntityMovementInputState.PositionChanged))
            SetMovePaths(position);
        if (inputState.Has(EntityMovementInputState.RotationChanged))
        {
            _turn.Target = yAngle;
            _turn.Speed = Entity.IsClient ? 1 / elapsed : 0;
        }
        // Comes after the path is set, so that a message with both a new position and a stop ends
        // standing.
        if (inputState.Has(EntityMovementInputState.IsStopped))
            StopMoveFunction();
        _talk.Accept(Entity, peerTimestamp);
    }

    private void Turn(float yAngle)
    {
        // Applied to the transform at once, without waiting for the next EntityUpdate.
        _turn.Set(yAngle);
        RotateY();
    }
}
