namespace Torvane;

/// <summary>What a flying thing sweeps through the air.</summary>
public enum HitDetectionMode
{
    Raycast = 0,
    SphereCast = 1,
    BoxCast = 2,
}
