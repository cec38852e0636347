namespace Torvane;

/// <summary>What a movement input tells.</summary>
[Flags]
public enum EntityMovementInputState : byte
{
    None = 0,

    /// <summary>Steered by direction, not sent to a place.</summary>
    IsKeyMovement = 1,
    PositionChanged = 2,
    RotationChanged = 4,
    IsStopped = 8,
    Other = 16,
}
