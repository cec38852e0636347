namespace UtilsComponents;

/// <summary>Undoes the scale that it began with.</summary>
public partial class FixScale : Component
{
    public Vector3 scale;

    private Vector3 lossyScale;

    protected override void OnCreated() => lossyScale = Transform.Scale;

    protected override void OnLateFrame() => Transform.LocalScale = scale / lossyScale;
}
