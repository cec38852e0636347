/*
 * Keeps the table of channels that players choose from and answers requests for the list. The
 * table is built from the configured list on first use and then kept, so the list must be complete
 * by then. Selecting a character turns the client's channel id into a known one through
 * FindChannel.
 */
using Engine.Net;

namespace Torvane.MMO;

public partial class CentralNetworkManager
{
    public const string DEFAULT_CHANNEL_ID = "default";

    public int defaultChannelMaxConnections = 500;
    public List<ChannelData> channels = [];

    private Dictionary<string, ChannelData>? _channels;

    /// <summary>By id, and never none. What is configured later isn't seen.</summary>
    public Dictionary<string, ChannelData> Channels => _channels ??= MakeChannels();

    /// <summary>Clients that have never seen a list begin with a channel of their own invention.</summary>
    public string FindChannel(string id) => Channels.ContainsKey(id) ? id : Channels.Keys.First();

    protected Task HandleRequestChannels(RequestContext context, EmptyMessage request, RequestAnswer<ResponseChannelsMessage> answer)
    {
        answer(ResponseCode.Success, new() { channels = ClusterServer.GetChannels() });
        return Task.CompletedTask;
    }

    private Dictionary<string, ChannelData> MakeChannels()
    {
        var table = new Dictionary<string, ChannelData>();
        foreach (var channel in channels)
        {
            // Of two channels with the same id the first one stays.
            if (string.IsNullOrEmpty(channel.id))
                Log.Warning("Cannot add channel with empty ID.");
            else if (!table.TryAdd(channel.id, channel))
                Log.Warning($"Already has a channel with ID: {channel.id}, it won't being added again.");
        }
        // FindChannel falls back on the first key, which would throw if the table were empty.
        if (table.Count == 0)
            table.Add(DEFAULT_CHANNEL_ID, new ChannelData { id = DEFAULT_CHANNEL_ID, title = "Default", maxConnections = defaultChannelMaxConnections });
        return table;
    }
}
