/*
 * Offers one field of view per toggle: each component has its own cameraFov, while the chosen
 * value is shared through a static property and the preferences.
 */
using Engine.Pictures;
using Engine.Storage;
using Engine.Widgets;
using GraphicSettings;

namespace Torvane;

public partial class CameraFOVSetting : Component
{
    private const string Key = "SETTING_CAMERA_FOV";
    private static int? _cameraFov;

    public Camera? targetCamera;
    public int cameraFov;
    public Toggle? toggle;

    public static int CameraFOV
    {
        // The first read takes the saved value, or 60 if there is none; later reads use the one in
        // memory.
        get => _cameraFov ??= Preferences.GetInt(Key, 60);
        set
        {
            _cameraFov = value;
            Preferences.SetInt(Key, value);
        }
    }

    public void OnToggle(bool isOn)
    {
        CameraFOV = cameraFov;
        if (targetCamera.Exists())
            targetCamera.FieldOfView = CameraFOV;
        LiveCamera.Controls?.FOV = CameraFOV;
    }

    // The picture behind the start menu keeps its own.
    protected override void OnCreated() => targetCamera ??= LiveCamera.Controls is null ? null : Camera.Main;

    protected override void OnStarted()
    {
        // Set silently and before OnToggle is added, so that showing the current choice doesn't
        // save it anew.
        toggle?.SetSilently(CameraFOV == cameraFov);
        toggle?.onValueChanged.Add(OnToggle);
    }

    protected override void OnDestroyed() => toggle?.onValueChanged.Remove(OnToggle);
}
