/*
 * Keeps one mesh's corners and indices in buffers on the graphics card and draws them in many
 * instances at once. MeshBuffers makes an instance, calls Refresh each time the mesh is looked up,
 * and frees the buffer once the mesh has been collected. Refresh must have run before Draw, as it
 * makes the vertex array and the counts that Draw cuts its ranges from. All of it needs the thread
 * that owns the graphics context.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>A mesh's corners on the graphics card, and who shows it in the current frame.</summary>
internal sealed unsafe class MeshBuffer(Mesh mesh)
{
    /// <summary>
    /// Weak, or this copy would keep its mesh alive and IsOrphan could never become true. For the
    /// same reason the constructor's parameter is used in initializers only: a method that read it
    /// would hold the mesh for good.
    /// </summary>
    private readonly WeakReference<Mesh> owner = new(mesh);
    private uint arrayId;
    private uint vertexId;
    private uint indexId;
    /// <summary>
    /// Room is counted in corners and indices, not bytes, and is 0 while nothing is on the card.
    /// </summary>
    private int vertexRoom;
    private int indexRoom;
    private int indexCount;
    private int bendingCount;
    private int version = -1;

    /// <summary>All triangles ever drawn, shadows too.</summary>
    public static long TrianglesDrawn { get; private set; }

    /// <summary>
    /// MeshBuffers.Use takes an empty list as the sign that this buffer isn't in InUse yet, so a
    /// view has to be added before the next Use of the same mesh.
    /// </summary>
    public List<Shown> Views { get; } = [];

    public bool IsBending => bendingCount > 0;

    /// <summary>
    /// Read once when the buffer is made, like the other properties taken from the mesh; Refresh
    /// doesn't renew them.
    /// </summary>
    public int BoneCount { get; } = mesh.BoneCount;

    public float Sway { get; } = mesh.Sway;

    /// <inheritdoc cref="Mesh.Crown"/>
    public Vector4[] Crown { get; } = mesh.Crown;

    /// <summary>Of leaves that are no part of a crown: how high they begin, how high they end, and how far they reach.</summary>
    public Vector3 Skirt { get; } = mesh is { Sway: > 0, BoneCount: 1 } ? FindSkirt(mesh) : default;

    /// <summary>Its sprays are drawn as twigs, see <see cref="MeshVertex.Cut"/>.</summary>
    public bool HasNeedles { get; } = mesh is { Sway: > 0, BoneCount: 1, Crown.Length: 0 } && Array.Exists(mesh.Vertices, vertex => vertex.Blend == MeshVertex.Leaf + MeshVertex.Cut);

    /// <summary>Its leaves are drawn as twigs.</summary>
    public bool HasTwigs { get; } = mesh is { Sway: > 0, BoneCount: 1, Crown.Length: > 0 } && Array.Exists(mesh.Vertices, vertex => vertex.Blend >= MeshVertex.Cut);

    public bool IsStony { get; } = mesh.IsStony;

    /// <summary>
    /// A slot can pass to another mesh, so its number alone doesn't prove that this copy belongs to
    /// the mesh.
    /// </summary>
    public bool IsFor(Mesh mesh) => owner.TryGetTarget(out var known) && known == mesh;

    public bool IsOrphan => !owner.TryGetTarget(out _);

    /// <summary>Copies the mesh if it has changed since.</summary>
    public void Refresh(Mesh mesh)
    {
        if (version == mesh.Version)
            return;
        version = mesh.Version;
        indexCount = mesh.IndexCount;
        bendingCount = mesh.BendingCount;
        // An empty mesh keeps its old buffers; with a count of 0, drawing any of its parts does
        // nothing.
        if (indexCount == 0)
            return;
        fixed (MeshVertex* vertices = mesh.Vertices)
        fixed (ushort* indices = mesh.Indices)
        {
            // Both have to fit. With room for 100 corners and 300 indices, a change to 80 and 240
            // overwrites the start of the buffers, but 101 corners need new ones.
            if (mesh.VertexCount <= vertexRoom && indexCount <= indexRoom)
            {
                // The binding of an index buffer is stored in whichever vertex array is bound, so
                // this mesh's own must be bound before its indices are updated.
                Rlgl.EnableVertexArray(arrayId);
                Rlgl.UpdateVertexBuffer(vertexId, vertices, mesh.VertexCount * sizeof(MeshVertex), 0);
                Rlgl.UpdateVertexBufferElements(indexId, indices, indexCount * sizeof(ushort), 0);
                return;
            }
            Free();
            var isChanging = vertexRoom > 0;
            vertexRoom = isChanging ? mesh.Vertices.Length : mesh.VertexCount;
            indexRoom = isChanging ? mesh.Indices.Length : indexCount;
            arrayId = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(arrayId);
            vertexId = Rlgl.LoadVertexBuffer(vertices, vertexRoom * sizeof(MeshVertex), isChanging);
            indexId = Rlgl.LoadVertexBufferElement(indices, indexRoom * sizeof(ushort), isChanging);
        }
        // These calls describe the vertex buffer that is bound now, and the bound vertex array
        // remembers it. The numbers 0 to 3 have to agree with the inputs of the vertex shaders.
        Attribute(0, 3, Rlgl.FLOAT, false, nameof(MeshVertex.Position));
        Attribute(1, 3, Rlgl.FLOAT, false, nameof(MeshVertex.Normal));
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, nameof(MeshVertex.Colour));
        // Takes the four bytes from BoneA on, as whole numbers and not as shares of 255.
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, false, nameof(MeshVertex.BoneA));
        Rlgl.DisableVertexArray();
    }

    public void Draw(int instances, MeshPart part)
    {
        // Indices of bending triangles stand first. Of 300 indices with 120 bending, Bending draws
        // 0 to 119, Stiff the 180 from 120 on, and All the whole 300.
        var first = part == MeshPart.Stiff ? bendingCount : 0;
        Draw(instances, first, part == MeshPart.Bending ? bendingCount : indexCount - first);
    }

    public void DrawFirst(int instances, int indices) => Draw(instances, 0, indices);

    private void Draw(int instances, int first, int count)
    {
        if (count == 0)
            return;
        TrianglesDrawn += count / 3 * (long)instances;
        Rlgl.EnableVertexArray(arrayId);
        // No pointer is given because the indices come from the buffer that the vertex array
        // remembers.
        Rlgl.DrawVertexArrayElementsInstanced(first, count, null, instances);
    }

    /// <summary>
    /// May be called twice. The version isn't forgotten, so Refresh wouldn't fill the buffer again
    /// for an unchanged mesh; MeshBuffers drops it after this.
    /// </summary>
    public void Free()
    {
        if (arrayId == 0)
            return;
        Rlgl.UnloadVertexArray(arrayId);
        Rlgl.UnloadVertexBuffer(vertexId);
        Rlgl.UnloadVertexBuffer(indexId);
        arrayId = 0;
        vertexRoom = indexRoom = 0;
    }

    private static Vector3 FindSkirt(Mesh mesh)
    {
        var (least, most, reach) = (float.PositiveInfinity, 0f, 0f);
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
        {
            // The remainder lets leaves marked with Cut count like plain ones.
            if (vertex.Blend % MeshVertex.Cut != MeshVertex.Leaf)
                continue;
            (least, most) = (Math.Min(least, vertex.Position.Y), Math.Max(most, vertex.Position.Y));
            reach = Math.Max(reach, new Vector2(vertex.Position.X, vertex.Position.Z).Length());
        }
        // Without leaves the least height would still be infinite, so the skirt is all zero then.
        return reach > 0 ? new Vector3(least, most, reach) : default;
    }

    private static void Attribute(uint index, int size, int type, bool isShare, string field)
    {
        // The offset is that of the marshalled struct, which fits the copied bytes only as long as
        // MeshVertex has the same layout in memory.
        Rlgl.SetVertexAttribute(index, size, type, isShare, sizeof(MeshVertex), (int)Marshal.OffsetOf<MeshVertex>(field));
        Rlgl.EnableVertexAttribute(index);
    }
}

/// <summary>Triangles that one bone carries, those that two carry, or all.</summary>
internal enum MeshPart
{
    All,
    Stiff,
    Bending,
}
