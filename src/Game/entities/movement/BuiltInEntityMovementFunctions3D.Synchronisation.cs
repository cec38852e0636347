/*
 * Carries movement from the owner to the server and from there to the clients. The owner's
 * WriteClientState sends either its transform or its input, and ReadClientStateAtServer reads one
 * or the other, both going by movementSecure. The server moves the entity accordingly;
 * WriteServerState sends the outcome, which ReadServerStateAtClient applies. The readers and
 * writers share _talk, which judges timestamps and keeps track of teleports, so a message is
 * checked with it before it is followed and accepted afterwards.
 */
using Engine.Net;

namespace Torvane;

// What the owner tells the server, the server everybody, and how each takes it.
public partial class BuiltInEntityMovementFunctions3D
{
    private MovementTalk _talk = MovementTalk.Start();
    private OwnersWay _ownersWay;
    private bool _acceptedJump;
    private OwnersGait _ownersGait;

    /// <summary>
    /// _talk may refuse to begin, and then nothing moves. OnTeleport does the actual work, and
    /// clients call it too when a message carries IsTeleport.
    /// </summary>
    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport)
    {
        if (_talk.TryBeginTeleport(Entity, nameof(BuiltInEntityMovementFunctions3D), stillMoveAfterTeleport))
            OnTeleport(position, Angles.ToEuler(rotation).Y, stillMoveAfterTeleport);
    }

    public void OnTeleport(Vector3 position, float yAngle, bool stillMoveAfterTeleport)
    {
        // With the path or the target left in place, it would set out from the new place for the
        // old goal.
        if (!stillMoveAfterTeleport)
        {
            NavPaths = null;
            _clientTargetPosition = null;
        }
        // A fall that began at the old place must not go on at the new one, nor may it still count
        // as standing on the old ground.
        _verticalVelocity = _airborneElapsed = 0;
        _groundedTransform = null;
        Place(position, yAngle);
        _ownersWay = OwnersWay.Begin();
        _talk.OnTeleport(Entity, stillMoveAfterTeleport);
    }

    public bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = false;
        // False means that nothing was written. A host is the server itself and has nobody to ask.
        if (!Entity.IsOwnerClient || Entity.IsServer)
            return false;
        // Both are told only once, as they are cleared after writing, so a lost message would lose
        // them for good.
        shouldSendReliably = _sendingJump || _talk.IsConfirming;
        if (Settings.movementSecure == MovementSecure.NotSecure)
        {
            Flag(MovementState.IsJump, _sendingJump);
            Flag(MovementState.IsTeleport, _talk.IsConfirming);
            Entity.ClientWriteSyncTransform3D(writer);
        }
        else
        {
            var input = Entity.SetInputExtraMovementState(_currentInput, _tempExtraMovementState);
            input = _sendingJump ? Entity.SetInputJump(input) : Entity.ClearInputJump(input);
            if (_talk.IsConfirming)
                input.MovementState |= MovementState.IsTeleport;
            _currentInput = input;
            // Returning here leaves _oldInput, the jump and the confirmation untouched. Small
            // changes thus add up against the input last sent, and what waits goes out with a
            // later message.
            if (!Entity.DifferInputEnoughToSend(_oldInput, input, out var inputState))
                return false;
            // Input without keys names a goal to walk to, which has to arrive.
            shouldSendReliably |= !input.IsKeyMovement;
            Entity.ClientWriteMovementInput3D(writer, inputState, input.MovementState, input.ExtraMovementState, input.Position, input.Rotation);
            _oldInput = input;
            _currentInput = null;
        }
        _talk.IsConfirming = _sendingJump = false;
        return true;
    }

    public bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = _sendingJump || _talk.IsTeleporting;
        // This also takes the flag off again, so that one jump isn't told with every later state.
        Flag(MovementState.IsJump, _sendingJump);
        MovementState = _talk.TellTeleport(MovementState);
        Entity.ServerWriteSyncTransform3D(writer);
        _sendingJump = false;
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
        // A host reads the message too before it drops it, so that the reader stands behind it.
        reader.ReadSyncTransformMessage3D(out var movementState, out var extraMovementState, out var position, out var yAngle);
        if (Entity.IsServer || reader.IsBroken)
            return;
        // IsTeleport alone means that it stops at the new place; with any other flag beside it,
        // the movement goes on.
        if (movementState.Has(MovementState.IsTeleport))
            OnTeleport(position, yAngle, movementState != MovementState.IsTeleport);
        else if (!_talk.IsLate(peerTimestamp))
            Follow(peerTimestamp, movementState, extraMovementState, position, yAngle);
        // The owner is left out, or its own jump would come back to it as another.
        if (!Entity.IsOwnerClient && movementState.Has(MovementState.IsJump))
            _acceptedJump = true;
    }

    private void Follow(long peerTimestamp, MovementState movementState, ExtraMovementState extraMovementState, Vector3 position, float yAngle)
    {
        var elapsed = _talk.GetElapsed(Entity, peerTimestamp);
        var current = Entity.EntityTransform.Position;
        _talk.Accept(Entity, peerTimestamp);
        // Too far off to walk there, it is put there at once. An owner lets itself be moved only
        // if the server has authority; otherwise it keeps its place and takes over just the
        // states.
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
            // The longer the gap between messages, the slower the turn: 0.1 seconds give 10, 0.5
            // seconds give 2.
            _turn.Speed = 1 / elapsed;
            // Height is left out, and a centimetre or less along the ground is not worth a step.
            _clientTargetPosition = ((position - current) with { Y = 0 }).Length() > 0.01f ? position : null;
        }
        SetStates(movementState, extraMovementState);
    }

    private void ReadSyncTransformAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadSyncTransformMessage3D(out var movementState, out var extraMovementState, out var position, out var yAngle);
        var current = Entity.EntityTransform.Position;
        // The owner wrote this before it knew of a teleport. Its position is dropped, and it is
        // told again where it stands.
        if (_talk.IsOfFormerPlace(movementState, Vector3.Distance(position, current), Settings.snapThreshold))
        {
            Teleport(current, Entity.EntityTransform.Rotation, false);
            return;
        }
        if (reader.IsBroken || !_talk.IsAcceptable(Entity, peerTimestamp, movementState))
            return;
        var elapsed = _talk.GetElapsed(Entity, peerTimestamp);
        SetStates(movementState, extraMovementState);
        if (movementState.Has(MovementState.IsJump))
            _acceptedJump = true;
        var speed = _ownersGait.GetSpeed(Entity, movementState, extraMovementState);
        // The share of the way from current to position that the owner can have covered at this
        // speed; 1 or more means all of it.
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
            // If 4 metres are claimed and possible is 0.5, it ends up 2 metres along, and the
            // owner is teleported there but may keep moving. The angle then stays as the server
            // has it. Root motion isn't bound to the speed, so its positions are taken whole.
            if (possible >= 1 || Settings.UsesRootMotion)
                Place(position, yAngle);
            else
                Teleport(current + (position - current) * possible, Angles.FromEuler(0, _turn.Angle, 0), true);
        }
        _talk.Accept(Entity, peerTimestamp);
    }

    // A host sees it walk there, at its own speed.
    private void FollowOwner(Vector3 position, float yAngle, float possible, MovementState movementState)
    {
        var current = Entity.EntityTransform.Position;
        var distance = Vector3.Distance(position, current);
        // A far place is taken at once only if the owner can have got there. Otherwise the entity
        // walks towards it, and its own speed sets the limit.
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
        // The distance dates from before any placing, so a path is set after that as well.
        if (distance > 0.01f)
            SetMovePaths(position, false);
    }

    private void ReadMovementInputAtServer(long peerTimestamp, NetReader reader)
    {
        reader.ReadMovementInputMessage3D(
            out var inputState, out var movementState, out var extraMovementState, out var position, out var yAngle);
        // Input that comes while it can't move is dropped without being accepted.
        if (reader.IsBroken || !_talk.IsAcceptable(Entity, peerTimestamp, movementState) || !Entity.CanMove())
            return;
        var elapsed = _talk.GetElapsed(Entity, peerTimestamp);
        _tempMovementState = movementState;
        _tempExtraMovementState = extraMovementState;
        // A target from earlier keys ends here; only a new position sent with keys sets another.
        _clientTargetPosition = null;
        if (inputState.Has(EntityMovementInputState.PositionChanged))
        {
            // Keys give a point close by to head for directly, and end any path. Otherwise the
            // position is a goal to which a path is looked for.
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
            // A host shows the turn, so there it is spread over the time since the last message.
            _turn.Speed = Entity.IsClient ? 1 / elapsed : 0;
        }
        if (movementState.Has(MovementState.IsJump))
            _acceptedJump = true;
        // Stands after the position, so that a stop in the same message has the last word.
        if (inputState.Has(EntityMovementInputState.IsStopped))
            StopMoveFunction();
        _talk.Accept(Entity, peerTimestamp);
    }

    private void SetStates(MovementState movementState, ExtraMovementState extraMovementState)
    {
        MovementState = _tempMovementState = movementState;
        ExtraMovementState = _tempExtraMovementState = extraMovementState;
    }

    private void Flag(MovementState flag, bool isSet) => MovementState = isSet ? MovementState | flag : MovementState & ~flag;

    /// <summary>
    /// The turn is set along with the body, or one still under way would go on towards its old
    /// target.
    /// </summary>
    private void Place(Vector3 position, float yAngle)
    {
        Entity.EntityTransform.Position = position;
        _turn.Set(yAngle);
        EntityMovement.RotateY(yAngle);
    }
}
