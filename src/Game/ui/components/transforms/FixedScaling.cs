/*
 * Scales the object to one over its distance to the camera late in each frame, kept between
 * minScale and maxScale.
 */
namespace UtilsComponents;

/// <summary>Smaller the farther away it is, within limits.</summary>
public partial class FixedScaling : CameraComponent
{
    public float minScale = 0.01f;
    public float maxScale = 0.02f;

    public Transform CacheTransform => Transform;

    protected override void OnEnabled() => SetupCamera();

    protected override void OnLateFrame()
    {
        // With the default limits, a distance of 50 or less gives 0.02, 80 gives 0.0125, and 100
        // or more gives 0.01.
        if (SetupCamera())
            Transform.LocalScale = new Vector3(Math.Clamp(1 / Math.Max(1e-6f, DistanceToCamera), minScale, maxScale));
    }
}
