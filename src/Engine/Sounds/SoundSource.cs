namespace Engine.Sounds;

/// <summary>Where sounds come from.</summary>
public sealed class SoundSource : Component
{
    [Authored] private Sound? clip;
    [Authored] private float volume = 1;
    [Authored] private bool loops;
    [Authored] private bool playsAtStart;
    [Authored] private float spatial = 1;
    [Authored] private float range = 40;
    [Authored] private string group = "";

    private Voice? voice;
    private int lease;
    private float startAt;

    public Sound? Clip { get => clip; set => clip = value; }

    public float Volume { get => volume; set => volume = value; }

    public float Pitch { get; set; } = 1;

    public bool IsMuted { get; set; }

    public bool Loops { get => loops; set => loops = value; }

    public bool PlaysAtStart { get => playsAtStart; set => playsAtStart = value; }

    /// <summary>0: the same everywhere, as music. 1: from where the object is.</summary>
    public float Spatial { get => spatial; set => spatial = value; }

    /// <summary>Metres within which it is heard.</summary>
    public float Range { get => range; set => range = value; }

    /// <summary>Shares one volume with all sources of the same group.</summary>
    public string Group { get => group; set => group = value; }

    /// <summary>Seconds from the clip's beginning. While nothing plays it says where the next play begins.</summary>
    public float Position
    {
        get => Current is { } current ? SoundMixer.GetPosition(current) : startAt;
        set
        {
            if (Current is { } current)
                SoundMixer.SetPosition(current, value);
            else
                startAt = value;
        }
    }

    public bool IsPaused { get; private set; }

    public bool IsPlaying => Current is not null && !IsPaused;

    private Voice? Current => voice is not null && voice.Lease == lease && !voice.IsFree ? voice : null;

    /// <summary>Starts its clip from the beginning, unless a position was chosen.</summary>
    public void Play()
    {
        Stop();
        if (!clip.Exists())
            return;
        voice = SoundMixer.Start(clip, this, 1, loops);
        lease = voice?.Lease ?? 0;
        if (startAt > 0 && voice is not null)
            SoundMixer.SetPosition(voice, startAt);
        startAt = 0;
    }

    /// <summary>Plays another sound over whatever is playing.</summary>
    public void PlayOnce(Sound? sound, float scale = 1)
    {
        if (!sound.Exists())
            return;
        SoundMixer.Start(sound, this, scale, loops: false);
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void Stop()
    {
        IsPaused = false;
        if (Current is { } current)
            SoundMixer.Stop(current);
        voice = null;
    }

    protected override void OnEnabled()
    {
        if (playsAtStart)
            Play();
    }

    protected override void OnDisabled() => Stop();
}
