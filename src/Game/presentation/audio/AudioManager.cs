/*
 * Holds one AudioSetting for each group of sounds and finds it by id for whatever plays, shows or
 * changes a volume. OnCreated enters the four fixed groups and otherVolumeSettings into
 * VolumeSettings, so their ids must be set before it runs. The setters ignore an unknown id, and
 * the getters answer it with off or 0. The two static methods play single effects and take the Sfx
 * level straight from its field.
 */
using Engine.Sounds;

namespace Torvane;

/// <summary>The volumes of all groups of sounds. There is one, and it outlives scenes.</summary>
public partial class AudioManager : Component
{
    private static AudioManager? s_singleton;

    public AudioSetting masterVolumeSetting = new() { id = "MASTER" };
    public AudioSetting bgmVolumeSetting = new() { id = "BGM" };
    public AudioSetting sfxVolumeSetting = new() { id = "SFX" };
    public AudioSetting ambientVolumeSetting = new() { id = "AMBIENT" };
    public AudioSetting[] otherVolumeSettings = [];

    /// <summary>
    /// If none exists, the first use makes one on a new object; s_singleton itself is set by
    /// OnCreated.
    /// </summary>
    public static AudioManager Singleton => s_singleton.Exists() ? s_singleton : new GameObject("_AudioManager").Add<AudioManager>();

    public Dictionary<string, AudioSetting> VolumeSettings { get; } = [];

    public string GetSettingId(AudioComponentSettingType type, string otherSettingId) => type switch
    {
        AudioComponentSettingType.Master => masterVolumeSetting.id,
        AudioComponentSettingType.Bgm => bgmVolumeSetting.id,
        AudioComponentSettingType.Sfx => sfxVolumeSetting.id,
        AudioComponentSettingType.Ambient => ambientVolumeSetting.id,
        _ => otherSettingId,
    };

    public void SetVolumeIsOn(string id, bool isOn)
    {
        if (VolumeSettings.TryGetValue(id, out var setting))
            setting.IsOn = isOn;
    }

    public void SetVolumeLevelSetting(string id, float level)
    {
        if (VolumeSettings.TryGetValue(id, out var setting))
            setting.LevelSetting = level;
    }

    public bool GetVolumeIsOn(string id) => VolumeSettings.TryGetValue(id, out var setting) && setting.IsOn;

    public float GetVolumeLevelSetting(string id) => VolumeSettings.TryGetValue(id, out var setting) ? setting.LevelSetting : 0;

    /// <summary>
    /// The volume to be heard, so 0 without a window or while the group is off. Settings screens
    /// need GetVolumeLevelSetting, which keeps the player's level even then.
    /// </summary>
    public float GetVolumeLevel(string id) => MainLoop.HasWindow && VolumeSettings.TryGetValue(id, out var setting) ? setting.Level : 0;

    public static void PlaySfxClipAtPoint(Sound? audioClip, Vector3 position, float volumeScale = 1)
    {
        if (MainLoop.HasWindow && !SoundOutput.IsPaused && audioClip.Exists())
            SoundOutput.PlayAt(audioClip, position, Singleton.sfxVolumeSetting.Level * volumeScale);
    }

    public static void PlaySfxClipAtAudioSource(Sound? audioClip, SoundSource? audioSource, float volumeScale = 1)
    {
        if (MainLoop.HasWindow && !SoundOutput.IsPaused && audioClip.Exists() && audioSource.Exists())
            audioSource.PlayOnce(audioClip, Singleton.sfxVolumeSetting.Level * volumeScale);
    }

    protected override void OnCreated()
    {
        // A second one takes its whole object with it and returns before it registers anything, so
        // the settings of the first stay in force.
        if (s_singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        s_singleton = this;
        GameObject.KeepAcrossScenes();
        if (!MainLoop.HasWindow)
            SoundOutput.IsPaused = true;
        // Of two settings with one id the later wins, and otherVolumeSettings come last.
        foreach (var setting in (AudioSetting[])[masterVolumeSetting, bgmVolumeSetting, sfxVolumeSetting, ambientVolumeSetting, .. otherVolumeSettings])
            VolumeSettings[setting.id] = setting;
    }
}
