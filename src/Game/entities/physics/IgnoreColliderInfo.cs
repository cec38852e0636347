using Engine.Space;

namespace Torvane;

/// <summary>Two that pass through each other now, and whether they did before.</summary>
public partial record struct IgnoreColliderInfo(bool defaultIgnoreStatus, Collider colliderA, Collider colliderB);
