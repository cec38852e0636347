/*
 * Stores two values that belong together, a mode and a fixed direction, each cached in a static
 * field after its first read. Each widget holds one such pair; its toggle or button writes both
 * values through the static properties.
 */
using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>How the small map turns; each widget stands for one mode with its fixed direction.</summary>
public partial class MinimapRotationSetting : Component
{
    /// <summary>
    /// The key speaks of the camera but holds the small map's mode; renaming it would lose what
    /// players have stored.
    /// </summary>
    private const string ModeKey = "SETTING_CAMERA_ROTATION_MODE";
    private const string LockKey = "SETTING_LOCK_Y_ROTATION";
    private static ECameraRotationMode? _cameraRotationMode;
    private static int? _lockYRotation;

    public ECameraRotationMode cameraRotationMode;
    public int lockYRotation;
    public Toggle? toggle;
    public Button? button;

    public static ECameraRotationMode CameraRotationMode
    {
        get => _cameraRotationMode ??= (ECameraRotationMode)Preferences.GetInt(ModeKey);
        set
        {
            _cameraRotationMode = value;
            Preferences.SetInt(ModeKey, (int)value);
        }
    }

    public static int LockYRotation
    {
        get => _lockYRotation ??= Preferences.GetInt(LockKey);
        set
        {
            _lockYRotation = value;
            Preferences.SetInt(LockKey, value);
        }
    }

    public void OnToggle(bool isOn) => OnClick();

    public void OnClick()
    {
        CameraRotationMode = cameraRotationMode;
        LockYRotation = lockYRotation;
    }

    protected override void OnStarted()
    {
        // Both values must match, so that two widgets with LockRotation but directions 0 and 90
        // aren't both shown as on.
        toggle?.SetSilently(CameraRotationMode == cameraRotationMode && LockYRotation == lockYRotation);
        toggle?.onValueChanged.Add(OnToggle);
        button?.onClick.Add(OnClick);
    }

    protected override void OnDestroyed()
    {
        toggle?.onValueChanged.Remove(OnToggle);
        button?.onClick.Remove(OnClick);
    }
}
