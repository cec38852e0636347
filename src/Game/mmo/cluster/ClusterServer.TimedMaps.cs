using Engine.Net;

namespace Torvane.MMO;

// An event is announced and held by its map, so that runs whether anybody is there or not.
public partial class ClusterServer
{
    /// <summary>In seconds. A map that dies is back at once; this is for those whose machine has gone as well.</summary>
    internal double timedMapsInterval = 10;

    private const double PauseAfterFailure = 60;
    private const double SameNewsFor = 60;

    // By the event's map. Another channel may be some words behind.
    private readonly Dictionary<(string Map, string Text), (string Channel, double Time)> announced = [];

    private Task starts = Task.CompletedTask;
    private double nextStarts;

    private bool CanStartMaps => appServers.Values.Any(server => server.peerType == CentralServerPeerType.MapSpawnServer);

    /// <summary>In each frame.</summary>
    public void KeepTimedMaps()
    {
        if (!starts.IsCompleted || Time.RealNow < nextStarts)
            return;
        nextStarts = Time.RealNow + timedMapsInterval;
        starts = StartTimedMaps();
        starts.Forget(); // not without a word if it fails
    }

    // One after the other: players want to go to maps meanwhile.
    private async Task StartTimedMaps()
    {
        foreach (var map in GameInstance.MapInfos.Values.Where(map => map is ITimedMap && map.IsSceneSet()).ToArray())
        {
            foreach (var channel in _centralNetworkManager.Channels.Keys)
            {
                if (!IsRunning || !CanStartMaps || TryGetMapServer(channel, map.Id, out _))
                    continue;
                var found = await FindMapServer(new() { channelId = channel, mapName = map.Id, instanceId = "" });
                if (found.message != UITextKeys.NONE)
                    nextStarts = Time.RealNow + PauseAfterFailure;
            }
        }
    }

    /// <summary>Each channel holds the same events at the same time, and everybody hears of all. Once is enough.</summary>
    private bool IsToldByAnotherChannel(long teller, ChatMessage news)
    {
        if (!news.sendByServer || news.channel != ChatChannel.System || !appServers.TryGetValue(teller, out var server)
            || GameInstance.MapInfos.GetValueOrDefault(server.refId) is not ITimedMap)
            return false;
        foreach (var (old, (_, time)) in announced)
        {
            if (Time.RealNow - time > SameNewsFor)
                announced.Remove(old);
        }
        var what = (server.refId, news.message);
        if (announced.TryGetValue(what, out var first) && first.Channel != server.channelId)
            return true;
        announced[what] = (server.channelId, Time.RealNow);
        return false;
    }
}
