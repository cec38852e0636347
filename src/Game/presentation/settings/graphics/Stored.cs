using Engine.Storage;

namespace GraphicSettings;

internal static class Stored
{
    /// <summary>Details count only if the player has changed one after choosing his quality.</summary>
    public static bool Detail(string key, out int value)
    {
        value = Preferences.GetInt(key);
        return Preferences.Has(key) && QualityLevelSetting.IsCustomQualityLevel();
    }

    public static bool Detail(string key, out float value)
    {
        value = Preferences.GetFloat(key);
        return Preferences.Has(key) && QualityLevelSetting.IsCustomQualityLevel();
    }
}
