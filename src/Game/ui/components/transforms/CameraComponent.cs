using Engine.Pictures;

namespace UtilsComponents;

/// <summary>Waits for a camera: the one it was given, or the main one.</summary>
public abstract partial class CameraComponent : Component
{
    public Camera? targetCamera;

    public bool SetupCamera()
    {
        if (!targetCamera.Exists())
            targetCamera = Camera.Main;
        return targetCamera is not null;
    }

    protected float DistanceToCamera => Vector3.Distance(targetCamera!.Transform.Position, Transform.Position);
}
