using Engine.Net;

namespace Torvane;

public static partial class GameNetworkingReponseUtils
{
    /// <summary>Shows why a request has failed; false if it hasn't.</summary>
    public static bool ShowUnhandledResponseMessageDialog(ResponseCode responseCode, UITextKeys message)
    {
        switch (responseCode)
        {
            case ResponseCode.Timeout:
                ClientGenericActions.RequestFailed(UITextKeys.UI_ERROR_REQUEST_TIMEOUT);
                return true;
            case ResponseCode.Error:
                ClientGenericActions.RequestFailed(message);
                return true;
            case ResponseCode.Unimplemented:
                ClientGenericActions.RequestFailed(UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE);
                return true;
            case ResponseCode.Disconnected:
                return true;
            default:
                return false;
        }
    }

    /// <summary>The group that hears what somebody says to his party or guild.</summary>
    public static ChatMessage FillChannelId(ChatMessage message)
    {
        if (string.IsNullOrEmpty(message.senderName)
            || GameInstance.ServerUserHandlers?.TryGetPlayerCharacterByName(message.senderName, out var sender) != true)
            return message;
        return FillChannelId(message, sender!);
    }

    /// <summary>For a sender who is known; others may have the same name.</summary>
    public static ChatMessage FillChannelId(ChatMessage message, IPlayerCharacterData sender)
    {
        if (message.channel is ChatChannel.Party or ChatChannel.Guild)
            message.channelId = message.channel == ChatChannel.Party ? sender.PartyId : sender.GuildId;
        return message;
    }
}
