namespace Engine.Pictures;

/// <summary>A piece of the mountains behind the rim, whose corners tell where snow lies and how near a ridge is.</summary>
public sealed class MountainView : View
{
    private Mesh? mesh;

    public override Mesh? Mesh => mesh;

    public void Show(Mesh shown) => (mesh, CastsShadow) = (shown, false);
}
