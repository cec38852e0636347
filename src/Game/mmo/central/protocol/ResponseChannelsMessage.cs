namespace Torvane.MMO;

public partial class ResponseChannelsMessage : ResponseMessage
{
    public List<ChannelEntry> channels = [];
}
