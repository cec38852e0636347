using Engine.Pictures;

namespace Toolkit;

/// <summary>Shows a mesh that is measured in the world, such as where something has just been.</summary>
public sealed class MeshEffect : View
{
    private Mesh? mesh;

    public override Mesh? Mesh => mesh;

    public override bool IsInWorld => true;

    public void SetMesh(Mesh? shown) => mesh = shown;
}
