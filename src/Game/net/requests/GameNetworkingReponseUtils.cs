namespace Torvane;

public static partial class GameNetworkingReponseUtils
{
    /// <summary>The group that hears what somebody says to his party or guild.</summary>
    public static ChatMessage FillChannelId(ChatMessage message)
    {
        if (message.channel is not (ChatChannel.Party or ChatChannel.Guild) || string.IsNullOrEmpty(message.senderName))
            return message;
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacterByName(message.senderName, out var sender) == true)
            message.channelId = message.channel == ChatChannel.Party ? sender.PartyId : sender.GuildId;
        return message;
    }
}
