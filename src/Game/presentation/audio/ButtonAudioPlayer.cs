/*
 * Plays a random effect at its group's volume on each click of a button. OnCreated takes the
 * Button beside it unless targetBtn is set, and OnDestroyed takes Play off again, or a button that
 * lives longer would call a destroyed component.
 */
using Engine.Sounds;
using Engine.Widgets;

namespace Torvane;

/// <summary>The sound of a button.</summary>
public partial class ButtonAudioPlayer : Component
{
    public AudioComponentSettingType settingType = AudioComponentSettingType.Sfx;
    public string otherSettingId = "";
    public SoundSource? audioSource;
    public Sound[] randomSoundEffects = [];
    public Button? targetBtn;

    public virtual void Play()
    {
        if (!MainLoop.HasWindow || SoundOutput.IsPaused || !audioSource.Exists() || randomSoundEffects.Length == 0)
            return;
        var audio = AudioManager.Singleton;
        // The volume goes with this one sound, so the source's own Volume isn't touched.
        audioSource.PlayOnce(
            randomSoundEffects[SharedRandom.Range(0, randomSoundEffects.Length)], audio.GetVolumeLevel(audio.GetSettingId(settingType, otherSettingId)));
    }

    protected override void OnCreated()
    {
        targetBtn ??= Get<Button>();
        targetBtn?.onClick.Add(Play);
    }

    protected override void OnDestroyed() => targetBtn?.onClick.Remove(Play);
}
