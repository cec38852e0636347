using Engine.Web;
using StbImageSharp;

namespace Toolkit;

/// <summary>A short film without sound, from an animated GIF.</summary>
public sealed class VideoClip
{
    private readonly List<(byte[] Pixels, float End)> frames = [];

    /// <summary>Fails if the bytes are no film.</summary>
    public VideoClip(byte[] bytes)
    {
        foreach (var frame in ImageResult.AnimatedGifFramesFromStream(new MemoryStream(bytes), ColorComponents.RedGreenBlueAlpha))
        {
            (Width, Height) = (frame.Width, frame.Height);
            Length += Math.Max(frame.DelayInMs, 20) / 1000f;
            frames.Add(([.. frame.Data], Length));
        }
        if (frames.Count == 0)
            throw new InvalidDataException("there is nothing to see");
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>From a file or the web; none, and a line in the log, if that fails.</summary>
    public static async Task<VideoClip?> Load(string url)
    {
        try
        {
            var isPage = url.StartsWith("http://", StringComparison.Ordinal) || url.StartsWith("https://", StringComparison.Ordinal);
            var bytes = isPage ? (await WebRequest.Get(url)).Bytes : await File.ReadAllBytesAsync(url);
            return await Task.Run(() => new VideoClip(bytes));
        }
        catch (Exception error)
        {
            Log.Error($"the film '{url}' can't be shown: {error.Message}");
            return null;
        }
    }

    /// <summary>The picture at a moment, as bytes from the top left.</summary>
    public ReadOnlySpan<byte> At(float seconds)
    {
        foreach (var (pixels, end) in frames)
        {
            if (seconds < end)
                return pixels;
        }
        return frames[^1].Pixels;
    }
}
