using System.Runtime.InteropServices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>A mesh's corners on the graphics card, and who shows it in the current frame.</summary>
internal sealed unsafe class MeshBuffer(Mesh mesh)
{
    private const int Byte = 0x1401;
    private const int Float = 0x1406;

    private readonly WeakReference<Mesh> owner = new(mesh);
    private uint arrayId;
    private uint bufferId;
    private int room;
    private int version = -1;

    public List<View> Views { get; } = [];

    public int VertexCount { get; private set; }

    public int BoneCount { get; } = mesh.BoneCount;

    public float Sway { get; } = mesh.Sway;

    public bool IsFor(Mesh mesh) => owner.TryGetTarget(out var known) && known == mesh;

    public bool IsOrphan => !owner.TryGetTarget(out _);

    /// <summary>Copies the mesh if it has changed since.</summary>
    public void Refresh(Mesh mesh)
    {
        if (version == mesh.Version)
            return;
        version = mesh.Version;
        VertexCount = mesh.VertexCount;
        if (VertexCount == 0)
            return;
        fixed (MeshVertex* first = mesh.Vertices)
        {
            if (VertexCount <= room)
            {
                Rlgl.UpdateVertexBuffer(bufferId, first, VertexCount * sizeof(MeshVertex), 0);
                return;
            }
            Free();
            var isChanging = version > 1;
            room = isChanging ? mesh.Vertices.Length : VertexCount;
            arrayId = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(arrayId);
            bufferId = Rlgl.LoadVertexBuffer(first, room * sizeof(MeshVertex), isChanging);
        }
        Attribute(0, 3, Float, false, nameof(MeshVertex.Position));
        Attribute(1, 3, Float, false, nameof(MeshVertex.Normal));
        Attribute(2, 4, Byte, true, nameof(MeshVertex.Colour));
        Attribute(3, 4, Byte, false, nameof(MeshVertex.BoneA));
        Rlgl.DisableVertexArray();
    }

    public void Draw(int instances)
    {
        Rlgl.EnableVertexArray(arrayId);
        Rlgl.DrawVertexArrayInstanced(0, VertexCount, instances);
    }

    public void Free()
    {
        if (arrayId == 0)
            return;
        Rlgl.UnloadVertexArray(arrayId);
        Rlgl.UnloadVertexBuffer(bufferId);
        arrayId = bufferId = 0;
        room = 0;
    }

    private static void Attribute(uint index, int size, int type, bool isShare, string field)
    {
        Rlgl.SetVertexAttribute(index, size, type, isShare, sizeof(MeshVertex), (int)Marshal.OffsetOf<MeshVertex>(field));
        Rlgl.EnableVertexAttribute(index);
    }
}
