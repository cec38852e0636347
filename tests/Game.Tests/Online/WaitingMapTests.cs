/*
 * Checks that a map server started without work is given out on request. Until then the central
 * server doesn't list it under the map's name; FindMapServer allocates it, and afterwards players
 * can enter.
 */
using Torvane.MMO;

namespace Online;

public sealed class WaitingMapTests() : MapServerTest(isWaiting: true)
{
    private RequestSpawnMapMessage Work(string channel) => new() { channelId = channel, mapName = BaseGameNetworkManager.CurrentMapInfo!.Id, instanceId = "" };

    [Fact]
    public void AMapThatWaitsForWorkServesWhoeverNeedsIt()
    {
        var needed = 0;
        Map.Allocated += () => needed++;
        // The server takes work for this channel only. The request for "other" comes first, while
        // the server is still free, so its refusal is due to the channel.
        Map.spawningChannelIds = ["default"];
        Assert.False(Central.ClusterServer.TryGetMapServer("default", BaseGameNetworkManager.CurrentMapInfo!.Id, out _));
        Assert.Equal(UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY, Run(Central.ClusterServer.FindMapServer(Work("other"))).message);
        var found = Run(Central.ClusterServer.FindMapServer(Work("default")));
        // Allocated has fired once, so the refused request didn't use the server up.
        Assert.Equal((UITextKeys.NONE, CentralServerPeerType.MapServer, 1), (found.message, found.peerInfo.peerType, needed));
        Assert.True(Central.ClusterServer.TryGetMapServer("default", BaseGameNetworkManager.CurrentMapInfo!.Id, out _));
        Assert.Equal("Ada", Enter("Ada").Character!.CharacterName);
    }
}
