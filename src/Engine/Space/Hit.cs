using System.Numerics;

namespace Engine.Space;

/// <summary>Where a cast met a collider. The normal points away from it.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public GameObject GameObject => Collider.GameObject;

    public Transform Transform => Collider.Transform;
}
