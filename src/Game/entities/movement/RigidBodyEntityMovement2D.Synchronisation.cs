/*
 * Carries the state of an entity on a flat map between owner, server and other clients. Depending
 * on movementSecure, an owner sends either his transform or his input, and the server either
 * measures the claimed place against the time he had or walks the input itself. Places from
 * messages are set directly or left in _waypoint and _clientTargetPosition, which UpdateMovement
 * walks to later. _talk is shared by reading and writing, and decides which messages are timely
 * and whether a teleport is still open.
 */
using Engine.Net;

namespace Torvane;

public partial class RigidBodyEntityMovement2D
{
    private MovementTalk _talk = MovementTalk.Start();
    private OwnersWay _ownersWay;
    private OwnersGait _ownersGait;

    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport)
    {
        // Only X and Y are used. The rotation is left out, so Direction2D stays as it was.
        if (_talk.TryBeginTeleport(Entity, nameof(RigidBodyEntityMovement2D), stillMoveAfterTeleport))
            OnTeleport(new Vector2(position.X, position.Y), stillMoveAfterTeleport);
    }

    protected virtual void OnTeleport(Vector2 position, bool stillMoveAfterTeleport)
    {
        // If he moves on, both goals are kept and the next update heads for them from the new
        // place.
        if (!stillMoveAfterTeleport)
            (_waypoint, _clientTargetPosition) = (null, null);
        Place = position;
        Entity.CurrentGameManager.ShouldPhysicSyncTransforms2D = true;
        // Without a new account the jump would be charged as way walked.
        _ownersWay = OwnersWay.Begin();
        _talk.OnTeleport(Entity, stillMoveAfterTeleport);
    }

    public bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = false;
        if (!Entity.IsOwnerClient || Entity.IsServer)
            return false;
        shouldSendReliably = _talk.IsConfirming;
        if (movementSecure == MovementSecure.NotSecure)
        {
            if (_talk.IsConfirming)
                MovementState |= MovementState.IsTeleport;
            Entity.ClientWriteSyncTransform2D(writer);
        }
        else
        {
            var input = Entity.SetInputExtraMovementState(_currentInput, _tempExtraMovementState);
            if (_talk.IsConfirming)
                input.MovementState |= MovementState.IsTeleport;
            _currentInput = input;
            // Nothing is cleared on this return, so a teleport mark already put into _currentInput
            // waits for the next message.
            if (!Entity.DifferInputEnoughToSend(_oldInput, input, out var inputState))
                return false;
            // A clicked waypoint asks for reliable sending; key steps do so only while a teleport
            // is being confirmed.
            shouldSendReliably |= !input.IsKeyMovement;
            Entity.ClientWriteMovementInput2D(
                writer, inputState, input.MovementState, input.ExtraMovementState, new Vector2(input.Position.X, input.Position.Y), input.Direction2D);
            _oldInput = input;
            _currentInput = null;
        }
        _talk.IsConfirming = false;
        return true;
    }

    public bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = _talk.IsTeleporting;
        // The mark has to be in MovementState before the transform is written.
        MovementState = _talk.TellTeleport(MovementState);
        Entity.ServerWriteSyncTransform2D(writer);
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
        reader.ReadSyncTransformMessage2D(out var movementState, out var extraMovementState, out var position, out var direction);
        if (Entity.IsServer || IsBroken(reader, position))
            return;
        if (movementState.Has(MovementState.IsTeleport))
        {
            // Any bit besides the teleport mark says that the walk goes on, so the goals are kept.
            OnTeleport(position, movementState != MovementState.IsTeleport);
            return;
        }
        if (_talk.IsLate(peerTimestamp))
            return;
        _talk.Accept(Entity, peerTimestamp);
        var isFar = Vector2.Distance(Place, position) >= snapThreshold;
        // A near owner keeps his own prediction and leaves below. A far one under NotSecure keeps
        // his place but takes the states; otherwise he jumps like any other copy.
        if (Entity.IsOwnerClient && (!isFar || movementSecure == MovementSecure.NotSecure))
        {
            if (!isFar)
                return;
        }
        else
        {
            Direction2D = direction;
            // A large gap is closed at once, a small one is walked by UpdateMovement.
            if (isFar)
                Place = position;
            else
                _clientTargetPosition = position;
        }
        (MovementState, ExtraMovementState) = (movementState, extraMovementState);
    }

    private void ReadSyncTransformAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadSyncTransformMessage2D(out var movementState, out var extraMovementState, out var position, out var direction);
        if (_talk.IsOfFormerPlace(movementState, Vector2.Distance(position, Place), snapThreshold))
        {
            // The claim is ignored and the present place is told again as a teleport without
            // further movement.
            Teleport(new Vector3(Place, 0), Quaternion.Identity, false);
            return;
        }
        if (IsBroken(reader, position) || !_talk.IsAcceptable(Entity, peerTimestamp, movementState))
            return;
        (Direction2D, MovementState, ExtraMovementState) = (direction, movementState, extraMovementState);
        var way = position - Place;
        var speed = _ownersGait.GetSpeed(Entity, movementState, extraMovementState);
        // ToMap lays the plane flat, so that a way of (3, 4) counts as 5 long. Left upright, the 4
        // would be timed apart as height.
        var possible = _ownersWay.GetPossiblePart(ToMap(Place), ToMap(position), speed, speed, speed, Entity.IsClient);
        if (Entity.IsClient)
        {
            // A host sees it walk there, at its own speed.
            if (way.Length() >= snapThreshold && possible >= 1)
                Place = position;
            else if (way.Length() >= snapThreshold && movementState.Has(MovementState.IsTeleport))
                Teleport(new Vector3(Place, 0), Quaternion.Identity, false); // told before it knew of itself
            else if (way.Length() > 0.01f)
                _clientTargetPosition = position;
        }
        else if (possible >= 1)
        {
            Place = position;
        }
        else
        {
            // With a part of 0.5, a claim 4 to the right puts him 2 to the right, and the owner is
            // told so by the teleport.
            Teleport(new Vector3(Place + way * possible, 0), Quaternion.Identity, true);
        }
        _talk.Accept(Entity, peerTimestamp);
    }

    private void ReadMovementInputAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadMovementInputMessage2D(
            out var inputState, out var movementState, out var extraMovementState, out var position, out var direction);
        if (IsBroken(reader, position) || !_talk.IsAcceptable(Entity, peerTimestamp, movementState) || !Entity.CanMove())
            return;
        // Each accepted input replaces the old waypoint. The teleport mark is taken off the state,
        // as EntityUpdate would otherwise carry it into MovementState.
        _waypoint = null;
        (_tempMovementState, _tempExtraMovementState) = (movementState & ~MovementState.IsTeleport, extraMovementState);
        if (inputState.Has(EntityMovementInputState.PositionChanged))
        {
            // Key steps become a target to be reached closely, a click a waypoint with
            // stoppingDistance. FindWay asks for the waypoint first, so the clearing above lets
            // key steps take over.
            if (inputState.Has(EntityMovementInputState.IsKeyMovement))
                _clientTargetPosition = position;
            else
                _waypoint = position;
        }
        Direction2D = direction;
        // Comes last, so a stop also drops a waypoint from the same message. A key target stays
        // and is walked to its end.
        if (inputState.Has(EntityMovementInputState.IsStopped))
            EndPath();
        _talk.Accept(Entity, peerTimestamp);
    }

    /// <summary>
    /// One test covers both coordinates: NaN or infinity in either spoils the sum. Finite numbers
    /// whose squares overflow, such as 1e20, are refused too.
    /// </summary>
    private static bool IsBroken(NetReader reader, Vector2 position) => reader.IsBroken || !float.IsFinite(position.LengthSquared());
}
