namespace UtilsComponents;

/// <summary>Grows with its distance, so that it always looks the same size.</summary>
public partial class DistanceToCameraBasedScaling : CameraComponent
{
    public float oneScaledDistance = 5;
    public float scale = 1;

    protected override void OnLateFrame()
    {
        if (SetupCamera())
            Transform.LocalScale = new Vector3(DistanceToCamera / oneScaledDistance * scale);
    }
}
