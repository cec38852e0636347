/*
 * Copies the main camera's rotation each frame, and keeps the last one while there is no camera.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Turns with the main camera.</summary>
public partial class BillBoard : Component
{
    protected override void OnFrame()
    {
        if (Camera.Main is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }
}
