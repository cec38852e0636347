/*
 * Copies projection, clipping range, field of view and viewport from one camera to the other each
 * frame while both are set, but leaves position and rotation alone.
 */
using Engine.Pictures;

namespace UtilsComponents;

/// <summary>Lets one camera see as another does.</summary>
public partial class CopyCamera : Component
{
    public Camera? copyFromCamera;
    public Camera? copyToCamera;

    protected override void OnFrame()
    {
        if (copyFromCamera is not { } from || copyToCamera is not { } to)
            return;
        (to.IsOrthographic, to.OrthographicSize) = (from.IsOrthographic, from.OrthographicSize);
        (to.Near, to.Far, to.FieldOfView, to.Viewport) = (from.Near, from.Far, from.FieldOfView, from.Viewport);
    }
}
