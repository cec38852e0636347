/*
 * Walks through the choice between watching and skipping the film that comes before a game, using
 * the real start screen. Offer lays out a content folder with a small film, saves a character and
 * starts a game, which leaves the question open. A test then clicks, presses a key or calls the
 * end of the film itself, and ExpectGame waits until the playing character exists. Joining and
 * hosting pass their own first clicks to Offer, because what was chosen there must outlast the
 * film.
 */
using System.Diagnostics;
using Brevant;
using Engine.Devices;
using Engine.Films;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

/// <summary>The film before the first game.</summary>
public class IntroTests : ScreenTest
{
    /// <summary>
    /// The film and groups.txt have to be on disk before Assets.Open reads the folder, and the
    /// character has to be saved before ReachStart. Without a play action it clicks "Play alone".
    /// </summary>
    private void Offer(bool isBroken = false, Action? play = null)
    {
        var folder = Path.Combine(AppFolders.Data, "content");
        Directory.CreateDirectory(Path.Combine(folder, "files", "Video"));
        var film = Path.Combine(folder, "files", "Video", "Storyteller.mp4");
        // Thirty seconds of plain red at one frame a second outlast the wait for second 15 and for
        // the skip button. WaitForExit holds the test back until the film is completely written.
        if (isBroken)
            File.WriteAllText(film, "no film");
        else
            Process.Start("ffmpeg", ["-v", "error", "-f", "lavfi", "-i", "color=red:s=32x18:r=1:d=30", "-pix_fmt", "yuv420p", film]).WaitForExit();
        File.WriteAllText(Path.Combine(folder, "groups.txt"), "Video: files/Video");
        Assets.Open(folder, Path.Combine(FindProject(), "content"));
        // The answer is remembered under this key, so one left by an earlier test would keep the
        // question from appearing.
        Preferences.Delete("story teller");
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        (play ?? (() => Click("Play alone")))();
        Step(5);
    }

    private static void ExpectGame() => Await(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world", 0.05);

    [Fact]
    public void WhoDeclinesPlaysAtOnceAndIsNotAskedAgain()
    {
        Offer();
        Assert.False(GameInstance.PlayingCharacterEntity.Exists());
        Click("Skip");
        ExpectGame();
        Assert.True(Preferences.Has("story teller"));
    }

    [Fact]
    public void ItCanBeSkippedAfterTwentySeconds()
    {
        Offer();
        Click("Watch");
        var film = First<VideoPlayer>();
        Await(() => film.Seconds > 15, "nothing is shown", 0.05);
        // The film is red all over, so a high first value means that one of its frames has reached
        // the texture.
        Assert.True(First<RawImage>(image => image.GameObject.Name == "Film").Texture!.Pixels[0] > 200);
        var skip = First<VideoCutsceneManager>().buttonSkip!;
        Await(() => skip.GameObject.ActiveSelf, "it can't be skipped", 0.05);
        Click(skip);
        Assert.False(film.IsPlaying);
        ExpectGame();
    }

    [Fact]
    public void AKeyEndsItAtOnce()
    {
        Offer();
        Click("Watch");
        var film = First<VideoPlayer>();
        Await(() => film.IsPlaying, "nothing is shown", 0.05);
        Step();
        Press(Key.Space);
        Assert.False(film.IsPlaying);
        ExpectGame();
    }

    [Fact]
    public void WhoJoinsReachesTheHostThatHeNamedBeforeTheFilm()
    {
        Offer(play: () =>
        {
            Click("Join a game");
            var fields = Scenes.FindAll<InputField>();
            (fields[0].Text, fields[1].Text) = ("127.0.0.1", "7001");
            Click("Join");
        });
        Click("Watch");
        Press(Key.Escape); // leads nowhere meanwhile
        var intro = First<VideoCutsceneManager>();
        // Ends the film by its callback instead of waiting for it. The port typed before must
        // still be the one in use.
        intro.OnVideoEnd(intro.videoPlayer);
        Assert.Equal((true, 7001), (Manager.IsClient, Manager.networkPort));
    }

    [Fact]
    public void FriendsFindWhoeverHostsWhileHeIsStillAsked()
    {
        Offer(play: () =>
        {
            GameInstance.Singleton.NetworkSetting.networkPort = FreePorts.Take(); // somebody may play beside the tests
            Click("Host a game");
        });
        Assert.True(Manager.CacheDiscovery.IsOnTheWay);
        Assert.Contains("\"characterName\":\"Ada\"", Manager.CacheDiscovery.data);
        UISceneGlobal.Singleton!.ShowMessageDialog("", "Something else comes in between");
        Press(Key.Enter);
        // With the question gone nobody is hosting, so friends must no longer find the game until
        // "Host a game" is clicked again.
        Assert.False(Manager.CacheDiscovery.IsOnTheWay);
        Click("Host a game");
        Step(5);
        Click("Skip");
        ExpectGame();
        Assert.False(Manager.CacheDiscovery.IsOnTheWay);
        StepUntil(() => UIChatHistory.ChatMessages.Any(line => line.message == Manager.WhereFriendsJoin), "he isn't told where friends join");
    }

    [Fact]
    public void WhoCannotAnswerFindsTheMenuAgainAndIsAskedNextTime()
    {
        Offer();
        UISceneGlobal.Singleton!.ShowMessageDialog("", "Something else comes in between");
        Press(Key.Enter);
        // Both must be false: the question is closed, and nobody has slipped into the world
        // without an answer.
        Assert.False(First<VideoCutsceneManager>().IsOpen || GameInstance.PlayingCharacterEntity.Exists());
        Click("Play alone");
        Step(5);
        Click("Skip");
        ExpectGame();
    }

    [Fact]
    public void ABrokenFilmKeepsNobodyWaiting()
    {
        Offer(isBroken: true);
        Click("Watch");
        ExpectGame();
    }
}
