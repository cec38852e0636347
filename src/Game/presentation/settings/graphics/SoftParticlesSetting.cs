/*
 * Connects the logic of OptionSetting with Quality.SoftParticles; one widget stands for on,
 * another for off.
 */
using Engine.Pictures;

namespace GraphicSettings;

/// <summary>Whether smoke fades where it meets the ground.</summary>
public partial class SoftParticlesSetting : OptionSetting<bool>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_SOFT_PARTICLES";

    protected override string Key => SAVE_KEY;

    protected override bool Current { get => Quality.SoftParticles; set => Quality.SoftParticles = value; }

    /// <summary>
    /// Stored as 1 or 0, which Load turns back with a test for above 0.
    /// </summary>
    protected override int Number => setting ? 1 : 0;

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out int value))
            Quality.SoftParticles = value > 0;
    }
}
