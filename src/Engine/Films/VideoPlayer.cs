using Engine.Pictures;
using Engine.Sounds;

namespace Engine.Films;

/// <summary>Plays a film: its pictures into a texture, which any surface may show, and its sound to the player's ears.</summary>
public sealed class VideoPlayer : Component
{
    [Authored] private float volume = 1;
    [Authored] private string group = "";

    private FilmReader? reader;
    private Texture? target;
    private int shown;

    /// <summary>After the last picture, and when a film turns out to be broken; not when it was stopped.</summary>
    public event Action<VideoPlayer>? Ended;

    public VideoClip? Clip { get; private set; }

    /// <summary>Holds for the next film.</summary>
    public bool IsLooping { get; set; }

    public bool IsPlaying => reader is not null;

    /// <summary>Seconds since its beginning.</summary>
    public float Seconds { get; private set; }

    public float Volume { get => volume; set => volume = value; }

    /// <summary>In place of what it plays. The film is fitted to the texture.</summary>
    public void Play(VideoClip film, Texture texture)
    {
        Stop();
        (Clip, target, Seconds, shown) = (film, texture, 0, 0);
        reader = new FilmReader(film, texture.Width, texture.Height, IsLooping);
        SoundMixer.Add(reader.Sound);
    }

    public void Stop()
    {
        if (reader is null)
            return;
        SoundMixer.Remove(reader.Sound);
        reader.Dispose();
        reader = null;
    }

    protected override void OnFrame()
    {
        if (reader is null)
            return;
        reader.Sound.Volume = volume * SoundOutput.GetVolume(group);
        Seconds = reader.Sound.Seconds;
        byte[]? latest = null;
        while ((shown <= Seconds * FilmReader.PicturesPerSecond || reader.Sound.IsOver) && reader.TryTake(out var picture))
        {
            if (latest is not null)
                reader.GiveBack(latest);
            latest = picture;
            shown++;
        }
        if (latest is not null)
        {
            latest.CopyTo(target!.Pixels, 0);
            target.MarkChanged();
            reader.GiveBack(latest);
        }
        else if (reader.HasEnded)
        {
            Stop();
            Ended?.Invoke(this);
        }
    }

    protected override void OnDisabled() => Stop();
}
