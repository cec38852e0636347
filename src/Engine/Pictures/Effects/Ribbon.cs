/*
 * Builds a mesh from rows of points, with across points to a row. Begin forgets the old points but
 * keeps the arrays, Add appends points row by row, and End joins neighbouring rows and hands the
 * arrays to Mesh. Mesh's counts and bounds change only in End.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>A strip of triangles through rows of points, seen from both sides and shining by itself.</summary>
internal sealed class Ribbon(int across = 2)
{
    private MeshVertex[] vertices = new MeshVertex[64];
    private ushort[] indices = new ushort[384];
    private int count;

    public Mesh Mesh { get; } = new() { Name = "ribbon" };

    public void Begin() => count = 0;

    public void Add(Vector3 left, Vector3 right, Colour colour)
    {
        Add(left, colour, Vector3.UnitY);
        Add(right, colour, Vector3.UnitY);
    }

    /// <summary>The next point of a row. It's brightest where its normal points to the eye.</summary>
    public void Add(Vector3 place, Colour colour, Vector3 normal)
    {
        if (count == vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        vertices[count++] = new MeshVertex { Position = place, Normal = normal, Colour = colour.ToBytes(), Shine = 255 };
    }

    public void End()
    {
        // Room for one row more than is joined: 3 rows of 2 points reserve 36 indices and use 24.
        var most = count / across * (across - 1) * 12;
        if (most > indices.Length)
            Array.Resize(ref indices, Math.Max(most, indices.Length * 2));
        var used = 0;
        for (var row = 0; row + 2 * across <= count; row += across)
        {
            for (var i = row; i < row + across - 1; i++)
            {
                var (left, right, nextLeft, nextRight) = ((ushort)i, (ushort)(i + 1), (ushort)(i + across), (ushort)(i + across + 1));
                // Two triangles, then the same two wound the other way, so that culling back faces
                // hides neither side.
                ReadOnlySpan<ushort> both = [left, nextLeft, nextRight, left, nextRight, right, left, nextRight, nextLeft, left, right, nextRight];
                both.CopyTo(indices.AsSpan(used));
                used += both.Length;
            }
        }
        Mesh.Set(vertices, count, indices, used);
    }
}
