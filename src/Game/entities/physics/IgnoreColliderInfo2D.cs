using Engine.Space;

namespace Torvane;

/// <summary>Two of a flat game that pass through each other now, and whether they did before.</summary>
public partial record struct IgnoreColliderInfo2D(bool defaultIgnoreStatus, Collider colliderA, Collider colliderB);
