/*
 * Pipes raw pictures into a running ffmpeg and gathers the sound in a raw file, both kept in a
 * temporary folder, until Save has a second ffmpeg join them. Two passes are needed because the
 * bit rate depends on the length, which is known only after the last picture. Save ends the input,
 * so no Add may follow it, and Dispose deletes the folder.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Engine.Pictures;
using Engine.Sounds;

namespace Engine.Films;

/// <summary>Makes a film of pictures and sound that come frame by frame, however long each of them takes.</summary>
public sealed class FilmWriter : IDisposable
{
    public const int PicturesPerSecond = FilmReader.PicturesPerSecond;

    private const int SoundKilobits = 96;
    private const float SecondsToFade = 0.7f;
    private const double Reserve = 0.93; // encoders hit their mark only nearly

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-film").FullName;
    private readonly FileStream sound;
    private readonly Process encoder;
    private int count;

    public FilmWriter(int width, int height)
    {
        sound = File.Create(SoundFile);
        encoder = Decoder.Start("ffmpeg", [
            "-f", "rawvideo", "-pix_fmt", "rgba", "-s", $"{width}x{height}", "-r", $"{PicturesPerSecond}", "-i", "pipe:0",
            "-c:v", "libx264", "-preset", "ultrafast", "-crf", "6", PictureFile], hasInput: true);
    }

    private string PictureFile => Path.Combine(folder, "pictures.mkv");

    private string SoundFile => Path.Combine(folder, "sound.raw");

    /// <param name="pairs">What is heard during this picture, left and right in turn.</param>
    public void Add(Texture picture, ReadOnlySpan<float> pairs)
    {
        // Raw video has no frame marks: ffmpeg cuts the stream by size, so a picture must have the
        // width and height given to the constructor.
        encoder.StandardInput.BaseStream.Write(picture.Pixels);
        sound.Write(MemoryMarshal.AsBytes(pairs));
        count++;
    }

    /// <summary>As good as fits into so many bytes.</summary>
    public void Save(string file, long mostBytes)
    {
        // Ends the picture stream; without it ffmpeg would wait for more and Await would never
        // return.
        encoder.StandardInput.Close();
        Await(encoder);
        sound.Close();
        var seconds = count / (double)PicturesPerSecond;
        // 900 pictures last 30 s, so 10,000,000 bytes give 2480 kilobits a second, less 96 for
        // sound: 2384 for the pictures.
        var kilobits = (int)(mostBytes * 8 * Reserve / seconds / 1000) - SoundKilobits;
        var fade = SecondsToFade.ToString(CultureInfo.InvariantCulture);
        var last = FormattableString.Invariant($"{seconds - SecondsToFade:0.00}");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var final = Decoder.Start("ffmpeg", [
            "-i", PictureFile, "-f", "f32le", "-ar", $"{SoundMixer.Rate}", "-ac", "2", "-i", SoundFile,
            "-vf", $"fade=in:d={fade},fade=out:st={last}:d={fade}",
            "-af", $"afade=in:d={fade},afade=out:st={last}:d={fade}",
            "-c:v", "libx264", "-preset", "slow", "-pix_fmt", "yuv420p", "-b:v", $"{kilobits}k", "-maxrate", $"{kilobits * 2}k", "-bufsize", $"{kilobits * 4}k",
            "-c:a", "aac", "-b:a", $"{SoundKilobits}k", "-movflags", "faststart", "-y", "file:" + Path.GetFullPath(file)]);
        Await(final);
    }

    public void Dispose()
    {
        encoder.Dispose();
        sound.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static void Await(Process process)
    {
        // Read to its end before waiting, as ffmpeg would hang on a full error pipe.
        var problem = process.StandardError.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new IOException(problem.Trim());
    }
}
