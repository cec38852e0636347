using Engine.Pictures;

namespace GraphicSettings;

/// <summary>How far away things still have a shadow, as a share of the farthest: a slider that meant metres would end right before the eye.</summary>
public partial class ShadowDistanceSetting : SliderSetting
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_SHADOW_DISTANCE";

    private const float Farthest = 60;

    protected override string Key => SAVE_KEY;

    protected override float Current { get => Quality.ShadowDistance / Farthest; set => Quality.ShadowDistance = value * Farthest; }

    public static void Load()
    {
        if (Stored.Detail(SAVE_KEY, out float value))
            Quality.ShadowDistance = value * Farthest;
    }
}
