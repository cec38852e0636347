using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Space;

/// <summary>
/// The body of whoever walks: an upright capsule that is moved by steps, slides along what it meets and climbs stairs.
/// It is itself the collider that rays and triggers meet. Gravity and speed are up to the caller.
/// </summary>
public sealed partial class Mover : CapsuleCollider
{
    /// <summary>Degrees; steeper ground is slid off.</summary>
    [Authored] private float slopeLimit = 50;

    /// <summary>Edges up to this height are walked over.</summary>
    [Authored] private float stepHeight = 0.35f;

    private ContactBuffer contacts;
    private int contactCount;

    public float StepHeight
    {
        get => stepHeight;
        set => stepHeight = value;
    }

    /// <summary>Whether it stood on something firm after its last move.</summary>
    public bool IsGrounded { get; private set; }

    public Vector3 GroundNormal { get; private set; } = Vector3.UnitY;

    /// <summary>How far the last move got, for each second of its frame.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>
    /// Moves by a step as far as the world lets it. A step that also goes down keeps a walker on the ground over stairs
    /// and slopes; one that doesn't lets it float.
    /// </summary>
    public void Move(Vector3 step)
    {
        if (!IsRunning || !float.IsFinite(step.LengthSquared()) || !leaf.IsUpToDate())
            return;
        var start = leaf.Shape.Centre;
        Walk(step);
        var moved = capsule.Centre - start;
        if (moved != Vector3.Zero)
            Transform.Position += moved;
        Velocity = Time.Delta > 0 ? moved / Time.Delta : Vector3.Zero;
        TellContacts();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        AgentCrowd.Join(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        AgentCrowd.Leave(this);
    }

    internal override void Place(Leaf leaf)
    {
        base.Place(leaf);
        leaf.Shape.Half = Vector3.UnitY * leaf.Shape.Half.Length();
    }

    private void Note(in Contact contact)
    {
        for (var i = 0; i < contactCount; i++)
        {
            if (contacts[i].Other != contact.Other)
                continue;
            // The latest place of one collider counts, and the order tells what came last.
            for (; i < contactCount - 1; i++)
                contacts[i] = contacts[i + 1];
            contactCount--;
        }
        if (contactCount < ContactBuffer.Size)
            contacts[contactCount++] = contact;
    }

    private void TellContacts()
    {
        // A listener may move this mover again.
        var (told, count) = (contacts, contactCount);
        (contacts, contactCount) = (default, 0);
        for (var i = 0; i < count; i++)
            ContactEvents.Tell(this, told[i]);
    }

    [InlineArray(Size)]
    private struct ContactBuffer
    {
        public const int Size = 8;
        private Contact first;
    }
}
