/*
 * Checks that the central server has the map of a timed event started on each channel, passes its
 * announcements on once, and replaces it when it is lost. A TestServer machine starts the maps and
 * adds them to the shared list, whose order the later steps rely on.
 */
using Torvane.MMO;

namespace Online;

public sealed class TimedMapTests : CentralTest
{
    private readonly List<TestServer> maps = [];

    [Fact]
    public void TheMapOfAnEventRunsOnEachChannelAndComesBack()
    {
        GameInstance.MapInfos.Add("Arena", new RaidDungeonMapInfo { Id = "Arena", sceneName = "ArenaScene" });
        Central.channels = [new() { id = "north" }, new() { id = "south" }];
        // A short interval, set before the server starts, keeps the waiting below brief.
        Central.ClusterServer.timedMapsInterval = 0.1;
        Assert.True(Central.StartServer());
        TestServer.StartMachine(Central, maps);
        Await(() => maps.Count == 2 && maps.TrueForAll(map => map.Answer == UITextKeys.NONE), "nobody starts it");
        Assert.Equal([("north", "Arena"), ("south", "Arena")], maps.Select(map => (map.ChannelId, map.RefId)));

        // All hear of all events, but only once.
        var heard = new List<string>();
        var meadow = TestServer.Start(Central, CentralServerPeerType.MapServer, "north", "Meadow", 7000);
        meadow.Link.RegisterMessage<ChatMessage>(MMOMessageTypes.Chat, (_, message) => heard.Add(message.message));
        Await(() => meadow.Answer == UITextKeys.NONE, "the meadow isn't accepted");
        foreach (var text in new[] { "In an hour", "Soon" })
        {
            // Both maps send the same text, as each runs the same event, and the meadow should get
            // one copy of the two.
            maps.ForEach(map => map.Link.Send(MMOMessageTypes.Chat, new ChatMessage { channel = ChatChannel.System, message = text, sendByServer = true }));
            Await(() => heard.Contains(text), "nobody hears of it");
        }
        // Await stops at the first copy, so these steps give a second one time to turn up before
        // the list is compared.
        Step(50, 0.01);
        Assert.Equal(["In an hour", "Soon"], heard);

        // This is the map of "north", as checked above. It stays in the list after its end, so a
        // count of three means that a new one was started.
        maps[0].GameObject.Destroy();
        Await(() => maps.Count == 3, "it doesn't come back");
        Assert.Equal("north", maps[2].ChannelId);
    }
}
