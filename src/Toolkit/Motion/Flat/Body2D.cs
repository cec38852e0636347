using Engine.Space;

namespace Toolkit;

/// <summary>Keeps a body in the plane of x and y, at the depth where it began.</summary>
[HookOrder(PhysicsStep = 1001)]
public sealed class Body2D : Component
{
    private Body? body;
    private float depth;

    public Vector2 Velocity
    {
        get => new(Body.Velocity.X, Body.Velocity.Y);
        set => Body.Velocity = new Vector3(value, 0);
    }

    public bool IsKinematic { get => Body.IsKinematic; set => Body.IsKinematic = value; }

    /// <summary>It doesn't roll: for characters.</summary>
    public bool KeepsRotation { get => Body.keepsRotation; set => Body.keepsRotation = value; }

    public float Friction { get => Body.friction; set => Body.friction = value; }

    public Vector2 Position => new(Transform.Position.X, Transform.Position.Y);

    private Body Body => body ??= GetOrAdd<Body>(); // also while its object is hidden

    public void MovePosition(Vector2 position) => Transform.Position = new Vector3(position, Transform.Position.Z);

    protected override void OnCreated()
    {
        body = GetOrAdd<Body>();
        depth = Transform.Position.Z;
    }

    protected override void OnPhysicsStep()
    {
        if (Body.IsKinematic)
            return;
        Body.Velocity = Body.Velocity with { Z = 0 };
        Body.Spin = new Vector3(0, 0, Body.Spin.Z);
        Transform.Position = Transform.Position with { Z = depth };
    }
}
