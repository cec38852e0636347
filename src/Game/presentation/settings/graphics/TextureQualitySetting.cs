/*
 * Connects the logic of OptionSetting with Quality.TextureLimit, which is a plain int.
 */
using Engine.Pictures;

namespace GraphicSettings;

/// <summary>How fine textures are.</summary>
public partial class TextureQualitySetting : OptionSetting<TextureQualitySetting.Setting>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_TEXTURE_QUALITY";

    /// <summary>
    /// A higher number means coarser textures, each step half as fine: 3 is an eighth. The numbers
    /// are stored, so a new order would change old choices.
    /// </summary>
    public enum Setting
    {
        FullRes = 0,
        HalfRes = 1,
        QuaterRes = 2,
        EighthRes = 3,
    }

    protected override string Key => SAVE_KEY;

    protected override TextureQualitySetting.Setting Current { get => (Setting)Quality.TextureLimit; set => Quality.TextureLimit = (int)value; }

    protected override int Number => (int)setting;

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out int value))
            Quality.TextureLimit = value;
    }
}
