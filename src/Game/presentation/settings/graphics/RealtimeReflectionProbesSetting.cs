/*
 * Connects the logic of OptionSetting with Quality.RealtimeReflections; one widget stands for on,
 * another for off.
 */
using Engine.Pictures;

namespace GraphicSettings;

/// <summary>Whether reflections follow what moves.</summary>
public partial class RealtimeReflectionProbesSetting : OptionSetting<bool>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_REALTIME_REFLECTION_PROBES";

    protected override string Key => SAVE_KEY;

    protected override bool Current { get => Quality.RealtimeReflections; set => Quality.RealtimeReflections = value; }

    /// <summary>
    /// Preferences are written as int here, so true becomes 1, and Load reads anything above 0 as
    /// true.
    /// </summary>
    protected override int Number => setting ? 1 : 0;

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out int value))
            Quality.RealtimeReflections = value > 0;
    }
}
