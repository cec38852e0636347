namespace QEL;

/// <summary>What lies under the pointer.</summary>
public readonly record struct InterestObject(GameObject GameObject, Vector3 HitPosition);
