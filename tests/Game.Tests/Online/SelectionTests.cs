/*
 * Checks how the central server finds a map for a chosen character, and how it deals with map
 * servers that sign on, report their players, fall silent or go. The tests play the clients
 * through CentralNetworkManager and the servers through TestServer. What is sent takes effect only
 * later, so Await holds a test until the effect shows and otherwise fails with the given text. The
 * id user0 is taken to be that of ada, who signs in first.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

public sealed class SelectionTests : CentralTest
{
    /// <summary>
    /// The machine's maps are put in here as they are started. xUnit makes a new instance for each
    /// test, so the list begins empty.
    /// </summary>
    private readonly List<TestServer> maps = [];

    /// <summary>
    /// The channel asked for is "1", while the servers here stand in "default". The tests expect a
    /// map to be found all the same.
    /// </summary>
    private static (ResponseCode Code, ResponseSelectCharacterMessage Response) Select(CentralNetworkManager player, string id, string channel = "1") =>
        Ask<ResponseSelectCharacterMessage>(callback => player.RequestSelectCharacter(channel, id, callback));

    private string MakeCharacter(CentralNetworkManager player, string name)
    {
        Assert.Equal(UITextKeys.NONE, Create(player, name));
        // Creating gives back only a message, so the id is looked up in the store by name. Single
        // demands that the name is used once in a test.
        return Database.Characters.Values.Single(character => character.CharacterName == name).Id;
    }

    private TestServer StartMachine()
    {
        var machine = TestServer.StartMachine(Central, maps);
        Await(() => machine.Answer == UITextKeys.NONE, "the machine isn't accepted");
        return machine;
    }

    [Fact]
    public void AMapIsStartedOnceForAllWhoWantToGoThere()
    {
        var (ada, bob) = (SignIn("ada"), SignIn("bob"));
        var (hunter, other) = (MakeCharacter(ada, "Ada"), MakeCharacter(bob, "Bob"));
        // With neither a map nor a machine to start one, the choice is refused. The same choice
        // succeeds below once a machine is there.
        Assert.Equal(UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY, Select(ada, hunter).Response.message);
        StartMachine();
        ResponseSelectCharacterMessage? first = null;
        // This request is sent without waiting for its answer, so that bob's is made while the
        // first may still be waiting for the map. Both have to be sent to port 8000, and only one
        // map may have been started.
        ada.RequestSelectCharacter("1", hunter, (_, _, response) => first = response);
        var second = Select(bob, other);
        Await(() => first is not null, "the first got no answer");
        Assert.Equal((ResponseCode.Success, Map.SceneName, 8000, 8000),
            (second.Code, second.Response.sceneName, second.Response.networkPort, first!.networkPort));
        Assert.Equal((1, "default"), (maps.Count, maps[0].ChannelId));
        // The character exists but is bob's, and for ada it counts as not found.
        Assert.Equal(UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND, Select(ada, other).Response.message);
    }

    [Fact]
    public void AMapThatBeginsBeforeTheCentralServerIsFoundThere()
    {
        // The map asks before anybody has signed in, and its answer is looked at only afterwards.
        // It has to go on asking until the central server takes it.
        var meadow = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Meadow");
        var ada = SignIn("ada");
        var hunter = MakeCharacter(ada, "Ada");
        Await(() => meadow.Answer == UITextKeys.NONE, "the map has given up");
        Assert.Equal(ResponseCode.Success, Select(ada, hunter).Code);
    }

    [Fact]
    public void ACharacterLeavesItsOldMapFirst()
    {
        var ada = SignIn("ada");
        var hunter = MakeCharacter(ada, "Ada");
        StartMachine();
        Select(ada, hunter);
        var asked = new List<string>();
        // This plays the old map's part. The new place is saved before the map reports the player
        // gone and answers, since the central server must read the place only after that, or it
        // would send him back to the old map.
        maps[0].Link.RegisterRequest<RequestForceDespawnCharacterMessage, EmptyMessage>(
            MMORequestTypes.RequestForceDespawnCharacter, async (_, request, answer) =>
        {
            asked.Add(request.characterId);
            // Its last save tells where it has got to.
            Database.Characters[hunter].CurrentMapName = "Highlands";
            maps[0].Tell(UpdateUserCharacterMessage.UpdateType.Remove, "user0", hunter);
            answer(ResponseCode.Success, default);
            await Wait.Frame;
        });
        // The central server has to know that the player is on a map before he chooses, or it
        // would have no reason to ask that map to let him go.
        maps[0].Tell(UpdateUserCharacterMessage.UpdateType.Add, "user0", hunter);
        Await(() => Central.MapContainsUser("user0"), "nobody heard of it");
        GameInstance.MapInfos.Add("Highlands", new MapInfo { Id = "Highlands", sceneName = "HighlandsScene" });
        // The scene must be that of the place saved during the request, not of the one the
        // character had when it was chosen.
        Assert.Equal("HighlandsScene", Select(ada, hunter).Response.sceneName);
        Assert.Equal([hunter], asked);
        Assert.False(Central.MapContainsUser("user0"));
    }

    [Fact]
    public void TheNewestSignInChoosesAsSoonAsTheOneBeforeIsThrough()
    {
        var older = SignIn("ada");
        var hunter = MakeCharacter(older, "Ada");
        var meadow = Start("Meadow");
        // While isSaved is false the map holds back its answer, which keeps the older device's
        // choice unfinished for as long as the test needs.
        var (asked, isSaved) = (0, false);
        meadow.Link.RegisterRequest<RequestForceDespawnCharacterMessage, EmptyMessage>(MMORequestTypes.RequestForceDespawnCharacter, async (_, _, answer) =>
        {
            asked++;
            await Wait.Until(() => isSaved);
            meadow.Tell(UpdateUserCharacterMessage.UpdateType.Remove, "user0", hunter);
            answer(ResponseCode.Success, default);
        });
        meadow.Tell(UpdateUserCharacterMessage.UpdateType.Add, "user0", hunter);
        Await(() => Central.MapContainsUser("user0"), "nobody heard of it");
        older.RequestSelectCharacter("1", hunter, null);
        // The second device may sign in only once the map has been asked, or the older choice
        // would not be under way yet.
        Await(() => asked == 1, "the map isn't asked");
        var newer = Connect();
        Login(newer, "ada", "secret");
        var answers = new List<UITextKeys>();
        // The first click waits for the older choice to end, and the second is refused at once. So
        // the refusal comes first in the list, although it belongs to the later click.
        for (var i = 0; i < 2; i++)
            newer.RequestSelectCharacter("1", hunter, (_, _, response) => answers.Add(response.message));
        Await(() => answers.Count == 1, "nobody minds a second click");
        isSaved = true;
        Await(() => answers.Count == 2, "the newer one isn't let in");
        Assert.Equal([UITextKeys.UI_ERROR_ALREADY_SELECT_CHARACTER, UITextKeys.NONE], answers);
        // The newer choice needs no question of its own, as the player had already left the map
        // through the older one.
        Assert.Equal(1, asked);
    }

    [Fact]
    public void AMapServerSpeaksForItsOwnPlayersAndForAsLongAsItIsThere()
    {
        SignIn("ada");
        var (meadow, highlands) = (Start("Meadow"), Start("Highlands"));
        meadow.Tell(UpdateUserCharacterMessage.UpdateType.Add, "user0", "c");
        Await(() => Central.MapContainsUser("user0"), "nobody heard of it");
        // The player is on the other server, so this removal must have no effect. The message
        // about user1 follows it on the same link, and once that one is seen the removal has been
        // dealt with too.
        highlands.Tell(UpdateUserCharacterMessage.UpdateType.Remove, "user0", "c");
        highlands.Tell(UpdateUserCharacterMessage.UpdateType.Add, "user1", "d");
        Await(() => Central.MapContainsUser("user1"), "nobody heard of it");
        Assert.True(Central.MapContainsUser("user0"));
        // The channel's number adds up the players of both maps, one on each.
        Assert.Equal(2, Assert.Single(Ask<ResponseChannelsMessage>(SignIn("bob").RequestChannels).Response.channels).connections);
        // No removal is sent for user0 here: the end of the server alone must make the central
        // server forget its players.
        meadow.GameObject.Destroy();
        Await(() => !Central.MapContainsUser("user0"), "it is still thought to be there");
    }

    [Fact]
    public void ASecondServerOfAMapIsRefused()
    {
        SignIn("ada");
        Start("Meadow");
        // It has a port of its own, so only the map and channel clash with the first server. Await
        // takes any answer, as a refusal is expected.
        var second = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Meadow", 8001);
        Await(() => second.Answer is not null, "no answer came");
        Assert.Equal(UITextKeys.UI_ERROR_MAP_EXISTED, second.Answer);
    }

    [Fact]
    public void AServerThatDiedIsReplacedAtItsPort()
    {
        SignIn("ada");
        var first = Start("Meadow");
        first.Tell(UpdateUserCharacterMessage.UpdateType.Add, "user0", "a");
        Await(() => Central.MapContainsUser("user0"), "it isn't known to be there");
        // The first server sends no farewell, so the central server can learn of its death only
        // from the one that takes its place.
        first.IsEnabled = false; // hears and says nothing
        var second = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Meadow");
        Await(() => second.Answer is not null, "no answer came");
        Assert.Equal(UITextKeys.NONE, second.Answer);
        // The players of the dead server have to go with it, or they would still count as being on
        // a map.
        Await(() => !Central.MapContainsUser("user0"), "it is still thought to be there");
    }

    [Fact]
    public void WhoDoesNotKnowTheSecretIsNotHeard()
    {
        Central.clusterSecret = "something";
        SignIn("ada");
        var server = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Meadow");
        // There is no event to wait for when silence is expected, so fifty steps with a short
        // pause are made before the answer is checked.
        for (var i = 0; i < 50; i++, Thread.Sleep(1))
            Step();
        Assert.Null(server.Answer);
        // The same server gets in once its secret fits, without being started again, which shows
        // that the secret alone kept it out.
        server.Link.Secret = "something";
        Await(() => server.Answer == UITextKeys.NONE, "it isn't accepted");
    }

    /// <summary>
    /// For tests that need a server already accepted. Those that expect a refusal or silence call
    /// TestServer.Start themselves, as this would wait in vain.
    /// </summary>
    private TestServer Start(string map)
    {
        var server = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", map);
        Await(() => server.Answer == UITextKeys.NONE, "the server isn't accepted");
        return server;
    }
}
