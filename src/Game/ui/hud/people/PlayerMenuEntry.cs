using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Another player and what one can ask of him. The menu goes when the question has reached the server.</summary>
public abstract partial class PlayerMenuEntry : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UICharacter? uiAnotherCharacter;
    public GameObject[] partyInviteObjects = [];
    public GameObject[] guildInviteObjects = [];

    public void OnClickSendDealingRequest()
    {
        if (!Data.Exists())
            return;
        if (GameInstance.PlayingCharacterEntity?.Dealing.CallServerSendDealingRequest(Data.ObjectId) == true && IsInReach())
            TellAsked();
        Hide();
    }

    public virtual void OnClickSendPartyInvitation()
    {
        if (Data.Exists())
            SendPartyInvitation(Data.Id);
    }

    public virtual void OnClickSendGuildInvitation()
    {
        if (!Data.Exists())
            return;
        GameInstance.ClientGuildHandlers?.RequestSendGuildInvitation(new() { inviteeId = Data.Id }, (context, code, response) =>
        {
            ClientGuildActions.ResponseSendGuildInvitation(context, code, response);
            HideAfter(code);
        });
    }

    protected abstract bool CanInviteToParty(BasePlayerCharacterEntity other);

    protected static bool CanInviteToGuild(BasePlayerCharacterEntity other) =>
        other.GuildId <= 0 && GameInstance.PlayingCharacter is { } player && GameInstance.JoinedGuild is { } guild && guild.CanInvite(player.Id);

    protected override void UpdateUI()
    {
        if (!Data.Exists())
        {
            Hide();
            return;
        }
        base.UpdateUI();
        partyInviteObjects.SetActive(CanInviteToParty(Data));
        guildInviteObjects.SetActive(CanInviteToGuild(Data));
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
    }

    private void SendPartyInvitation(string inviteeId) =>
        GameInstance.ClientPartyHandlers?.RequestSendPartyInvitation(new() { inviteeId = inviteeId }, (context, code, response) =>
        {
            ClientPartyActions.ResponseSendPartyInvitation(context, code, response);
            if (code == ResponseCode.Success)
                FoundedParty.OnAsked().Forget();
            else
                FoundedParty.OnRefused(inviteeId, () => SendPartyInvitation(inviteeId)).Forget();
            HideAfter(code);
        });

    // The screen that held it may be gone by now.
    protected void HideAfter(ResponseCode code)
    {
        if (code != ResponseCode.Success || !this.Exists())
            return;
        TellAsked();
        Hide();
    }

    // Else the server says that he is too far.
    protected bool IsInReach() =>
        Data.Exists() && GameInstance.PlayingCharacterEntity?.TryReach(Data.ObjectId, out BasePlayerCharacterEntity? _) == true;

    // The other takes his time, and one would ask again.
    protected void TellAsked()
    {
        if (Data.Exists())
            ClientGenericActions.ClientReceiveGameMessage(
                UIFormatKeys.UI_FORMAT_SIMPLE,
                [TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_YOU_HAVE_ASKED"), Markup.Neutralize(Data.CharacterName))]);
    }

    /// <summary>Whoever is in no party founds one first; the server tells of it before it answers.</summary>
    protected void CreateParty(bool shareItem, Action onCreated) =>
        GameInstance.ClientPartyHandlers?.RequestCreateParty(new() { shareExp = true, shareItem = shareItem }, (context, code, response) =>
        {
            ClientPartyActions.ResponseCreateParty(context, code, response);
            if (code != ResponseCode.Success || !this.Exists())
                return;
            FoundedParty.Begin();
            onCreated();
        });
}
