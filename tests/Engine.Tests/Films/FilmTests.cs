/*
 * Plays real films, which MakeFilm has ffmpeg write first, so that program must be installed. Play
 * starts a clip on a small texture, and Await steps frames until the picture, the sound or the end
 * has come, since decoding goes on in its own time. Tests read the first pixel as red, green, blue
 * and alpha; an alpha of 0 means that no picture has arrived. For films from the web, Serve
 * answers on a local port.
 */
using Engine;
using System.Diagnostics;
using System.Net;
using System.Text;
using Engine.Films;
using Engine.Pictures;
using Engine.Sounds;
using Engine.Storage;

public class FilmTests : EngineTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PlaysToItsEnd(bool hasSound)
    {
        var clip = new VideoClip(MakeFilm(hasSound));
        // Size and length come from the film itself, not from the 32 by 24 texture it is shown on.
        Assert.Equal((64, 48, 1f), (clip.Width, clip.Height, clip.Length));
        var (player, screen) = Play(clip);
        var ends = 0;
        player.Ended += _ => ends++;
        var seen = new List<bool>();
        Await(() =>
        {
            // Notes a colour only when it differs from the last one, so many frames of red and
            // blue become two entries. Before the first picture there is nothing to note.
            if (screen.Pixels[3] > 0 && (seen.Count == 0 || seen[^1] != screen.Pixels[2] > 200))
                seen.Add(screen.Pixels[2] > 200);
            return ends > 0;
        });
        Assert.Equal([false, true], seen); // red, then blue
        Assert.Equal(1, player.Seconds, 0.15f);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void ItsSoundIsHeardAndTellsTheTime()
    {
        var (player, _) = Play(new VideoClip(MakeFilm(hasSound: true)));
        // Holds for the whole process, so it is put back in the finally block even when a check
        // fails.
        SoundOutput.HasDevice = true;
        try
        {
            var heard = new float[4410 * 2];
            Await(() =>
            {
                // Nothing else fetches sound here; the test takes it from the mixer as a device
                // would.
                SoundMixer.Mix(heard);
                return heard.Max() > 0.05f;
            });
            Assert.InRange(player.Seconds, 0, 0.5f); // frames pass, but not the film
            player.Volume = 0;
            // The new volume is taken up in a frame, so one has to pass before mixing again.
            Step();
            SoundMixer.Mix(heard);
            Assert.Equal(0, heard.Max());
        }
        finally
        {
            SoundOutput.HasDevice = false;
        }
    }

    [Fact]
    public void BeginsAnewUntilItIsStopped()
    {
        var (player, _) = Play(new VideoClip(MakeFilm(hasSound: false)), loops: true);
        // The film lasts one second, so 2.5 is reached only if it begins again and Seconds counts
        // on across the rounds.
        Await(() => player.Seconds > 2.5f);
        player.Stop();
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void ComesFromTheWeb()
    {
        var film = File.ReadAllBytes(MakeFilm(hasSound: true));
        using var server = new HttpListener();
        server.Prefixes.Add("http://127.0.0.1:28461/");
        server.Start();
        // Runs beside the test without being awaited, and ends once the listener is disposed.
        Serve(server, film).Forget();
        var (_, screen) = Play(new VideoClip("http://127.0.0.1:28461/film.mp4"));
        Await(() => screen.Pixels[3] > 0);
        Assert.True(screen.Pixels[0] > 200 && screen.Pixels[2] < 50); // red
    }

    // What comes from outside mustn't make the decoder open anything else.
    [Theory]
    [InlineData("nowhere.mp4")]
    [InlineData("-version")]
    [InlineData("concat:film.mp4|film.mp4")]
    [InlineData("ftp://127.0.0.1/film.mp4")]
    [InlineData("pipe:0")]
    [InlineData("http://127.0.0.1:28462/list.m3u8")]
    public void WhatIsNoFilmEndsAtOnce(string place)
    {
        // A film that could be played, for the playlist below to point at. If the decoder followed
        // that entry, a picture would appear and the last check would fail.
        var film = MakeFilm(hasSound: false);
        using var server = new HttpListener();
        server.Prefixes.Add("http://127.0.0.1:28462/");
        server.Start();
        Serve(server, Encoding.UTF8.GetBytes($"#EXTM3U\n#EXT-X-TARGETDURATION:1\n#EXTINF:1,\nfile://{film}\n#EXT-X-ENDLIST\n")).Forget();
        var (player, screen) = Play(new VideoClip(place));
        // A clip that can't be played has to stop by itself, without an exception from Play or
        // Step.
        Await(() => !player.IsPlaying);
        Assert.Equal(0, screen.Pixels[3]);
    }

    private static (VideoPlayer, Texture) Play(VideoClip clip, bool loops = false)
    {
        var player = new GameObject("Film").Add<VideoPlayer>();
        var screen = new Texture(32, 24);
        player.IsLooping = loops;
        // Comes after IsLooping, so the player knows from the start whether to begin again.
        player.Play(clip, screen);
        return (player, screen);
    }

    /// <summary>
    /// Gives the same bytes to every request, whatever its path, one after another.
    /// ConfigureAwait(false) keeps it going on other threads, so it doesn't depend on the test
    /// stepping frames.
    /// </summary>
    private static async Task Serve(HttpListener server, byte[] bytes)
    {
        // Goes round again after an answer that broke off, as a decoder may close one connection
        // and ask anew.
        while (server.IsListening)
        {
            try
            {
                using var answer = (await server.GetContextAsync().ConfigureAwait(false)).Response;
                await answer.OutputStream.WriteAsync(bytes).ConfigureAwait(false);
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or IOException)
            {
                // The test is over, or the decoder has enough.
            }
        }
    }

    // Half a second of red, then of blue.
    private static string MakeFilm(bool hasSound)
    {
        Directory.CreateDirectory(AppFolders.Data);
        // The space and the %02d are part of the name: the player must take them literally and not
        // as a pattern for numbered files.
        var file = Path.Combine(AppFolders.Data, "film 1%02d.mp4");
        // One second of a 440 Hz tone as a third input. The filter joins only the two pictures,
        // and ffmpeg adds the sound by itself.
        string[] sound = hasSound ? ["-f", "lavfi", "-i", "sine=440:d=1"] : [];
        // Arguments go over as a list, so the space in the file name needs no quotes. With
        // faststart the index stands at the front of the file, which lets a player begin before it
        // has everything.
        using var process = Process.Start("ffmpeg", [
            "-v", "error", "-f", "lavfi", "-i", "color=red:s=64x48:r=30:d=0.5", "-f", "lavfi", "-i", "color=blue:s=64x48:r=30:d=0.5", .. sound,
            "-filter_complex", "[0][1]concat", "-pix_fmt", "yuv420p", "-movflags", "faststart", "file:" + file]);
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
        return file;
    }
}
