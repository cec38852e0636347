using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Somebody asks the player into his guild.</summary>
public partial class UIGuildInvitation : UISelectionEntry<GuildInvitationData>
{
    public UILocaleKeySetting formatKeyName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeyGuildName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyGuildLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public TextWrapper? uiTextName;
    public TextWrapper? uiTextLevel;
    public TextWrapper? uiTextGuildName;
    public TextWrapper? uiTextGuildLevel;

    public void OnClickAccept() => GameInstance.ClientGuildHandlers?.RequestAcceptGuildInvitation(
        new() { guildId = Data.GuildId, inviterId = Data.InviterId }, AcceptGuildInvitationCallback);

    public void OnClickDecline()
    {
        GameInstance.ClientGuildHandlers?.RequestDeclineGuildInvitation(
            new() { guildId = Data.GuildId, inviterId = Data.InviterId }, DeclineGuildInvitationCallback);
        Hide();
    }

    public void AcceptGuildInvitationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseAcceptGuildInvitationMessage response)
    {
        ClientGuildActions.ResponseAcceptGuildInvitation(requestHandler, responseCode, response);
        // What has run out can't be tried again.
        var isOver = responseCode == ResponseCode.Success
            || response.message is UITextKeys.UI_ERROR_GUILD_INVITATION_NOT_FOUND or UITextKeys.UI_ERROR_GUILD_NOT_FOUND;
        if (isOver && this.Exists())
            Hide();
    }

    // It is hidden already; by now it may show another invitation.
    public void DeclineGuildInvitationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseDeclineGuildInvitationMessage response)
    {
        // Whoever doesn't want it doesn't mind that it has run out.
        if (response.message is UITextKeys.UI_ERROR_GUILD_INVITATION_NOT_FOUND or UITextKeys.UI_ERROR_GUILD_NOT_FOUND)
            response.message = UITextKeys.NONE;
        ClientGuildActions.ResponseDeclineGuildInvitation(requestHandler, responseCode, response);
    }

    protected override void UpdateData()
    {
        uiTextName?.Write(formatKeyName, Markup.Neutralize(Data.InviterName ?? ""));
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Data.InviterLevel, "N0"));
        uiTextGuildName?.Write(formatKeyGuildName, Markup.Neutralize(Data.GuildName ?? ""));
        uiTextGuildLevel?.Write(formatKeyGuildLevel, TextFormat.Number(Data.GuildLevel, "N0"));
    }
}
