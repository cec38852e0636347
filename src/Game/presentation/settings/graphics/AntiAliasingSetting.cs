/*
 * Connects the logic of OptionSetting with Quality.AntiAliasing, which is a plain int.
 */
using Engine.Pictures;

namespace GraphicSettings;

/// <summary>How smooth edges are.</summary>
public partial class AntiAliasingSetting : OptionSetting<AntiAliasingSetting.Setting>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_ANTI_ALIASING";

    /// <summary>
    /// The numbers go unchanged to Quality and into the preferences: x4 is stored as 4 and loaded
    /// as 4.
    /// </summary>
    public enum Setting
    {
        Disabled = 0,
        x2 = 2,
        x4 = 4,
        x8 = 8,
    }

    protected override string Key => SAVE_KEY;

    protected override AntiAliasingSetting.Setting Current { get => (Setting)Quality.AntiAliasing; set => Quality.AntiAliasing = (int)value; }

    protected override int Number => (int)setting;

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out int value))
            Quality.AntiAliasing = value;
    }
}
