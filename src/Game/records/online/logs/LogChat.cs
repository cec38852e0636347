/*
 * Records one chat message with its sender, receiver, guild and channel. Channel and ChannelId are
 * separate numbers, and SendByServer marks messages that the server sent.
 */
namespace Torvane;

public partial class LogChat : LogBase
{
    public string? CharId;
    public string? CharName;
    public LogKind LogKind;
    public int Channel;
    public string? Message;
    public string? SenderUserId;
    public string? SenderId;
    public string? SenderName;
    public string? ReceiverUserId;
    public string? ReceiverId;
    public string? ReceiverName;
    public int GuildId;
    public string? GuildName;
    public int ChannelId;
    public bool SendByServer;
}
