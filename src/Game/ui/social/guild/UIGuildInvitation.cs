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

    private bool isAnswered;

    public void OnClickAccept()
    {
        if (isAnswered)
            return;
        isAnswered = true;
        var invitation = Data;
        GameInstance.ClientGuildHandlers?.RequestAcceptGuildInvitation(
            new() { guildId = invitation.GuildId, inviterId = invitation.InviterId }, (context, code, response) =>
            {
                ClientGuildActions.ResponseAcceptGuildInvitation(context, code, response);
                if (!this.Exists() || Data.GuildId != invitation.GuildId)
                    return;
                isAnswered = false;
                if (code == ResponseCode.Success || response.message.HasInvitationRunOut())
                    Hide();
            });
    }

    public void OnClickDecline()
    {
        GameInstance.ClientGuildHandlers?.RequestDeclineGuildInvitation(
            new() { guildId = Data.GuildId, inviterId = Data.InviterId }, (context, code, response) =>
            {
                response.message = response.message.ToWhoDeclined();
                ClientGuildActions.ResponseDeclineGuildInvitation(context, code, response);
            });
        Hide();
    }

    protected override void UpdateData()
    {
        isAnswered = false;
        uiTextName?.Write(formatKeyName, Markup.Neutralize(Data.InviterName ?? ""));
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Data.InviterLevel, "N0"));
        uiTextGuildName?.Write(formatKeyGuildName, Markup.Neutralize(Data.GuildName ?? ""));
        uiTextGuildLevel?.Write(formatKeyGuildLevel, TextFormat.Number(Data.GuildLevel, "N0"));
    }
}
