namespace Toolkit;

/// <summary>
/// Moves a character that somebody else controls, from what is heard of it. Between two messages it is expected to go on
/// as before, and its body is drawn towards where it should be.
/// </summary>
public abstract class BaseRemotePlayerMoveController : BaseCharacterMoveController
{
    private const float NearSquared = 0.1f * 0.1f;

    protected Vector3 realPosition;
    protected Vector3 realDirection;
    protected Vector3 jumpForce;

    public bool IsStop { get; private set; }

    public override void StartMove(Vector3 position, Vector3 direction)
    {
        (realPosition, realDirection) = (position, direction);
        (IsMoving, IsStop) = (true, false);
        SetVelocity(direction * physicalData.MoveSpeed);
        ChangeState(CharacterMoveState.Run);
    }

    /// <summary>It goes on until it gets there.</summary>
    public override void Stop(Vector3 position)
    {
        realPosition = position;
        IsStop = true;
    }

    public override void StartJump(Vector3 position, Vector3 force)
    {
        realDirection = MathF.Abs(force.X + force.Z) > float.Epsilon ? (force with { Y = 0 }).Normalized() : direction;
        jumpForce = force;
        realPosition = position;
        ChangeState(CharacterMoveState.Jump);
    }

    protected override void UpdatePosition(float deltaTime)
    {
        if (!IsStop)
            realPosition += realDirection * (physicalData.MoveSpeed * deltaTime);
        var body = Body.Transform;
        var way = realPosition - body.Position;
        direction = way.Normalized();
        HorizontalTurn(way);
        SetVelocity(direction * physicalData.MoveSpeed);
        body.Position = Vectors.Lerp(body.Position, realPosition, deltaTime * 1.5f);
        if (Vector3.DistanceSquared(realPosition, body.Position) > NearSquared)
            return;
        HorizontalTurn(realDirection);
        body.Position = realPosition;
        if (!IsStop)
            return;
        SetVelocity(Vector3.Zero);
        IsMoving = false;
        ChangeState(CharacterMoveState.Idle);
    }

    protected override void JumpEnter()
    {
        Body.Velocity = Vector3.Zero;
        endState = state.Previous;
        HorizontalTurn(realDirection);
        Body.Transform.Position = realPosition;
        Body.AddImpulse(jumpForce);
    }
}
