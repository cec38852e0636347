using Engine.Storage;

namespace GraphicSettings;

/// <summary>Brings back what the player chose.</summary>
public static class GraphicSettingInitializer
{
    private const int DesktopFrameRate = 60;

    public static void Initialize()
    {
        FullScreenSetting.Load();
        ScreenResolutionSetting.Load();
        QualityLevelSetting.Load();
        AnisotropicFilteringSetting.Load();
        AntiAliasingSetting.Load();
        TextureQualitySetting.Load();
        ShadowsSetting.Load();
        ShadowDistanceSetting.Load();
        SoftParticlesSetting.Load();
        RealtimeReflectionProbesSetting.Load();
        // A window on a desk needn't save its battery, until its player wants it to.
        if (MainLoop.HasWindow && !Preferences.Has(TargetFramerateSetting.SAVE_KEY))
            Preferences.SetInt(TargetFramerateSetting.SAVE_KEY, DesktopFrameRate);
        TargetFramerateSetting.Load();
        ResolutionScalingSetting.Load();
        AimSensitiveSetting.Load();
        MouseSensititySetting.Load();
        AimbotSetting.Load();
    }
}
