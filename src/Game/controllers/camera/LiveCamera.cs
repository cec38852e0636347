using Torvane;

namespace GraphicSettings;

/// <summary>The camera of the character that is played, if its controller has one to steer.</summary>
internal static class LiveCamera
{
    public static WUQFollowCameraControls? Controls =>
        BasePlayerCharacterController.Singleton is PlayerCharacterController { FollowCamera: { } controls } && controls.Exists() ? controls : null;
}
