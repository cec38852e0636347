namespace Engine.Pictures;

/// <summary>A piece of a terrain's surface. Its map tells how it looks, and that grass grows on it.</summary>
public class GroundView : View
{
    private Mesh? mesh;

    public override Mesh? Mesh => mesh;

    public GroundMap Map { get; private set; } = null!;

    public void Show(Mesh shown, GroundMap map) => (mesh, Map) = (shown, map);
}
