using Engine.Storage;

namespace GraphicSettings;

/// <summary>How the camera helps with aiming: 0 moves the aim onto an enemy, 1 turns the view towards it, others don't help.</summary>
public partial class AimbotSetting : Component
{
    public const string SAVE_KEY = "AIM_TYPE_SETTING";

    private static int? currentIndex;

    public static int AimType => currentIndex ??= Preferences.GetInt(SAVE_KEY);

    public static bool GetIsOnAimBot() => AimType == 0;

    public static bool GetIsOnAimAssist() => AimType == 1;

    public static void Load() => currentIndex = null;
}
