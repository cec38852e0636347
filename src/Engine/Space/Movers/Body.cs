using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Keeps its object flying in physics steps. Its colliders that are no triggers bounce off the world, which itself
/// doesn't give way; without any it flies through everything.
/// </summary>
[HookOrder(PhysicsStep = 1000)]
public sealed class Body : Component
{
    private const float Skin = 2e-3f;

    /// <summary>Slower impacts don't bounce, so that things come to rest.</summary>
    private const float SlowestBounce = 0.5f;

    public float mass = 1;

    /// <summary>0 to 1: how much of its speed an impact gives back.</summary>
    public float bounce = 0.4f;

    /// <summary>How much an impact brakes it along the surface, as a share of the impact.</summary>
    public float friction = 0.4f;

    /// <summary>It doesn't roll: for characters.</summary>
    public bool keepsRotation;

    [Authored] private bool usesGravity = true;
    [Authored] private bool isKinematic;
    private Vector3 velocity;
    private Vector3 spin;

    public bool UsesGravity
    {
        get => usesGravity;
        set => usesGravity = value;
    }

    /// <summary>Moved by others only.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set => isKinematic = value;
    }

    /// <summary>Metres a second. What is no number is refused.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set => velocity = float.IsFinite(value.LengthSquared()) ? value : velocity;
    }

    /// <summary>Degrees a second about each of the world's axes.</summary>
    public Vector3 Spin
    {
        get => spin;
        set => spin = float.IsFinite(value.LengthSquared()) ? value : spin;
    }

    public void AddImpulse(Vector3 impulse) => Velocity += impulse / mass;

    protected override void OnPhysicsStep()
    {
        if (isKinematic)
            return;
        if (usesGravity)
            Velocity += Physics.Gravity * Time.FixedDelta;
        if (spin != Vector3.Zero && !keepsRotation)
            Turn();
        var colliders = ScratchLists<Collider>.Rent();
        GameObject.GetAllInChildren(colliders);
        colliders.RemoveAll(static collider => collider.IsTrigger || !collider.IsRunning);
        var left = Time.FixedDelta;
        for (var i = 0; i < 4 && left > 0 && velocity != Vector3.Zero; i++)
            left = Fly(colliders, left);
        ScratchLists<Collider>.Return(colliders);
    }

    private void Turn()
    {
        var radians = spin * (MathF.PI / 180 * Time.FixedDelta);
        Transform.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(radians.Normalized(), radians.Length()) * Transform.Rotation);
    }

    /// <summary>Up to the first impact; returns the time that is left after it.</summary>
    private float Fly(List<Collider> colliders, float seconds)
    {
        var speed = velocity.Length();
        var nearest = new Hit(null!, default, default, speed * seconds);
        var radius = 0f;
        foreach (var collider in colliders)
        {
            if (FindHit(collider, nearest.Distance, out var hit))
                (nearest, radius) = (hit, collider.leaf.Shape.Reach.Y);
        }
        var isHit = nearest.Collider is not null;
        Transform.Position += velocity / speed * Math.Max(0, nearest.Distance - (isHit ? Skin : 0));
        if (!isHit)
            return 0;
        Bounce(nearest.Normal, radius);
        ContactEvents.Tell(this, new Contact(nearest.Collider!, nearest.Point, nearest.Normal));
        return seconds - nearest.Distance / speed;
    }

    private bool FindHit(Collider collider, float length, out Hit nearest)
    {
        nearest = default;
        if (!collider.leaf.IsUpToDate())
            return false;
        var shape = collider.leaf.Shape;
        if (shape.Kind == ShapeKind.Mesh)
            shape.Kind = ShapeKind.Box;
        if (!Physics.MakeSweep(shape.Centre, velocity, shape.Reach, length, out var sweep))
            return false;
        foreach (var leaf in ColliderIndex.Near(sweep, true, false))
        {
            if (leaf.Collider.IsDestroyed || !Physics.Meet(collider, leaf.Collider) || leaf.Collider.Transform.IsWithin(Transform)
                || !Casts.Solid(leaf, sweep, shape, false, out var hit))
                continue;
            nearest = hit;
            sweep.Length = hit.Distance;
        }
        return nearest.Collider is not null;
    }

    private void Bounce(Vector3 normal, float radius)
    {
        var impact = -Vector3.Dot(velocity, normal);
        var along = velocity + normal * impact;
        var brake = Math.Min(1, friction * impact * (1 + bounce) / Math.Max(along.Length(), 1e-6f));
        along *= 1 - brake;
        velocity = along + normal * (impact > SlowestBounce ? impact * bounce : 0);
        // It goes on rolling.
        spin = Vector3.Cross(normal, along) * (180 / MathF.PI / Math.Max(radius, 0.01f));
    }
}
