namespace Toolkit;

public enum JoystickType
{
    /// <summary>Stays where it is.</summary>
    Fixed = 0,

    /// <summary>Appears where the finger goes down.</summary>
    Floating = 1,

    /// <summary>Appears there, too, and follows a finger that leaves it.</summary>
    Dynamic = 2,
}
