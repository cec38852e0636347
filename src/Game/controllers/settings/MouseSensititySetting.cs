/*
 * Keeps the mouse's turn speed in a static value. It starts at 0, so Load has to run before a new
 * camera copies it; a change through Current is saved and reaches the live camera at once.
 */
using Engine.Storage;

namespace GraphicSettings;

/// <summary>How fast the mouse turns the view.</summary>
public partial class MouseSensititySetting : SensitivitySetting
{
    public const string SAVE_KEY = "MOUSE_SENSITIVE_SETTING";

    private static float rotationSpeed;

    public static float RotationSpeed => rotationSpeed;

    protected override float Current
    {
        get => rotationSpeed;
        set
        {
            rotationSpeed = value;
            Preferences.SetFloat(SAVE_KEY, value);
            LiveCamera.Controls?.SetRotationSpeed(value);
        }
    }

    public static void Load() => rotationSpeed = Preferences.GetFloat(SAVE_KEY, Usual);
}
