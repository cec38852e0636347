/*
 * Checks playback over time, stereo placement, group volumes and the reading of scores. Tests
 * advance time with Step, while sound is made on request: Listen has SoundMixer fill a buffer and
 * returns the peak of each side. After changing a source that already plays, a test steps once,
 * discards one block and judges the next.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Sounds;

public sealed class SoundTests : EngineTest
{
    private static Sound Beep(float length = 0.2f) =>
        new() { Name = "beep", layers = [new SoundLayer { pitch = 500, hold = length, attack = 0.001f, fade = 0.001f }] };

    [Fact]
    public void Without_a_device_sounds_only_take_their_time()
    {
        var source = new GameObject("Bell").Add<SoundSource>();
        source.Clip = Beep();
        source.Play();
        // The beep lasts about 0.2 s. These steps use up 0.1 s, the 1 s spent paused must not
        // count, and the 0.2 s after Resume carry it past its end.
        Step(2, 0.05);
        Assert.True(source.IsPlaying);
        source.Pause();
        Step(20, 0.05);
        source.Resume();
        Assert.True(source.IsPlaying);
        Step(4, 0.05);
        Assert.False(source.IsPlaying);

        source.Loops = true;
        source.Play();
        // 1.5 s is several lengths of the clip, so only a loop can still be playing.
        Step(30, 0.05);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void A_sound_comes_from_where_its_object_is()
    {
        new GameObject("Ear").Add<Camera>();
        var source = new GameObject("Bell").Add<SoundSource>();
        source.Clip = Beep(3);
        source.Clip.Render();
        source.Transform.Position = new Vector3(6, 0, 0);
        source.Play();
        var (left, right) = Listen();
        Assert.True(right > left * 1.5f, $"{left} {right}");

        source.Transform.Position = new Vector3(0, 0, 300);
        Step();
        // The result is dropped because this block may still hold sound from before the move; the
        // next one must be exactly silent.
        Listen();
        Assert.Equal((0, 0), Listen());

        (source.Spatial, source.Volume) = (0, 0.2f); // loud sounds are flattened
        source.Group = "SFX";
        SoundOutput.SetVolume("SFX", 0.5f);
        Step();
        Listen();
        var half = Listen().Left;
        SoundOutput.SetVolume("SFX", 1);
        Step();
        Listen();
        Assert.Equal(2, Listen().Left / half, 0.25f);
    }

    [Fact]
    public void All_fires_of_a_map_leave_room_for_a_blow()
    {
        new GameObject("Ear").Add<Camera>();
        var crackle = Beep();
        for (var i = 0; i < 120; i++)
        {
            var fire = new GameObject("Fire").Add<SoundSource>();
            (fire.Clip, fire.Loops) = (crackle, true);
            // From x = 100 to 219 each fire is out of earshot, yet it has to count as playing.
            fire.Transform.Position = new Vector3(100 + i, 0, 0);
            fire.Play();
            Assert.True(fire.IsPlaying);
        }
        Assert.Equal((0, 0), Listen());
        var blow = Beep();
        blow.Render();
        SoundOutput.Play(blow);
        Assert.True(Listen().Left > 0.1f);
    }

    [Fact]
    public void Notes_are_read_in_steps()
    {
        // "-" lengthens a4 to two steps, "." is a rest at step 2, "+" starts two notes together at
        // step 3, and "|" takes no time, so b4 starts at 4.
        var notes = Score.Read("a4 - . c5+e5 | b4").ToList();
        Assert.Equal([0, 3, 3, 4], notes.Select(note => note.Start));
        Assert.Equal([2, 1, 1, 1], notes.Select(note => note.Steps));
        Assert.Equal(440, notes[0].Pitch, 0.1f);
        Assert.Equal(523.25f, notes[1].Pitch, 0.1f);
    }

    private static (float Left, float Right) Listen()
    {
        // Left and right samples alternate, which gives 2205 for each side.
        var pairs = new float[4410];
        SoundMixer.Mix(pairs);
        return (Loudness(0), Loudness(1));

        float Loudness(int side) => pairs.Where((_, i) => i % 2 == side).Max(MathF.Abs);
    }
}
