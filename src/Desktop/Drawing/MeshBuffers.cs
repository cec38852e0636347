using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>Finds the copy of a mesh on the graphics card, and frees copies whose mesh is gone.</summary>
internal sealed class MeshBuffers
{
    private readonly List<MeshBuffer?> slots = [];
    private readonly Stack<int> freeSlots = [];
    private int next;

    /// <summary>Those that somebody shows in this frame.</summary>
    public List<MeshBuffer> InUse { get; } = [];

    public void Clear()
    {
        foreach (var buffer in InUse)
            buffer.Views.Clear();
        InUse.Clear();
        FreeOne();
    }

    public MeshBuffer Find(Mesh mesh)
    {
        if (mesh.Slot < 0 || mesh.Slot >= slots.Count || slots[mesh.Slot]?.IsFor(mesh) != true)
        {
            if (!freeSlots.TryPop(out var slot))
            {
                slot = slots.Count;
                slots.Add(null);
            }
            mesh.Slot = slot;
            slots[slot] = new MeshBuffer(mesh);
            Corners.ShadeSoon(mesh);
        }
        var buffer = slots[mesh.Slot]!;
        buffer.Refresh(mesh);
        return buffer;
    }

    /// <summary>The same, for things that are drawn together with all others that show this mesh.</summary>
    public MeshBuffer Use(Mesh mesh)
    {
        var buffer = Find(mesh);
        if (buffer.Views.Count == 0)
            InUse.Add(buffer);
        return buffer;
    }

    // One look a frame is enough.
    private void FreeOne()
    {
        if (slots.Count == 0)
            return;
        next = (next + 1) % slots.Count;
        if (slots[next] is not { IsOrphan: true } orphan)
            return;
        orphan.Free();
        slots[next] = null;
        freeSlots.Push(next);
    }
}
