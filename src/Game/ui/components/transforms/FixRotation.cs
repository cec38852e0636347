namespace UtilsComponents;

/// <summary>Keeps its direction, however its parent turns.</summary>
public partial class FixRotation : Component
{
    public Vector3 eulerAngles;

    protected override void OnLateFrame() => Transform.Euler = eulerAngles;
}
