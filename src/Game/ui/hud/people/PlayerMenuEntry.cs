using Brevant;
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Another player and what one can ask of him. The menu goes when the question has reached the server. By then it may belong to
/// another player, so whoever was clicked is kept until then.
/// </summary>
public abstract partial class PlayerMenuEntry : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UICharacter? uiAnotherCharacter;
    public GameObject[] partyInviteObjects = [];
    public GameObject[] guildInviteObjects = [];
    public Button? tradeButton;

    protected bool IsInReach =>
        Data.Exists() && GameInstance.PlayingCharacterEntity?.TryReach(Data.ObjectId, out BasePlayerCharacterEntity? _) == true;

    public void OnClickSendDealingRequest()
    {
        if (!Data.Exists())
            return;
        GameInstance.PlayingCharacterEntity?.Dealing.CallServerSendDealingRequest(Data.ObjectId);
        Hide();
    }

    public virtual void OnClickSendPartyInvitation()
    {
        if (Data.Exists())
            InviteToParty(Data);
    }

    public virtual void OnClickSendGuildInvitation()
    {
        if (Data is not { } other || !other.Exists())
            return;
        GameInstance.ClientGuildHandlers?.RequestSendGuildInvitation(new() { inviteeId = other.Id }, (context, code, response) =>
        {
            ClientGuildActions.ResponseSendGuildInvitation(context, code, response);
            EndAfter(code, other);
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
        tradeButton?.IsInteractable = IsInReach;
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
    }

    private void InviteToParty(BasePlayerCharacterEntity other)
    {
        if (JoinsPartyOf(other))
            return;
        var inviteeId = other.Id;
        RequestsDialogPanel.Instance?.WantInParty(inviteeId);
        SocialRequests.SendPartyInvitation(inviteeId, (context, code, response) =>
        {
            // His own question was faster.
            if (code != ResponseCode.Success && JoinsPartyOf(other))
                return;
            ClientPartyActions.ResponseSendPartyInvitation(context, code, response);
            if (code != ResponseCode.Success)
                FoundedParty.OnRefused(inviteeId, () => InviteToParty(other)).Forget();
            EndAfter(code, other);
        });
    }

    // Two who ask each other have both said yes.
    private bool JoinsPartyOf(BasePlayerCharacterEntity other)
    {
        if (RequestsDialogPanel.Instance?.AcceptPartyOf(other.Id) != true)
            return false;
        HideIfStillOf(other);
        return true;
    }

    private void EndAfter(ResponseCode code, BasePlayerCharacterEntity other)
    {
        if (code != ResponseCode.Success)
            return;
        BasePlayerCharacterEntity.TellAsked(other);
        HideIfStillOf(other);
    }

    // The screen that held it may be gone by now.
    private void HideIfStillOf(BasePlayerCharacterEntity other)
    {
        if (this.Exists() && Data == other)
            Hide();
    }

    /// <summary>Whoever is in no party founds one first; the server tells of it before it answers.</summary>
    protected void FoundPartyWith(BasePlayerCharacterEntity other, bool shareItem, bool hidesAtOnce)
    {
        if (JoinsPartyOf(other))
            return;
        GameInstance.ClientPartyHandlers?.RequestCreateParty(new() { shareExp = true, shareItem = shareItem }, (context, code, response) =>
        {
            ClientPartyActions.ResponseCreateParty(context, code, response);
            if (code != ResponseCode.Success)
                return;
            FoundedParty.Begin();
            if (other.Exists())
                InviteToParty(other);
            if (hidesAtOnce)
                HideIfStillOf(other);
        });
    }
}
