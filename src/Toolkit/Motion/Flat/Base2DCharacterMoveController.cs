namespace Toolkit;

/// <summary>Moves a character in a plane, seen from the side or from above.</summary>
public abstract partial class Base2DCharacterMoveController
{
    protected Base2DPhysicalData physicalProperty = null!;
    protected Body2D rigidbody2D = null!;
    protected Vector2 direction;
    protected float currentMoveSpeed;
    protected float deltaTime;

    private bool usePhysic;

    public virtual void Init(Base2DPhysicalData physicalData)
    {
        physicalProperty = physicalData;
        rigidbody2D = physicalData.Rigidbody2D;
        rigidbody2D?.KeepsRotation = true;
        rigidbody2D?.Friction = 0; // who walks isn't braked by the ground
        InitStates();
    }

    public virtual void EnablePhysic(bool enable)
    {
        usePhysic = enable;
        if (rigidbody2D.Exists())
            rigidbody2D.IsKinematic = !enable;
    }

    public virtual void Dispose() { }

    public virtual void Process(float deltaTime)
    {
        this.deltaTime = deltaTime;
        state.Process();
    }

    public void SetPosition(Vector3 position) => physicalProperty.BaseTransform.Position = position;

    public virtual void MoveToPosition(Vector2 position) => rigidbody2D.MovePosition(position);

    /// <summary>Without speed or direction it stops.</summary>
    public virtual void StartMove(Vector2 direction, float speed, CharacterMoveState moveState)
    {
        if (MathF.Abs(speed) < float.Epsilon || direction.LengthSquared() < float.Epsilon)
        {
            this.direction = Vector2.Zero;
            Stop();
            return;
        }
        this.direction = direction;
        rigidbody2D.Velocity = direction * speed;
        currentMoveSpeed = speed;
        UpdateLookRotation();
        state.Change(moveState);
    }

    public virtual void Stop()
    {
        rigidbody2D.Velocity = Vector2.Zero;
        currentMoveSpeed = 0;
        state.Change(CharacterMoveState.Idle);
    }

    public virtual void StartJump(Vector2 position, Vector2 force) { }

    public virtual void StartJump() { }

    /// <summary>Called while walking without physics.</summary>
    protected virtual void Move() { }

    /// <summary>Seen from the side, the character faces left or right; up and down change nothing.</summary>
    protected virtual void UpdateLookRotation()
    {
        if (physicalProperty.GameType == GameType.Sidescroll && direction.X != 0)
            physicalProperty.BaseTransform.Rotation = Angles.FromEuler(0, direction.X > 0 ? 0 : 180, 0);
    }
}
