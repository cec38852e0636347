using Engine.Pictures;

namespace Toolkit;

/// <summary>Keeps a flat thing parallel to the screen.</summary>
public class BillboardController : Component
{
    public static void FacingCamera(Camera camera, Transform objectTransform) => objectTransform.Rotation = camera.Transform.Rotation;

    protected override void OnFrame()
    {
        if (Camera.Main is { } camera)
            FacingCamera(camera, Transform);
    }
}
