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

    /// <summary>It stays in its place when he can't be asked, because he may found his party while one looks.</summary>
    public Button? partyButton;

    protected bool IsInReach =>
        Data.Exists() && !Data.IsDead() && GameInstance.PlayingCharacterEntity?.TryReach(Data.ObjectId, out BasePlayerCharacterEntity? _) == true;

    public void OnClickSendDealingRequest()
    {
        if (!Data.Exists())
            return;
        GameInstance.PlayingCharacterEntity?.Dealing.CallServerSendDealingRequest(Data.ObjectId);
        Hide();
    }

    public void OnClickSendPartyInvitation() => AskIntoParty(shareItem: false);

    public virtual void OnClickSendGuildInvitation()
    {
        if (Data is not { } other || !other.Exists())
            return;
        GameInstance.ClientGuildHandlers?.RequestSendGuildInvitation(new() { inviteeId = other.Id }, (context, code, response) =>
        {
            ClientGuildActions.ResponseSendGuildInvitation(context, code, response);
            if (code == ResponseCode.Success)
                HideIfStillOf(other);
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
        tradeButton?.Allow(IsInReach ? "" : LocalizeManager.Instance.GetText(Data.IsDead() ? "TEXT_LIES_DEAD" : "TEXT_TOO_FAR_APART"), Reason.Hint);
        partyButton?.Allow(PartyQuestion.FindObstacle(Data.Id, Data.PartyId), Reason.Hint);
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
    }

    protected void AskIntoParty(bool shareItem)
    {
        if (Data is { } other && other.Exists())
            PartyQuestion.Ask(other.Id, shareItem, () => HideIfStillOf(other));
    }

    // The screen that held it may be gone by now.
    private void HideIfStillOf(BasePlayerCharacterEntity other)
    {
        if (this.Exists() && Data == other)
            Hide();
    }
}
