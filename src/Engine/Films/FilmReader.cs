using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Sounds;

namespace Engine.Films;

/// <summary>
/// Takes pictures and sound from the decoder, a little ahead of what is seen. They come together as an AVI without compression,
/// whose blocks are easy to tell apart.
/// </summary>
internal sealed class FilmReader : IDisposable
{
    public const int PicturesPerSecond = 30;

    private const int PicturesAhead = 8;

    private readonly VideoClip clip;
    private readonly int width;
    private readonly int height;
    private readonly bool loops;
    private readonly BlockingCollection<byte[]> pictures = new(PicturesAhead);
    private readonly ConcurrentQueue<byte[]> spare = [];
    private readonly Lock gate = new();
    private Process? process;
    private volatile bool isDisposed;

    public FilmReader(VideoClip clip, int width, int height, bool loops)
    {
        (this.clip, this.width, this.height, this.loops) = (clip, width, height, loops);
        new Thread(Run) { IsBackground = true, Name = "Film" }.Start();
    }

    /// <summary>Also of films without sound, which get silence: it tells how far the film is.</summary>
    public SoundStream Sound { get; } = new();

    /// <summary>Nothing will come any more, and all that came has been taken.</summary>
    public bool HasEnded => pictures.IsCompleted;

    /// <summary>The next picture, row by row from the top. Give it back when it has been copied.</summary>
    public bool TryTake(out byte[]? picture) => pictures.TryTake(out picture);

    public void GiveBack(byte[] picture) => spare.Enqueue(picture);

    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            End(process);
        }
        Sound.Close();
        while (pictures.TryTake(out _)) { } // somebody may wait for room
    }

    private void Run()
    {
        try
        {
            using var started = clip.IsBroken ? null : Start();
            if (started is null)
                return;
            var problem = started.StandardError.ReadToEndAsync();
            var count = Read(started.StandardOutput.BaseStream);
            started.WaitForExit();
            if (!isDisposed && (started.ExitCode != 0 || count == 0))
                throw new InvalidDataException(problem.Result.Trim() is { Length: > 0 } told ? told : "there is nothing to see");
        }
        catch (Exception error)
        {
            if (!isDisposed)
                Log.Error($"the film '{clip.Place}' can't be shown: {error.Message}");
        }
        finally
        {
            pictures.CompleteAdding();
            Sound.Close();
            lock (gate)
                process = null;
        }
    }

    private Process? Start()
    {
        string[] silence = clip.HasSound ? [] : ["-f", "lavfi", "-i", $"anullsrc=r={SoundMixer.Rate}:cl=stereo"];
        string[] arguments = [
            .. loops ? ["-stream_loop", "-1"] : Array.Empty<string>(), .. Decoder.Source(clip.Place), .. silence,
            "-map", "0:V:0", "-map", clip.HasSound ? "0:a:0" : "1:a:0", "-shortest",
            "-vf", $"fps={PicturesPerSecond},scale={width}:{height},format=rgba", "-c:v", "rawvideo",
            // Gaps are filled, so that what was heard tells the time.
            "-af", $"aresample={SoundMixer.Rate}:async=1:first_pts=0,apad", "-ac", "2", "-c:a", "pcm_f32le",
            "-f", "avi", "pipe:1"];
        lock (gate)
            return isDisposed ? null : process = Decoder.Start("ffmpeg", arguments);
    }

    // Blocks: four letters, a length, and so many bytes, filled up to an even number. Some only hold further blocks.
    private int Read(Stream from)
    {
        var count = 0;
        var head = new byte[8];
        var sound = Array.Empty<byte>();
        while (!isDisposed && from.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(4));
            var kind = head.AsSpan(0, 4);
            if (kind.SequenceEqual("RIFF"u8) || kind.SequenceEqual("LIST"u8))
            {
                from.ReadExactly(head, 0, 4);
                continue;
            }
            if (length < 0)
                throw new InvalidDataException("the decoder sends what nobody understands");
            if (kind.StartsWith("00d"u8) && length == width * height * 4)
            {
                var picture = spare.TryDequeue(out var used) ? used : new byte[length];
                from.ReadExactly(picture);
                if (isDisposed)
                    break;
                pictures.Add(picture);
                count++;
                continue;
            }
            if (sound.Length < length + length % 2)
                sound = new byte[length + length % 2];
            from.ReadExactly(sound, 0, length + length % 2);
            if (kind.SequenceEqual("01wb"u8))
                Sound.Write(MemoryMarshal.Cast<byte, float>(sound.AsSpan(0, length)));
        }
        return count;
    }

    private static void End(Process? process)
    {
        try
        {
            process?.Kill();
        }
        catch (InvalidOperationException)
        {
            // It has ended by itself.
        }
    }
}
