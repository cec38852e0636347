using Engine.Space;

namespace Toolkit;

/// <summary>
/// Moves a character, through its body or directly. Its owner sets a direction or calls the operations, and then
/// <see cref="Process"/> once a frame.
/// </summary>
public abstract partial class BaseCharacterMoveController
{
    protected BasePhysicalData physicalData = null!;

    /// <summary>Length 1 or none.</summary>
    protected Vector3 direction;

    /// <summary>The sum of this frame's inputs.</summary>
    protected Vector3 rawDirection;

    protected float deltaTime;

    /// <summary>What was switched off with the physics. Others may be off for reasons of their own.</summary>
    private readonly List<Collider> quietColliders = [];

    public bool IsMoving { get; protected set; }

    public virtual bool IsInputActive { get; set; }

    /// <summary>Through the body, or by moving the character itself.</summary>
    public bool UsePhysic { get; private set; }

    /// <summary>The impulse of a jump that takes the present speed along.</summary>
    public Vector3 JumpForce
    {
        get
        {
            var leap = Vector3.UnitY * physicalData.JumpForce;
            return (IsMoving ? direction * physicalData.MoveSpeed + leap : leap) * Body.mass;
        }
    }

    protected Body Body => physicalData.Rigidbody ?? throw new InvalidOperationException("this character has no body");

    public virtual void Init(BasePhysicalData physicalData)
    {
        this.physicalData = physicalData;
        physicalData.Rigidbody?.keepsRotation = true;
        physicalData.Rigidbody?.bounce = 0; // or each landing is followed by a hop
        InitStates();
    }

    public virtual void Dispose() { }

    public virtual void Process(float deltaTime)
    {
        this.deltaTime = deltaTime;
        state.Process();
    }

    public virtual void OnFocus(bool focus) { }

    public virtual void StartMove(Vector3 position, Vector3 direction)
    {
        physicalData.ModelTransform.Face(direction);
        if (UsePhysic)
            SetVelocity(direction * physicalData.MoveSpeed);
        ChangeState(CharacterMoveState.Run);
    }

    /// <summary>One step towards a point. Who has arrived is stopped by the caller.</summary>
    public virtual void MoveTo(CharacterMoveState moveState, float moveSpeed, Vector3 position)
    {
        IsMoving = true;
        var way = position - physicalData.BaseTransform.Position;
        direction = way.Normalized();
        if (moveState != state.Current)
            ChangeState(moveState);
        physicalData.BaseTransform.Face(direction);
        var step = Time.Delta * moveSpeed;
        if (way.LengthSquared() <= step * step)
            physicalData.BaseTransform.Position = position;
        else
            physicalData.MoveSpeed = moveSpeed;
    }

    public virtual void WalkTo(Vector3 position) => MoveTo(CharacterMoveState.Walk, physicalData.WalkSpeed, position);

    public virtual void RunTo(Vector3 position) => MoveTo(CharacterMoveState.Run, physicalData.RunSpeed, position);

    public virtual void Stop()
    {
        if (UsePhysic)
            SetVelocity(Vector3.Zero);
        IsMoving = false;
        ChangeState(CharacterMoveState.Idle);
    }

    public virtual void Stop(Vector3 position)
    {
        if (UsePhysic)
            SetVelocity(Vector3.Zero);
        ChangeState(CharacterMoveState.Idle);
    }

    public virtual void StartJump(Vector3 position, Vector3 force) { }

    public virtual void StartJump() { }

    public virtual void EnablePhysic(bool enable)
    {
        UsePhysic = enable;
        if (physicalData.Rigidbody is not { } body)
            return;
        body.IsKinematic = !enable;
        if (!enable)
            quietColliders.AddRange(Array.FindAll(body.GameObject.GetAllInChildren<Collider>(includeInactive: true), collider => collider.IsEnabled));
        foreach (var collider in quietColliders)
            collider.IsEnabled = enable;
        if (enable)
            quietColliders.Clear();
    }

    public void SetPosition(Vector3 position) => physicalData.BaseTransform.Position = position;

    public void HorizontalTurn(float angle) => physicalData.BaseTransform.Turn(angle);

    protected void HorizontalTurn(Vector3 direction) => physicalData.BaseTransform.FaceHorizontally(direction);

    /// <summary>Falling and rising go on.</summary>
    protected void SetVelocity(Vector3 velocity) => Body.Velocity = velocity with { Y = Body.Velocity.Y };

    protected virtual void UpdatePosition(float deltaTime)
    {
        if (state.Current == CharacterMoveState.Jump)
            return;
        if (UsePhysic)
            SetVelocity(direction * physicalData.MoveSpeed);
        else
            physicalData.BaseTransform.Position += direction * (physicalData.MoveSpeed * deltaTime);
    }
}
