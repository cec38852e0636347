namespace Engine.Pictures;

/// <summary>The surface of a lake or stream. The normals of its mesh say how it flows along x and z, and between them how deep it is.</summary>
public sealed class WaterView : View
{
    private Mesh? mesh;

    public WaterView() => CastsShadow = false;

    public override Mesh? Mesh => mesh;

    public override bool IsTranslucent => true;

    public void Show(Mesh shown) => mesh = shown;
}
