using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Engine.Films;

/// <summary>A film in any usual format, from a file, from the web, or from the folder "files" of the content.</summary>
public sealed class VideoClip : Definition
{
    private const int MostPixels = 4096;

    private static readonly string[] endings = [".mp4", ".m4v", ".mov", ".webm", ".mkv", ".ogv", ".avi", ".gif"];

    private readonly Lazy<Facts> facts;

    /// <param name="place">A path, or an address that begins with http, https or file.</param>
    public VideoClip(string place)
    {
        Place = place;
        facts = new Lazy<Facts>(Learn);
    }

    private VideoClip() : this("") { }

    /// <summary>Whether this machine can show films at all.</summary>
    public static bool CanPlay => Decoder.Find("ffmpeg") is not null && Decoder.Find("ffprobe") is not null;

    public string Place { get; }

    /// <summary>It has been looked at; until then the values below take a moment.</summary>
    public bool IsKnown => facts.IsValueCreated;

    public int Width => facts.Value.Width;

    public int Height => facts.Value.Height;

    /// <summary>Seconds.</summary>
    public float Length => facts.Value.Length;

    internal bool HasSound => facts.Value.HasSound;

    /// <summary>It can't be shown; the log says why.</summary>
    public bool IsBroken => facts.Value.IsBroken;

    /// <summary>Looks at the film beside the game, so that nobody has to wait for its size. False if it's broken.</summary>
    public Task<bool> Prepare() => Task.Run(() => !IsBroken);

    internal static bool IsFilm(string file) => Array.IndexOf(endings, Path.GetExtension(file).ToLowerInvariant()) >= 0;

    private Facts Learn()
    {
        try
        {
            return Ask(Place);
        }
        catch (Exception error)
        {
            Log.Error($"the film '{Place}' can't be shown: {error.Message}");
            return new Facts(16, 9, 0, false, IsBroken: true);
        }
    }

    private static Facts Ask(string place)
    {
        using var process = Decoder.Start("ffprobe", [
            "-print_format", "json", "-show_entries", "format=duration:stream=codec_type,width,height:stream_disposition=attached_pic",
            .. Decoder.Source(place)]);
        var problem = process.StandardError.ReadToEndAsync();
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidDataException(problem.Result.Trim());
        var found = JObject.Parse(answer);
        var streams = found["streams"]?.ToArray() ?? [];
        // A song's cover is a picture, too.
        var picture = streams.FirstOrDefault(stream => (string?)stream["codec_type"] == "video" && (int?)stream["disposition"]?["attached_pic"] != 1);
        var (width, height) = ((int?)picture?["width"] ?? 0, (int?)picture?["height"] ?? 0);
        if (width is < 1 or > MostPixels || height is < 1 or > MostPixels)
            throw new InvalidDataException(width < 1 ? "there is nothing to see" : $"{width} x {height} pixels are too many");
        _ = float.TryParse((string?)found["format"]?["duration"], CultureInfo.InvariantCulture, out var length);
        return new Facts(width, height, length, Array.Exists(streams, stream => (string?)stream["codec_type"] == "audio"));
    }

    private sealed record Facts(int Width, int Height, float Length, bool HasSound, bool IsBroken = false);
}
