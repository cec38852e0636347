/*
 * Plays a random clip when an animation reaches triggerTime. The caller announces the state with
 * OnStateEnter and then reports progress through OnStateUpdate; sounding disarms it, and being
 * before triggerTime arms it again. The source is made for the first sound and destroyed with this
 * component.
 */
using Engine.Sounds;

namespace Torvane;

/// <summary>Sounds once in each pass of an animation's state. Whoever plays the state tells how far it is.</summary>
public partial class StateMachineAudioSourcePlayer : AudioComponent
{
    public SoundSource? audioSourcePrefab;
    /// <summary>
    /// A share of the pass, below 1, or it is never reached. At 0 nothing comes before it, so only
    /// OnStateEnter arms it again.
    /// </summary>
    public float triggerTime;
    public Sound[] randomClips = [];

    private VolumeFollower follower = new();
    private SoundSource? source;
    private bool isArmed = true;

    public void OnStateEnter() => isArmed = true;

    public void OnStateUpdate(Transform animated, float normalizedTime)
    {
        if (source.Exists())
            follower.Follow(source, SettingId);
        // Drops the finished passes. With triggerTime 0.5, 2.6 sounds, 2.9 doesn't, and 3.1 arms
        // it for the next.
        var passed = normalizedTime - MathF.Floor(normalizedTime);
        if (passed < triggerTime)
        {
            isArmed = true;
        }
        else if (isArmed)
        {
            isArmed = false;
            Sound(animated);
        }
    }

    protected override void OnDestroyed()
    {
        if (source.Exists())
            source.GameObject.Destroy();
    }

    // One source serves all passes.
    private void Sound(Transform animated)
    {
        if (!source.Exists())
        {
            source = audioSourcePrefab.Exists() ? audioSourcePrefab.Copy() : new GameObject("audioSource").Add<SoundSource>();
            source.Spatial = 1;
        }
        source.Transform.Position = animated.Position;
        // Set here too, since a source just made hasn't been followed yet.
        source.Volume = AudioManager.Singleton.GetVolumeLevel(SettingId);
        if (!SoundOutput.IsPaused && randomClips.Length > 0)
            source.PlayOnce(randomClips[SharedRandom.Range(0, randomClips.Length)]);
    }
}
