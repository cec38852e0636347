using Engine.Storage;

namespace GraphicSettings;

/// <summary>How fast the view turns while the attack stick aims.</summary>
public partial class AimSensitiveSetting : Component
{
    public const string SAVE_KEY = "AIM_SENSITIVE_SETTING";

    private static float? aimSenstiveValue;

    public static float AimSensitive => aimSenstiveValue ??= Preferences.GetFloat(SAVE_KEY, 1.5f);

    public static void Load() => aimSenstiveValue = null;
}
