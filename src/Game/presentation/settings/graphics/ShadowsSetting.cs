/*
 * Connects the logic of OptionSetting with Quality.Shadows; the number of the ShadowKind is what
 * is stored.
 */
using Engine.Pictures;

namespace GraphicSettings;

/// <summary>Which shadows there are.</summary>
public partial class ShadowsSetting : OptionSetting<ShadowKind>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_SHADOWS";

    protected override string Key => SAVE_KEY;

    protected override ShadowKind Current { get => Quality.Shadows; set => Quality.Shadows = value; }

    protected override int Number => (int)setting;

    public static void Load()
    {
        // Without a custom quality the stored kind is left unused.
        if (Stored.Detail(SAVE_KEY, out int value))
            Quality.Shadows = (ShadowKind)value;
    }
}
