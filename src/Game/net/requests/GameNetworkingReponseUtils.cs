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
                ShowError(UITextKeys.UI_ERROR_REQUEST_TIMEOUT);
                return true;
            case ResponseCode.Error:
                ShowError(message);
                return true;
            case ResponseCode.Unimplemented:
                ShowError(UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The group that hears what somebody says to his party or guild.</summary>
    public static ChatMessage FillChannelId(ChatMessage message)
    {
        if (message.channel is not (ChatChannel.Party or ChatChannel.Guild) || string.IsNullOrEmpty(message.senderName))
            return message;
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacterByName(message.senderName, out var sender) == true)
            message.channelId = message.channel == ChatChannel.Party ? sender.PartyId : sender.GuildId;
        return message;
    }

    private static void ShowError(UITextKeys message) =>
        UISceneGlobal.Singleton?.ShowMessageDialog(
            LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_ERROR)), LanguageManager.GetText(message.ToString()));
}
