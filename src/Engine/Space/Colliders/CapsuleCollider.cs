/*
 * A capsule along one of its object's axes. Setters only mark the collider; Place works out the
 * world shape when the index or a query next needs it.
 */
using System.Numerics;

namespace Engine.Space;

public class CapsuleCollider : Collider
{
    [Authored] private Vector3 centre;
    [Authored] private float radius = 0.5f;
    [Authored] private float height = 2;
    [Authored] private int axis = 1;

    public Vector3 Centre
    {
        get => centre;
        set => Set(ref centre, value);
    }

    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    /// <summary>From end to end, the round ends included.</summary>
    public float Height
    {
        get => height;
        set => Set(ref height, value);
    }

    /// <summary>The direction in which it is long: 0 for x, 1 for y, 2 for z.</summary>
    public int Axis
    {
        get => axis;
        set => Set(ref axis, value);
    }

    internal override void Place(Leaf leaf)
    {
        var scale = Vector3.Abs(Transform.Scale);
        // The cross-section stays round, so the larger of the two other scales widens it. An axis
        // other than 0 or 2 counts as y.
        var (along, across, direction) = axis switch
        {
            0 => (scale.X, Math.Max(scale.Y, scale.Z), Vector3.UnitX),
            2 => (scale.Z, Math.Max(scale.X, scale.Y), Vector3.UnitZ),
            _ => (scale.Y, Math.Max(scale.X, scale.Z), Vector3.UnitY),
        };
        var thick = radius * across;
        // Half the straight part, without the round ends: height 2 and radius 0.5 give 0.5. A
        // height below twice the radius gives 0, a sphere.
        var half = Math.Max(0, height * along / 2 - thick);
        leaf.Shape = Shape.Capsule(Transform.ToWorld(centre), Vector3.Transform(direction * half, Transform.Rotation), thick);
    }
}
