/*
 * Copies the camera's rotation in the late frame, after turns made in OnFrame.
 */
namespace UtilsComponents;

/// <summary>Faces whoever looks at it.</summary>
public partial class Billboard : CameraComponent
{
    protected override void OnLateFrame()
    {
        if (SetupCamera())
            Transform.Rotation = targetCamera!.Transform.Rotation;
    }
}
