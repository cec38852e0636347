using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Pictures;

// Parts can be drawn anew while all others stay as they are.
public sealed partial class DrawList
{
    private const int MostChanges = 256;

    private readonly List<FlatPart> parts = [];
    private readonly List<FlatPart> changes = [];

    public ReadOnlySpan<FlatPart> Parts => CollectionsMarshal.AsSpan(parts);

    /// <summary>
    /// What has been replaced since <see cref="WholeVersion"/>, each with the area where it was and is seen. Each made the
    /// version one higher.
    /// </summary>
    public ReadOnlySpan<FlatPart> Changes => CollectionsMarshal.AsSpan(changes);

    /// <summary>The number of the part that begins here.</summary>
    internal int BeginPart()
    {
        parts.Add(new FlatPart(default, vertexCount, 0, indexCount, 0));
        return parts.Count - 1;
    }

    /// <summary>Leaves room for so many more rectangles, in case the part grows.</summary>
    internal void EndPart(int spareRectangles)
    {
        var part = parts[^1];
        if (indexCount == part.FirstIndex)
            return;
        var area = AreaOf(vertices.AsSpan(part.FirstVertex, vertexCount - part.FirstVertex));
        // One that uses several textures can't be replaced alone.
        var batch = batches[batchCount - 1].FirstIndex <= part.FirstIndex ? batchCount - 1 : -1;
        if (batch >= 0 && spareRectangles > 0)
        {
            Grow(ref vertices, vertexCount + spareRectangles * 4);
            Grow(ref indices, indexCount + spareRectangles * 6);
            vertices.AsSpan(vertexCount, spareRectangles * 4).Fill(vertices[vertexCount - 1]);
            indices.AsSpan(indexCount, spareRectangles * 6).Fill(part.FirstVertex);
            vertexCount += spareRectangles * 4;
            indexCount += spareRectangles * 6;
            batches[batch].IndexCount += spareRectangles * 6;
        }
        parts[^1] = new FlatPart(area, part.FirstVertex, vertexCount - part.FirstVertex, part.FirstIndex, indexCount - part.FirstIndex) { Batch = batch };
    }

    internal Texture? TextureOf(int part) => parts[part] is { IndexCount: > 0, Batch: >= 0 and var batch } ? batches[batch].Texture : null;

    /// <summary>False if the new triangles don't fit into the place of the old ones.</summary>
    internal bool TryReplace(int number, DrawList with)
    {
        var part = parts[number];
        if (with.indexCount == 0 && part.IndexCount == 0)
            return true;
        if (part.Batch < 0 || with.vertexCount > part.VertexCount || with.indexCount > part.IndexCount)
            return false;
        if (with.batchCount > 1 || with.batchCount == 1 && with.batches[0].Texture != batches[part.Batch].Texture)
            return false;
        var corners = vertices.AsSpan(part.FirstVertex, part.VertexCount);
        with.Vertices.CopyTo(corners);
        var order = indices.AsSpan(part.FirstIndex, part.IndexCount);
        for (var i = 0; i < with.indexCount; i++)
            order[i] = with.indices[i] + part.FirstVertex;
        order[with.indexCount..].Fill(part.FirstVertex); // triangles without an area
        var area = with.vertexCount == 0 ? default : AreaOf(with.Vertices);
        parts[number] = part with { Area = area };
        Version++;
        if (changes.Count == MostChanges)
        {
            changes.Clear();
            WholeVersion = Version;
        }
        else
        {
            changes.Add(part with { Area = Around(part.Area, area) });
        }
        return true;
    }

    private void MarkWhole()
    {
        WholeVersion = ++Version;
        changes.Clear();
    }

    private static Rectangle AreaOf(ReadOnlySpan<FlatVertex> corners)
    {
        var (low, high) = (corners[0].Position, corners[0].Position);
        foreach (ref readonly var corner in corners)
        {
            low = Vector2.Min(low, corner.Position);
            high = Vector2.Max(high, corner.Position);
        }
        return new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private static Rectangle Around(Rectangle a, Rectangle b)
    {
        if (a.Width <= 0 || b.Width <= 0)
            return a.Width > 0 ? a : b;
        var (x, y) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
        return new Rectangle(x, y, Math.Max(a.Right, b.Right) - x, Math.Max(a.Top, b.Top) - y);
    }
}
