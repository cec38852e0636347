/*
 * Connects the toggle and button logic of OptionSetting with Quality.AnisotropicFiltering and
 * stores the enum's number.
 */
using Engine.Pictures;

namespace GraphicSettings;

/// <summary>How sharp textures stay at a slant.</summary>
public partial class AnisotropicFilteringSetting : OptionSetting<AnisotropicFiltering>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_ANISOTROPIC_FILTERING";

    protected override string Key => SAVE_KEY;

    protected override AnisotropicFiltering Current { get => Quality.AnisotropicFiltering; set => Quality.AnisotropicFiltering = value; }

    protected override int Number => (int)setting;

    public static void Load()
    {
        // False unless the quality is marked as custom, and then the value in force stays as it
        // is.
        if (Stored.Detail(SAVE_KEY, out int value))
            Quality.AnisotropicFiltering = (AnisotropicFiltering)value;
    }
}
