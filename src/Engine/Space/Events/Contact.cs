using System.Numerics;

namespace Engine.Space;

/// <summary>What a mover or a body ran into. The normal points away from the other collider.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal)
{
    public Transform Transform => Other.Transform;
}
