namespace Toolkit;

/// <summary>Moves a flat character that somebody else controls, from what is heard of it. It only glides while it walks.</summary>
public abstract class Base2DRemotePlayerMoveController : Base2DCharacterMoveController
{
    /// <summary>Seconds after a stop until the character is put where it stopped.</summary>
    public const float maxInterpolationTime = 0.5f;

    protected Vector2 realPosition;
    protected Vector2 realDirection;
    protected Vector2 jumpForce;
    protected double startTime;

    public bool IsStop { get; private set; }

    public virtual void StartMove(Vector2 position, Vector2 direction, float speed, CharacterMoveState moveState)
    {
        (realPosition, realDirection, this.direction) = (position, direction, direction);
        IsStop = false;
        UpdateLookRotation();
        currentMoveSpeed = speed;
        state.Change(moveState);
    }

    public virtual void Stop(Vector2 position)
    {
        realPosition = position;
        IsStop = true;
        startTime = Time.Now;
    }

    public override void StartJump(Vector2 position, Vector2 force) { }

    protected override void JumpEnter() { }

    protected override void WalkProcess()
    {
        if (!IsStop)
        {
            realPosition += realDirection * (currentMoveSpeed * deltaTime);
            InterpolationPosition(out var next);
            rigidbody2D.MovePosition(next);
        }
        else if (Time.Now - startTime <= maxInterpolationTime && InterpolationPosition(out var next))
            rigidbody2D.MovePosition(next);
        else
        {
            currentMoveSpeed = 0;
            physicalProperty.BaseTransform.Position = new Vector3(realPosition, 0);
            state.Change(CharacterMoveState.Idle);
        }
    }

    /// <summary>One step towards where it should be; false if that gets it there.</summary>
    private bool InterpolationPosition(out Vector2 position)
    {
        var from = rigidbody2D.Position;
        var distance = Vector2.Distance(from, realPosition);
        var step = currentMoveSpeed * deltaTime;
        position = distance <= step ? realPosition : Vectors.Lerp(from, realPosition, step / distance);
        return distance > step;
    }
}
