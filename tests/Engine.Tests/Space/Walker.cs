/*
 * A simple character for the tests, built by Make. In each frame OnFrame turns Target, gravity,
 * water and the movement of the ground into one velocity and hands it to Mover.Move. Move calls
 * back OnContact, which notes the ground that the next frame reads; the trigger callbacks note the
 * water. AirborneFrames and FindDepth let tests judge the walk.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

/// <summary>Walks towards a target as characters do: with gravity, on platforms and in water.</summary>
internal sealed class Walker : Component, IContactListener, ITriggerListener
{
    private const float Speed = 5;
    private const float Gravity = 9.81f;
    private const float StickToGround = 9.6f;

    public Mover Mover = null!;
    public Vector3? Target;
    public int AirborneFrames;
    public bool IsSwimming;

    private float falling;
    private Collider? water;
    private Transform? ground;
    private Vector3 groundBefore;

    public static Walker Make(Vector3 at)
    {
        var item = new GameObject("walker");
        item.Transform.Position = at;
        var mover = item.Add<Mover>();
        (mover.Radius, mover.Height, mover.Centre) = (0.3f, 1.8f, new Vector3(0, 0.9f, 0));
        var walker = item.Add<Walker>();
        walker.Mover = mover;
        return walker;
    }

    public Vector3 Feet => Transform.Position;

    public bool IsCarried => ground.Exists() && ground!.GameObject.Get<Shuttle>() is not null;

    /// <summary>How far it reaches into the world, seen from its middle line.</summary>
    public float FindDepth()
    {
        var found = new Collider[16];
        var deepest = 0f;
        // Tests balls along the middle line from 0.3 to 1.5. They are smaller than the body by
        // 0.01, so that mere touching doesn't count; a surface 0.25 from the line gives a depth of
        // 0.05.
        for (var height = Mover.Radius; height <= Mover.Height - Mover.Radius; height += 0.1f)
        {
            var middle = Feet + Vector3.UnitY * height;
            var count = Physics.OverlapSphere(middle, Mover.Radius - 0.01f, found, triggers: Triggers.Ignore);
            for (var i = 0; i < count; i++)
            {
                if (found[i] != Mover && found[i].Get<Shuttle>() is null) // the ferry may squeeze it against the pier
                    deepest = Math.Max(deepest, Mover.Radius - Vector3.Distance(found[i].ClosestPoint(middle), middle));
            }
        }
        return deepest;
    }

    protected override void OnFrame()
    {
        var way = Target is { } target ? (target - Feet) with { Y = 0 } : Vector3.Zero;
        // Slower on the last bit, so as not to overshoot: with 0.05 left at 60 frames per second
        // it goes at 3, not 5.
        var velocity = way.Normalized() * Math.Min(Speed, way.Length() / Time.Delta);
        var depth = water is null ? -1 : water.Bounds.Max.Y - 0.75f * Mover.Height - Feet.Y;
        // He swims once the surface is more than 1.35 above his feet. The margin of 0.05 keeps him
        // from switching to and fro while he floats at just that depth.
        IsSwimming = depth > 0 || (IsSwimming && depth > -0.05f);
        if (IsSwimming)
        {
            falling = 0;
            velocity.Y = Math.Clamp(depth / Time.Delta, -Speed, Speed);
        }
        else
        {
            falling = Mover.IsGrounded ? 0 : falling + Gravity * Time.Delta;
            var platform = ground is null ? Vector3.Zero : (ground.Position - groundBefore) / Time.Delta;
            // Pressed down on the ground, he stays on it downhill; on a rising platform its own
            // speed is enough.
            velocity.Y = !Mover.IsGrounded ? -falling : platform.Y > 0 ? 0 : -StickToGround;
            velocity += platform;
        }
        // Must come before Move, in which OnContact may change the ground and set its position
        // anew.
        if (ground is not null)
            groundBefore = ground.Position;
        Mover.Move(velocity * Time.Delta);
        if (!Mover.IsGrounded && !IsSwimming)
            AirborneFrames++;
    }

    void IContactListener.OnContact(in Contact contact)
    {
        var stands = contact.Point.Y <= Feet.Y + 0.1f;
        // New ground starts from where it is now, or the distance between the old and the new one
        // would pass for speed.
        if (stands && contact.Transform != ground)
            groundBefore = contact.Transform.Position;
        ground = stands ? contact.Transform : null;
    }

    void ITriggerListener.OnTriggerEnter(Collider other) => water = other.GameObject.Layer == 4 ? other : water;

    void ITriggerListener.OnTriggerLeave(Collider other) => water = other == water ? null : water;
}
