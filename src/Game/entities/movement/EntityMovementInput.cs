namespace Torvane;

/// <summary>What an owner wants its entity to do, gathered between two network ticks.</summary>
public partial struct EntityMovementInput
{
    public bool IsKeyMovement;
    public bool IsStopped;
    public MovementState MovementState;
    public ExtraMovementState ExtraMovementState;

    /// <summary>Where it will be, or where it is to go.</summary>
    public Vector3 Position;
    public Quaternion Rotation;

    /// <summary>Where it looks on a flat map.</summary>
    public Vector2 Direction2D;
}
