namespace Engine.Pictures;

/// <summary>Shows triangles that code has made.</summary>
public sealed class MeshView : View
{
    private Mesh? mesh;

    public override Mesh? Mesh => mesh;

    public void Show(Mesh? shown) => mesh = shown;
}
