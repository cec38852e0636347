/*
 * Tests the toolkit's AudioManager and the Playlist that plays through it. xUnit makes a new
 * instance for each test, so the constructor sets up a manager with two pieces of music and one
 * effect each time. Time passes only by Step, and results are read from the manager, its music
 * source, SoundOutput and the stored Preferences. Playlists report through two callbacks, one for
 * each item that is over and one for each end of the list.
 */
using System.Text;
using Engine.Sounds;
using Engine.Storage;
using QEL;

namespace Presentation;

/// <summary>The toolkit's music and effects. Without a device sounds only take their time.</summary>
public sealed class ToolkitAudioTests : EngineTest
{
    private readonly QEL.AudioManager manager;

    public ToolkitAudioTests()
    {
        var item = new GameObject("Audio");
        // Kept inactive until mixer and clips are assigned, so that the manager doesn't start
        // without them. The step afterwards lets it begin.
        item.SetActive(false);
        manager = item.Add<QEL.AudioManager>();
        manager.masterMixer = new SoundGroups { groups = ["Toolkit BGM", "Ambience", "SFX"] };
        manager.bgmClips = [Beep(1), Beep(1)];
        manager.sfxClips = [Beep(1)];
        item.SetActive(true);
        Step();
    }

    /// <summary>
    /// Looks the source up anew at each use. Single throws if there is no child of that name or
    /// more than one.
    /// </summary>
    private SoundSource Music => manager.GameObject.Transform.Children.Single(child => child.GameObject.Name == "BgmSource").GameObject.Get<SoundSource>()!;

    [Fact]
    public void LevelsAreKeptWithinBoundsAndRememberedWhileTheyAreHeard()
    {
        Assert.Equal((-5, 0, 1, 1), (manager.BgmVolume, manager.SfxVolume, Preferences.GetInt("bgm_on"), Preferences.GetInt("sfx_on")));
        manager.BgmVolume = 35;
        // A level is kept between -80 and 20, so 35 becomes 20, and that is what is stored.
        Assert.Equal((20, 20, 10), (manager.BgmVolume, Preferences.GetInt("VolumeBGM"), SoundOutput.GetVolume("Toolkit BGM")));
        manager.IsBgmOn = false;
        manager.BgmVolume = -100;
        // While music is off a new level is taken, and bounded to -80, but not stored: the
        // preference still says 20. The groups stay silent until music is on again.
        Assert.Equal((-80, 20, 0), (manager.BgmVolume, Preferences.GetInt("VolumeBGM"), SoundOutput.GetVolume("Ambience")));
        manager.BgmVolume = -10;
        manager.IsBgmOn = true;
        Assert.Equal(0.1f, SoundOutput.GetVolume("Ambience"), 0.001f);
        Assert.True(manager.IsBgmPlaying);
    }

    [Fact]
    public void QuickChangesOfMusicLeaveItAsLoudAsItWas()
    {
        // Music fades in over half a second, so after four steps it must still be quiet.
        manager.PlayBgm(0, 0.5f, true);
        Step(4);
        Assert.InRange(Music.Volume, 0.1f, 0.3f);
        manager.StopBgm(0.5f);
        Step(2);
        // Begins while the other piece is still fading out. The new fade must rise to full volume,
        // not to the lowered one that it finds.
        manager.PlayBgm(1, 0.5f, true);
        Step(20);
        Assert.True(manager.IsBgmPlaying);
        Assert.Equal(1, Music.Volume);
    }

    [Fact]
    public void AFourthEffectCutsOffTheFirst()
    {
        var sources = Enumerable.Range(0, 4).Select(_ => manager.PlaySfx(0, false)).ToArray();
        // Effects take turns on three sources, so the fourth call gets the first source back. Clip
        // 1 doesn't exist, as there is a single effect, and gives null.
        Assert.Equal(3, sources.Distinct().Count());
        Assert.Same(sources[0], sources[3]);
        Assert.Null(manager.PlaySfx(1, false));
    }

    [Theory]
    [InlineData(false, 1, 1)]
    [InlineData(true, 2, 3)]
    public void APlaylistGoesOnByItselfToItsEnd(bool isLoop, int rounds, int played)
    {
        int items = 0, ends = 0;
        var list = new Playlist([Item(1, "Anvil"), Item(2, "Coins")], () => items++, () => ends++);
        list.Play(PlayMode.Normal, isLoop, 0);
        // Going back from the first leads to the last, so Coins plays at once. Without a loop it
        // ends there: one item, one end, index 1. With a loop Coins, Anvil and Coins again make
        // three items and two ends, and the index returns to 0.
        list.Previous();
        Assert.Equal((3L, 1), (list.PlaylistDuration, list.CurrentIndex));
        // The limit of 900 steps lets a list that never ends fail instead of hanging.
        for (var i = 0; i < 900 && ends < rounds; i++)
            Step();
        // The first was never finished, so it led nowhere.
        Assert.Equal((played, rounds, isLoop ? 0 : 1), (items, ends, list.CurrentIndex));
        Step(3);
        Assert.Equal(isLoop, manager.IsBgmPlaying);
    }

    [Fact]
    public void APlaylistPassesWhatIsMissing()
    {
        int items = 0, ends = 0;
        new Playlist([Item(1, "Nothing"), Item(2, "Coins"), Item(3, "Nothing")], () => items++, () => ends++).Play(PlayMode.Normal, true, 0);
        for (var i = 0; i < 900 && ends < 2; i++)
            Step();
        // Missing items are reported like finished ones: three items in two rounds make six calls.
        Assert.Equal((6, 2), (items, ends));
    }

    [Fact]
    public void APlaylistOfWhatIsMissingEnds()
    {
        int items = 0, ends = 0;
        new Playlist([Item(1, "Nothing"), Item(2, "Nothing")], () => items++, () => ends++).Play(PlayMode.Normal, true, 0);
        Step(60);
        // Even a looping list stops after one round if nothing in it could be played, otherwise it
        // would go round for ever.
        Assert.Equal((2, 1), (items, ends));
    }

    [Fact]
    public void AShuffledListFindsItsOrderAgain()
    {
        var items = Enumerable.Range(0, 9).Select(id => Item(id, "Click")).ToList();
        var list = new Playlist([.. items], null, null);
        list.PlayAt(PlayMode.Normal, false, 4, 0);
        // Shuffling mustn't interrupt what plays, so the item stays the same. Unshuffling must
        // then find its old index, 4, as well as the order.
        list.Shuffle(false);
        Assert.Same(items[4], list.PlayingAudio);
        list.Unshuffle();
        Assert.Equal(items, list.queue);
        Assert.Equal(4, list.CurrentIndex);
    }

    [Theory]
    [InlineData("RIFF", true)]
    [InlineData("JUNK", false)]
    public void MusicComesFromAFile(string start, bool isMusic)
    {
        Directory.CreateDirectory(AppFolders.Data);
        var file = AppFolders.DataFile("song.wav");
        using (var writer = new BinaryWriter(File.Create(file), Encoding.ASCII))
        {
            writer.Write(Encoding.ASCII.GetBytes($"{start}\0\0\0\0WAVEfmt "));
            writer.Write(16);
            // The format block of a WAV file, written as 16-bit values: 1 is plain PCM, then the
            // channels. The rate of 22050 takes two of them, low half first. The last two are 4
            // bytes for a sample of both channels, and 16 bits.
            foreach (var value in (short[])[1, 2, 22050, 0, 0, 0, 4, 16]) // two channels of 16 bits
                writer.Write(value);
            writer.Write("data"u8);
            // At 4 bytes a sample, 22050 of them last one second, which is the length expected
            // below.
            writer.Write(22050 * 4);
            writer.Write(new byte[22050 * 4]);
        }
        manager.PlayBgmFilePath(file, 0, false);
        // Loading goes on after the call has returned, for a broken file too, so the result can be
        // read only once IsLoading is false.
        Await(() => !manager.IsLoading, "it loads for ever", 0.001);
        Assert.Equal((false, isMusic), (manager.IsLoading, manager.IsBgmPlaying));
        Assert.Equal(isMusic ? 1 : 0, Music.Clip?.Length ?? 0);
    }

    /// <summary>
    /// The duration equals the id, so items 1 and 2 add up to a playlist of 3.
    /// </summary>
    private static AudioData Item(int id, string file) => new() { id = id, duration = id, tag = "Sounds", filename = file };

    private static Sound Beep(float length) => new() { layers = [new SoundLayer { pitch = 500, hold = length }] };
}
