using Engine.Pictures;

namespace GraphicSettings;

/// <summary>How far away things still have a shadow.</summary>
public partial class ShadowDistanceSetting : SliderSetting
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_SHADOW_DISTANCE";

    protected override string Key => SAVE_KEY;

    protected override float Current { get => Quality.ShadowDistance; set => Quality.ShadowDistance = value; }

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out float value))
            Quality.ShadowDistance = value;
    }
}
