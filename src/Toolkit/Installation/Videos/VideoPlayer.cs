using Engine.Pictures;

namespace Toolkit;

/// <summary>Draws a film into a texture.</summary>
public sealed class VideoPlayer : Component
{
    private VideoClip? clip;
    private Texture? target;

    public VideoClip? Clip => clip;

    public bool IsLooping { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since its beginning.</summary>
    public float Seconds { get; private set; }

    public void Play(VideoClip film, Texture texture)
    {
        (clip, target, Seconds, IsPlaying) = (film, texture, 0, true);
        Show();
    }

    public void Stop() => IsPlaying = false;

    protected override void OnFrame()
    {
        if (!IsPlaying || clip is null)
            return;
        Seconds += Time.Delta;
        if (Seconds >= clip.Length)
        {
            IsPlaying = IsLooping;
            Seconds = IsLooping ? Seconds % clip.Length : clip.Length;
        }
        Show();
    }

    private void Show()
    {
        var pixels = clip!.At(Seconds);
        var (width, height) = (target!.Width, target.Height);
        if (width == clip.Width && height == clip.Height)
            pixels.CopyTo(target.Pixels);
        else
        {
            for (var i = 0; i < width * height; i++)
            {
                var (column, row) = (i % width * clip.Width / width, i / width * clip.Height / height);
                pixels.Slice((row * clip.Width + column) * 4, 4).CopyTo(target.Pixels.AsSpan(i * 4));
            }
        }
        target.MarkChanged();
    }
}
