/*
 * Keeps one mode in a static field that all widgets share: the getter reads the preference only
 * while the field is null, and the setter changes field and preference together. A widget holds
 * the mode it stands for and hands it to the setter when its toggle or button fires.
 */
using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>Whether the camera turns behind a walking character; each widget stands for one mode.</summary>
public partial class CameraAutoRotationSetting : Component
{
    private const string Key = "SETTING_CAMERA_AUTO_ROTATION_MODE";
    private static ECameraAutoRotationMode? _cameraAutoRotationMode;

    public ECameraAutoRotationMode cameraAutoRotationMode;
    public Toggle? toggle;
    public Button? button;

    public static ECameraAutoRotationMode CameraAutoRotationMode
    {
        get => _cameraAutoRotationMode ??= (ECameraAutoRotationMode)Preferences.GetInt(Key);
        set
        {
            _cameraAutoRotationMode = value;
            Preferences.SetInt(Key, (int)value);
        }
    }

    public void OnToggle(bool isOn) => CameraAutoRotationMode = cameraAutoRotationMode;

    public void OnClick() => CameraAutoRotationMode = cameraAutoRotationMode;

    protected override void OnStarted()
    {
        // Set silently and before the listener is added, so that showing the stored mode doesn't
        // store it again.
        toggle?.SetSilently(CameraAutoRotationMode == cameraAutoRotationMode);
        toggle?.onValueChanged.Add(OnToggle);
        button?.onClick.Add(OnClick);
    }

    protected override void OnDestroyed()
    {
        toggle?.onValueChanged.Remove(OnToggle);
        button?.onClick.Remove(OnClick);
    }
}
