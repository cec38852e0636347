using Engine.Pictures;

namespace GraphicSettings;

/// <summary>How many of the window's pixels the world is drawn with.</summary>
public partial class ResolutionScalingSetting : SliderSetting
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_RESOLUTION_SCALING";

    protected override string Key => SAVE_KEY;

    protected override float Current { get => Quality.Scale; set => Quality.Scale = value; }

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out float value))
            Quality.Scale = value;
    }
}
