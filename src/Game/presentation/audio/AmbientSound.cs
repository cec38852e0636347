using Engine.Sounds;

namespace Torvane;

/// <summary>Lets the sound source beside it be heard only at its hours, as loud as the player wants that kind of sound.</summary>
public partial class AmbientSound : Component
{
    private const float HoursToFade = 0.75f;

    [Authored] private AudioComponentSettingType setting = AudioComponentSettingType.Ambient;
    [Authored] private float volume = 1;

    /// <summary>Hours from 0 to 24; over midnight if the first is the later one.</summary>
    [Authored] private float from;
    [Authored] private float to = 24;

    private SoundSource? source;

    protected override void OnStarted() => source = Get<SoundSource>();

    protected override void OnFrame()
    {
        if (source is null || !MainLoop.HasWindow)
            return;
        var audio = AudioManager.Singleton;
        source.Volume = volume * GetShare() * audio.GetVolumeLevel(audio.GetSettingId(setting, ""));
    }

    private float GetShare()
    {
        if (to - from >= 24 || !GameInstance.Singleton.Exists())
            return 1;
        var length = (to - from + 24) % 24;
        var since = (GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay - from + 24) % 24;
        return Math.Clamp(MathF.Min(since, length - since) / HoursToFade, 0, 1);
    }
}
