/*
 * Keeps the turn speed for aiming in a static value that starts at 1 and is replaced by Load. A
 * change through Current is saved and passed to the live camera, if there is one.
 */
using Engine.Storage;

namespace GraphicSettings;

/// <summary>How fast the view turns while the attack stick aims.</summary>
public partial class AimSensitiveSetting : SensitivitySetting
{
    public const string SAVE_KEY = "AIM_SENSITIVE_SETTING";

    private static float aimSenstiveValue = 1;

    public static float AimSensitive => aimSenstiveValue;

    protected override float Current
    {
        get => aimSenstiveValue;
        set
        {
            aimSenstiveValue = value;
            Preferences.SetFloat(SAVE_KEY, value);
            LiveCamera.Controls?.SetAimSensitive(value);
        }
    }

    public static void Load() => aimSenstiveValue = Preferences.GetFloat(SAVE_KEY, Usual);
}
