using System.Numerics;

namespace Engine.Pictures;

public struct FlatVertex(Vector2 position, Vector2 texturePoint, uint colour)
{
    public Vector2 Position = position;

    /// <summary>0 to 1 from the top left of the texture.</summary>
    public Vector2 TexturePoint = texturePoint;

    /// <summary>As <see cref="Engine.Colour.ToBytes"/> gives it.</summary>
    public uint Colour = colour;
}

/// <summary>Neighbouring triangles with one texture and one clip rectangle.</summary>
public struct FlatBatch
{
    public Texture? Texture;
    public Rectangle? Clip;
    public int FirstIndex;
    public int IndexCount;
}

/// <summary>Triangles that were drawn together, and the area that they cover.</summary>
public readonly record struct FlatPart(Rectangle Area, int FirstVertex, int VertexCount, int FirstIndex, int IndexCount)
{
    internal int Batch { get; init; }
}

/// <summary>
/// Flat coloured triangles in the order in which they are drawn. On the screen positions are pixels from the bottom
/// left; with <see cref="World"/> set the list is a sheet in the world.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>Vertices whose texture point lies so far to the right are drawn without colour, only light and dark.</summary>
    public const float Grey = 16;

    private FlatVertex[] vertices = [];
    private int[] indices = [];
    private FlatBatch[] batches = [];
    private int vertexCount;
    private int indexCount;
    private int batchCount;

    /// <summary>Lists with a lower order are drawn first.</summary>
    public int Order { get; set; }

    /// <summary>Places the sheet in the world, where it is hidden by what stands before it.</summary>
    public Matrix4x4? World { get; set; }

    /// <summary>Another number whenever the triangles have changed.</summary>
    public int Version { get; private set; }

    /// <summary>The number since which only <see cref="Changes"/> have happened, one after the other.</summary>
    public int WholeVersion { get; private set; }

    public ReadOnlySpan<FlatVertex> Vertices => vertices.AsSpan(0, vertexCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    public ReadOnlySpan<FlatBatch> Batches => batches.AsSpan(0, batchCount);

    internal Span<FlatVertex> VerticesFrom(int first) => vertices.AsSpan(first, vertexCount - first);

    public void Clear()
    {
        MarkWhole();
        parts.Clear();
        Array.Clear(batches, 0, batchCount);
        vertexCount = indexCount = batchCount = 0;
    }

    /// <summary>
    /// Room for triangles; the caller fills both spans at once, before it adds more. Indices count from the first of
    /// these vertices plus <paramref name="first"/>.
    /// </summary>
    public void Add(
        Texture? texture,
        Rectangle? clip,
        int newVertices,
        int newIndices,
        out Span<FlatVertex> vertexRoom,
        out Span<int> indexRoom,
        out int first
    )
    {
        MarkWhole();
        Grow(ref vertices, vertexCount + newVertices);
        Grow(ref indices, indexCount + newIndices);
        if (batchCount == 0 || batches[batchCount - 1].Texture != texture || batches[batchCount - 1].Clip != clip)
        {
            Grow(ref batches, batchCount + 1);
            batches[batchCount++] = new FlatBatch { Texture = texture, Clip = clip, FirstIndex = indexCount };
        }
        batches[batchCount - 1].IndexCount += newIndices;
        vertexRoom = vertices.AsSpan(vertexCount, newVertices);
        indexRoom = indices.AsSpan(indexCount, newIndices);
        first = vertexCount;
        vertexCount += newVertices;
        indexCount += newIndices;
    }

    /// <summary>An upright rectangle; <paramref name="part"/> is the part of the texture, 0 to 1 from its top left.</summary>
    public void AddRectangle(Rectangle area, Colour colour, Texture? texture = null, Rectangle? part = null, Rectangle? clip = null)
    {
        var from = part ?? new Rectangle(0, 0, 1, 1);
        var bytes = colour.ToBytes();
        Add(texture, clip, 4, 6, out var corners, out var order, out var first);
        corners[0] = new FlatVertex(new Vector2(area.X, area.Y), new Vector2(from.X, from.Top), bytes);
        corners[1] = new FlatVertex(new Vector2(area.Right, area.Y), new Vector2(from.Right, from.Top), bytes);
        corners[2] = new FlatVertex(new Vector2(area.Right, area.Top), new Vector2(from.Right, from.Y), bytes);
        corners[3] = new FlatVertex(new Vector2(area.X, area.Top), new Vector2(from.X, from.Y), bytes);
        order[0] = first;
        order[1] = first + 1;
        order[2] = first + 2;
        order[3] = first;
        order[4] = first + 2;
        order[5] = first + 3;
    }

    private static void Grow<T>(ref T[] array, int needed)
    {
        if (needed > array.Length)
            Array.Resize(ref array, Math.Max(needed, array.Length * 2));
    }
}
