/*
 * Draws one found guild as a row and lets the player ask to join it. UpdateData fills the icon,
 * texts and object groups from Data, passing over texts and icons that aren't assigned. A click
 * hands a prompt the action that sends the request; the reply goes to SendGuildRequestCallback,
 * which raises onGuildRequested on success.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>A guild that one could join.</summary>
public partial class UIGuildListEntry : UISelectionEntry<GuildListEntry>
{
    public UILocaleKeySetting formatKeyGuildName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeyMessage = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyScore = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyRank = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyMemberAmount = new(UIFormatKeys.UI_FORMAT_SOCIAL_MEMBER_AMOUNT);
    public UIGuildIcon? uiGuildIcon;
    public TextWrapper? textGuildName;
    public TextWrapper? textLevel;
    public TextWrapper? textMessage;
    public TextWrapper? textScore;
    public TextWrapper? textRank;
    public TextWrapper? textMemberAmount;
    /// <summary>
    /// On when the guild accepts requests automatically; notAutoAcceptRequestsObjects gets the
    /// opposite state.
    /// </summary>
    public GameObject[] autoAcceptRequestsObjects = [];
    public GameObject[] notAutoAcceptRequestsObjects = [];
    public AuthoredEvent onGuildRequested = new();

    public void OnClickSendGuildRequest()
    {
        // Copied before the prompt opens: the row may be given another guild while it waits, and
        // the lambda would otherwise read the newer Data.
        var id = Data.Id;
        SocialRequests.Offer(UITextKeys.UI_GUILD_REQUEST, UITextKeys.UI_GUILD_REQUEST_DESCRIPTION, Data.GuildName, () =>
            GameInstance.ClientGuildHandlers?.RequestSendGuildRequest(new() { guildId = id }, SendGuildRequestCallback));
    }

    public void SendGuildRequestCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseSendGuildRequestMessage response)
    {
        ClientGuildActions.ResponseSendGuildRequest(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success && this.Exists())
            onGuildRequested.Invoke();
    }

    protected override void UpdateData()
    {
        // The icon's id is kept inside the guild's options, so they are read first.
        uiGuildIcon?.Show(Data.Id, GuildOptions.Read(Data.Options).iconDataId);
        // Guild names and messages are typed by players, so their markup is neutralized before it
        // reaches a text widget; null becomes an empty text.
        textGuildName?.Write(formatKeyGuildName, Markup.Neutralize(Data.GuildName ?? ""));
        textLevel?.Write(formatKeyLevel, TextFormat.Number(Data.Level, "N0"));
        textScore?.Write(formatKeyScore, TextFormat.Number(Data.Score, "N0"));
        textMessage?.Write(formatKeyMessage, Markup.Neutralize(Data.GuildMessage ?? ""));
        textRank?.Write(formatKeyRank, TextFormat.Number(Data.Rank, "N0"));
        textMemberAmount?.Write(formatKeyMemberAmount, TextFormat.Number(Data.CurrentMembers, "N0"), TextFormat.Number(Data.MaxMembers, "N0"));
        autoAcceptRequestsObjects.SetActive(Data.AutoAcceptRequests, otherwise: notAutoAcceptRequestsObjects);
    }
}
