using System.Numerics;

namespace Engine.Pictures;

/// <summary>32 bytes, as the window hands them to the graphics card.</summary>
public struct MeshVertex
{
    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>
    /// As <see cref="Engine.Colour.ToBytes"/> gives it; but stone and land let nothing through: see <see cref="Wear"/> and <see cref="Mesh.IsLand"/>.
    /// </summary>
    public uint Colour;

    /// <summary>The two bones that carry the point.</summary>
    public byte BoneA;

    /// <summary>Or <see cref="Lying"/> or <see cref="Grain"/>, where there is only one.</summary>
    public byte BoneB;

    /// <summary>0 to 255: how much of it the second bone carries; if that is the first one again, 0, <see cref="Leaf"/> or more.</summary>
    public byte Blend;

    /// <summary>
    /// 0 is plain. Below <see cref="Stone"/>: how much it lies in a nook. From <see cref="Glowing"/>: how much of its colour
    /// shines by itself.
    /// </summary>
    public byte Shine;

    /// <summary>
    /// Of <see cref="Blend"/>: it may be left out where a crown is in the way, and wood may not. Above it is the number of the
    /// tuft that goes as a whole, with the branch that carries it.
    /// </summary>
    public const byte Leaf = 1;

    /// <summary>
    /// Of <see cref="Blend"/>, added to a leaf's mark: once for a corner at its side, twice for its tip, three times for the heart
    /// behind the leaves. Right before the eye such a leaf is drawn as a twig of small ones (leaf.glsl).
    /// </summary>
    public const byte Cut = 66;

    /// <summary>How long the <see cref="Normal"/> of a leaf is that is cut and has three corners: its twig lies along its middle.</summary>
    internal const float OfTriangle = 2;

    /// <summary>Of <see cref="BoneB"/>: it's wood that lies along x, and so does its bark.</summary>
    internal const byte Lying = 1;

    /// <summary>Of <see cref="BoneB"/>, added to how far around a trunk or a bough this is, in eighths of a fold of its bark.</summary>
    internal const byte Grain = 2;

    /// <summary>Of a fold of bark.</summary>
    internal const byte GrainSteps = 8;

    /// <summary>Of <see cref="Shine"/>, added to the nook: it has layers, cracks and moss.</summary>
    public const byte Stone = 64;

    /// <summary>Of <see cref="Shine"/>.</summary>
    public const byte Glowing = 128;

    internal readonly bool IsStone => Shine is >= Stone and < Glowing;

    public readonly bool IsBending => Blend > 0 && BoneA != BoneB;

    /// <summary>Where other colours say how solid they are, those of stone say how near a broken edge is, from 0 to 1.</summary>
    internal void Wear(float worn) => Colour = Colour & 0xffffff | (uint)(255 - worn * 255) << 24;
}

/// <summary>Triangles in memory, three indices each. Seen from outside their corners run clockwise.</summary>
public sealed class Mesh : EngineObject
{
    /// <summary>The arrays of changing meshes are longer than what is in use.</summary>
    public MeshVertex[] Vertices { get; private set; } = [];

    public int VertexCount { get; private set; }

    public ushort[] Indices { get; private set; } = [];

    public int IndexCount { get; private set; }

    /// <summary>How many indices, from the first on, belong to triangles that two bones carry together.</summary>
    public int BendingCount { get; init; }

    public Vector3 Centre { get; private set; }

    public float Radius { get; private set; }

    /// <summary>Half of its width, height and depth.</summary>
    public Vector3 HalfSize { get; private set; }

    /// <summary>1 for things without bones.</summary>
    public int BoneCount { get; init; } = 1;

    /// <summary>Some of its colours let through what lies behind.</summary>
    public bool IsTranslucent { get; private set; }

    /// <summary>Where other colours are less than solid, snow lies on the rock.</summary>
    public bool IsLand { get; init; }

    /// <summary>Some of it is of stone.</summary>
    public bool IsStony { get; private set; }

    /// <summary>0 to 1: how far its upper parts sway in the wind.</summary>
    public float Sway { get; init; }

    /// <summary>See <see cref="CrownParts"/>.</summary>
    public Vector4[] Crown { get; init; } = [];

    /// <summary>1 until somebody wants to see it: see <see cref="Corners.ShadeSoon"/>.</summary>
    internal int UnknownNooks;

    /// <summary>It is known how deep its corners lie in nooks.</summary>
    public bool IsShaded { get; internal set; }

    public int Version { get; private set; }

    /// <summary>Free for whoever draws it to find its own data by.</summary>
    public int Slot { get; set; } = -1;

    public void Set(MeshVertex[] vertices, ushort[] indices) => Set(vertices, vertices.Length, indices, indices.Length);

    public void Set(MeshVertex[] vertices, int count, ushort[] indices, int indexCount)
    {
        (Vertices, VertexCount, Indices, IndexCount) = (vertices, count, indices, indexCount);
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        var least = 255u;
        IsStony = false;
        for (var i = 0; i < count; i++)
        {
            low = Vector3.Min(low, vertices[i].Position);
            high = Vector3.Max(high, vertices[i].Position);
            if (vertices[i].IsStone)
                IsStony = true;
            else
                least = Math.Min(least, vertices[i].Colour >> 24);
        }
        Bound(count == 0 ? default : low, count == 0 ? default : high);
        IsTranslucent = least < 255 && !IsLand;
        Version++;
    }

    /// <summary>Between which corners it counts as standing, if single leaves reach farther.</summary>
    internal void Bound(Vector3 low, Vector3 high)
    {
        Centre = (low + high) / 2;
        Radius = (high - low).Length() / 2;
        HalfSize = (high - low) / 2;
    }

    /// <summary>After writing to vertices that stay where they are.</summary>
    public void MarkChanged() => Version++;

    /// <summary>Its triangles in another form, for colliders: normals and colours stay as they are.</summary>
    internal Mesh Shaped(Matrix4x4 form)
    {
        var corners = Vertices[..VertexCount];
        foreach (ref var corner in corners.AsSpan())
            corner.Position = Vector3.Transform(corner.Position, form);
        var shaped = new Mesh { Name = Name };
        shaped.Set(corners, Indices[..IndexCount]);
        return shaped;
    }

    /// <summary>Places all over a triangle.</summary>
    internal static IEnumerable<Vector3> PointsOn(Vector3 a, Vector3 b, Vector3 c, float apart)
    {
        var longest = Math.Max(Vector3.Distance(a, b), Math.Max(Vector3.Distance(b, c), Vector3.Distance(c, a)));
        var steps = Math.Max((int)MathF.Ceiling(longest / apart), 1);
        for (var i = 0; i <= steps; i++)
        {
            for (var j = 0; j <= steps - i; j++)
                yield return a + (b - a) * ((float)i / steps) + (c - a) * ((float)j / steps);
        }
    }
}
