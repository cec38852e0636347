using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Something solid, or a volume that notices what is in it. It follows its object, however that is moved. Sizes and
/// places that are no numbers take it out of the world until they are mended.
/// </summary>
public abstract class Collider : Component
{
    [Authored] private bool isTrigger;

    internal readonly Leaf leaf;
    private readonly Action markStale;

    private protected Collider()
    {
        leaf = new Leaf(this);
        markStale = MarkChanged;
    }

    /// <summary>Nothing bumps into a trigger; it and whatever touches it are told instead.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set => Set(ref isTrigger, value);
    }

    /// <summary>It walks by itself: movers bump into it, but aren't pushed out of its way.</summary>
    public bool GivesWay { get; set; }

    /// <summary>It stops arrows, but nobody who walks: he bends it aside.</summary>
    public bool LetsWalkersPass { get; set; }

    /// <summary>The upright box around it in the world, as its object stands now.</summary>
    public Bounds Bounds => leaf.IsUpToDate() ? Bounds.Between(leaf.Low, leaf.High) : new Bounds(Transform.Position, default);

    /// <summary>The point itself if it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point) => leaf.IsUpToDate() ? Touch.Closest(leaf, point) : Transform.Position;

    /// <summary>A ray that can only meet this collider.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, float length, out Hit hit)
    {
        hit = default;
        return Physics.MakeSweep(origin, direction, default, length, out var sweep)
            && leaf.IsUpToDate()
            && Casts.Ray(leaf, sweep, false, out hit);
    }

    protected override void OnEnabled()
    {
        Transform.Moved += markStale;
        ColliderIndex.MarkStale(leaf);
    }

    protected override void OnDisabled()
    {
        Transform.Moved -= markStale;
        ColliderIndex.Remove(leaf);
        TriggerEvents.Drop(this);
    }

    protected override void OnDestroyed() => Physics.ForgetPairs(this);

    internal abstract void Place(Leaf leaf);

    /// <summary>Sets a field that <see cref="Place"/> reads. Many set the same again and again.</summary>
    private protected void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        MarkChanged();
    }

    internal void MarkChanged()
    {
        if (IsRunning)
            ColliderIndex.MarkStale(leaf);
    }
}
