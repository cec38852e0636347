using System.Numerics;

namespace Engine.Pictures;

/// <summary>Shows one mesh in many places of the world.</summary>
public abstract class ManyView : View
{
    private Instance[] instances = [];

    public int Count { get; private set; }

    /// <summary>0 to 1: how many of them are drawn.</summary>
    public float Share { get; set; } = 1;

    public ReadOnlySpan<Instance> Instances => instances.AsSpan(0, (int)MathF.Ceiling(Count * Share));

    protected Span<Instance> Changing => instances.AsSpan(0, Count);

    /// <summary>Covers all of them, in the world.</summary>
    public Vector3 Centre { get; protected set; }

    public float Radius { get; protected set; }

    protected void Clear() => Count = 0;

    /// <summary>For who knows how many there will be: nothing is made when one more comes.</summary>
    protected void Reserve(int count)
    {
        if (instances.Length < count)
            Array.Resize(ref instances, count);
    }

    protected void Add(in Instance instance)
    {
        if (Count == instances.Length)
            Array.Resize(ref instances, Math.Max(4, Count * 2));
        instances[Count++] = instance;
    }
}
