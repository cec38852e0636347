using Engine.Space;

namespace Toolkit;

/// <summary>The parts of the scene that a character is made of, and how it moves.</summary>
[Serializable]
public class BasePhysicalData
{
    /// <summary>Moved, placed and turned.</summary>
    public Transform BaseTransform = null!;

    /// <summary>The visible model below it; it faces where the character goes.</summary>
    public Transform ModelTransform = null!;

    public Transform MainCameraTransform = null!;

    /// <summary>Needed by whoever moves with physics or jumps.</summary>
    public Body? Rigidbody;

    /// <summary>Metres a second at the moment.</summary>
    public float MoveSpeed;

    public float WalkSpeed;
    public float RunSpeed;

    /// <summary>Metres a second upwards at take-off.</summary>
    public float JumpForce;
}
