namespace Torvane;

/// <summary>The camera and crosshair of a shooter's view, as weapons see them.</summary>
public partial interface IShooterWeaponController
{
    ShooterControllerViewMode ViewMode { get; set; }

    // As configured for the view mode.
    float CameraZoomDistance { get; }
    float CameraMinZoomDistance { get; }
    float CameraMaxZoomDistance { get; }
    Vector3 CameraTargetOffset { get; }
    float CameraFov { get; }
    float CameraNearClipPlane { get; }
    float CameraFarClipPlane { get; }

    CrosshairSetting CurrentCrosshairSetting { get; }

    /// <summary>The field of view in force.</summary>
    float CurrentCameraFov { get; set; }

    float DefaultCameraRotationSpeedScale { get; }
    float CameraRotationSpeedScale { get; set; }
    bool HideCrosshair { get; set; }

    /// <summary>Puts what is configured for the view mode in force again.</summary>
    void UpdateCameraSettings();
}
