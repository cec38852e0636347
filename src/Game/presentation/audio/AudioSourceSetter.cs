/*
 * Plays a clip either on a SoundSource of its object or at its position, as playMode says.
 * OnCreated gets the source, adding a missing one only for PlayClipAtAudioSource, and OnFrame then
 * keeps that source at the group's volume. A sound played at a point keeps the volume it began
 * with, and Pause, UnPause and Stop don't reach it.
 */
using Engine.Sounds;

namespace Torvane;

public enum AudioSourceSetterPlayMode
{
    PlayClipAtAudioSource = 0,
    PlayClipAtPoint = 1,
}

/// <summary>Plays a sound of its group and follows the group's volume.</summary>
public partial class AudioSourceSetter : AudioComponent
{
    public AudioSourceSetterPlayMode playMode;
    public bool playOnAwake = true;
    public bool playOnEnable;
    public Sound[] randomClips = [];

    private VolumeFollower follower = new();
    private SoundSource? source;
    private bool isCreated;

    private bool HasSource => playMode == AudioSourceSetterPlayMode.PlayClipAtAudioSource && source.Exists();

    public void Play()
    {
        if (!MainLoop.HasWindow || SoundOutput.IsPaused)
            return;
        // Without random clips the source's own clip is played; at a point there may be no source
        // either, and then nothing sounds.
        var clip = randomClips.Length > 0 ? randomClips[SharedRandom.Range(0, randomClips.Length)] : source?.Clip;
        if (!clip.Exists())
            return;
        var volume = AudioManager.Singleton.GetVolumeLevel(SettingId);
        if (!HasSource)
        {
            SoundOutput.PlayAt(clip, Transform.Position, volume);
            return;
        }
        source!.Clip = clip;
        source.Volume = volume;
        source.Play();
    }

    public void Pause()
    {
        if (HasSource)
            source!.Pause();
    }

    public void UnPause()
    {
        if (HasSource)
            source!.Resume();
    }

    public void Stop()
    {
        if (HasSource)
            source!.Stop();
    }

    protected override void OnCreated()
    {
        follower.Forget();
        source = playMode == AudioSourceSetterPlayMode.PlayClipAtAudioSource ? this.GetOrAddSoundSource() : Get<SoundSource>();
        // Ends whatever the source already plays, so that playOnAwake decides whether it sounds.
        Stop();
        if (playOnAwake)
            Play();
        isCreated = true;
    }

    protected override void OnEnabled()
    {
        // Before OnCreated is through, source may not be known yet, so so early an enabling plays
        // nothing.
        if (isCreated && playOnEnable)
            Play();
    }

    protected override void OnFrame()
    {
        if (HasSource)
            follower.Follow(source!, SettingId);
    }
}
