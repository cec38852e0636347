using System.Numerics;

namespace Engine.Pictures;

/// <summary>A strip of triangles through pairs of points, seen from both sides and shining by itself.</summary>
internal sealed class Ribbon
{
    private MeshVertex[] vertices = new MeshVertex[64];
    private ushort[] indices = new ushort[384];
    private int count;

    public Mesh Mesh { get; } = new() { Name = "ribbon" };

    public void Begin() => count = 0;

    public void Add(Vector3 left, Vector3 right, Colour colour)
    {
        if (count + 2 > vertices.Length)
        {
            Array.Resize(ref vertices, vertices.Length * 2);
            Array.Resize(ref indices, indices.Length * 2);
        }
        var bytes = colour.ToBytes();
        vertices[count++] = new MeshVertex { Position = left, Normal = Vector3.UnitY, Colour = bytes, Shine = 255 };
        vertices[count++] = new MeshVertex { Position = right, Normal = Vector3.UnitY, Colour = bytes, Shine = 255 };
    }

    public void End()
    {
        var used = 0;
        for (var i = 0; i + 3 < count; i += 2)
        {
            ReadOnlySpan<int> both = [0, 2, 3, 0, 3, 1, 0, 3, 2, 0, 1, 3];
            foreach (var corner in both)
                indices[used++] = (ushort)(i + corner);
        }
        Mesh.Set(vertices, count, indices, used);
    }
}
