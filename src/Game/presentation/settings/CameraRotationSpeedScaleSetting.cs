/*
 * Keeps one speed for each save key, in a static dictionary in front of the preferences, so
 * components with the same key and static callers get the same value. A move of the slider goes
 * through OnValueChanged to the property, which updates both, and then to the label.
 */
using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>How fast the camera turns. Views with their own speed have their own key.</summary>
public partial class CameraRotationSpeedScaleSetting : Component
{
    private static readonly Dictionary<string, float> s_cameraRotationSpeedScales = new(StringComparer.Ordinal);

    public Slider slider = null!;
    public Label? textScaleValue;
    public float minValue = 0.01f;
    public float maxValue = 1;
    public float defaultValue = 1;
    public string cameraRotationSpeedScaleSaveKey = "DEFAULT_CAMERA_ROTATION_SPEED_SCALE";

    public float CameraRotationSpeedScale
    {
        get => GetCameraRotationSpeedScaleByKey(cameraRotationSpeedScaleSaveKey, defaultValue);
        set
        {
            // Without a key the value is dropped, and the getter goes on giving defaultValue.
            if (string.IsNullOrEmpty(cameraRotationSpeedScaleSaveKey))
                return;
            s_cameraRotationSpeedScales[cameraRotationSpeedScaleSaveKey] = value;
            Preferences.SetFloat(cameraRotationSpeedScaleSaveKey, value);
        }
    }

    public static float GetCameraRotationSpeedScaleByKey(string? key, float defaultValue)
    {
        if (string.IsNullOrEmpty(key))
            return defaultValue;
        // A default is cached like a stored value: if the first read of an unsaved key passes 1, a
        // later read passing 0.5 still gets 1.
        if (!s_cameraRotationSpeedScales.TryGetValue(key, out var scale))
            s_cameraRotationSpeedScales[key] = scale = Preferences.GetFloat(key, defaultValue);
        return scale;
    }

    public void OnValueChanged(float value)
    {
        CameraRotationSpeedScale = value;
        ShowText(value);
    }

    protected override void OnStarted()
    {
        (slider.Min, slider.Max) = (minValue, maxValue);
        slider.SetSilently(CameraRotationSpeedScale);
        slider.onValueChanged.Add(OnValueChanged);
        // The silent set doesn't reach OnValueChanged, so the label is filled here.
        ShowText(slider.Value);
    }

    protected override void OnDestroyed() => slider?.onValueChanged.Remove(OnValueChanged);

    private void ShowText(float value) => textScaleValue?.Text = TextFormat.Number(value, "N2");
}
