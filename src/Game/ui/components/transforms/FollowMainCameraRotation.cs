using Engine.Pictures;
using Torvane;

namespace UtilsComponents;

/// <summary>Marks the camera of a small map that is to turn with the main one. It keeps north above until then.</summary>
public partial class FollowMainCameraRotation : Component
{
    public Camera? mainCamera;
    public FollowCameraControls? miniMapCamera;

    protected override void OnEnabled()
    {
        mainCamera ??= Camera.Main;
        miniMapCamera = Get<FollowCameraControls>();
    }
}
