/*
 * Offers what can be done with one other player: party, duel, whisper, mail, stall and guild war.
 * Each refresh first decides whether the menu still has a reason to be open, by comparing the
 * present state with that of the refresh before, and only then sets the buttons. The click
 * handlers hand the request on and close the menu, apart from the party invitation, which is left
 * to the base class.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Opens over the player whom one has turned to. There is none where players are there to fight.</summary>
public partial class UIPlayerActivateMenu : PlayerMenuEntry
{
    public GameObject[] guildWarInviteObjects = [];

    /// <summary>Nobody fights where one of the two is safe.</summary>
    public Button? duelButton;

    /// <summary>Only while he sells something.</summary>
    public GameObject[] vendingObjects = [];

    private (BasePlayerCharacterEntity? Of, bool IsNear, bool IsAtPeace, bool IsSilent) _before;

    public override void Show()
    {
        // Without this, opening it again for the same player, who has meanwhile gone out of reach,
        // would count as a change and close it at once.
        _before = default;
        if (BaseGameNetworkManager.CurrentMapInfo is not EventMapInfo)
            base.Show();
    }

    public void OnClickCreateSendPartyInvitation() => AskIntoParty(shareItem: true);

    public void OnClickSendDuelingRequest()
    {
        if (!Data.Exists())
            return;
        GameInstance.PlayingCharacterEntity?.Dueling.CallServerSendDuelingRequest(Data.ObjectId);
        Hide();
    }

    public void OnClickWhisper()
    {
        if (Data.Exists())
            Scenes.FindFirst<MiniChatPanel>()?.Whisper(Data.CharacterName, Data.Id);
        Hide();
    }

    public void OnClickWriteMail()
    {
        if (Data.Exists())
            GenericLayoutPanel.Instance?.WriteMail(Data.CharacterName).Forget();
        Hide();
    }

    /// <summary>Opens his stall.</summary>
    public void OnClickVending()
    {
        if (!Data.Exists())
            return;
        BaseUISceneGameplay.Singleton?.ShowVending(Data);
        Hide();
    }

    protected override bool CanInviteToParty(BasePlayerCharacterEntity other) =>
        other.PartyId <= 0 && GameInstance.PlayingCharacter is { } player && GameInstance.JoinedParty is { } party && party.CanInvite(player.Id);

    protected override void UpdateUI()
    {
        // What was asked for here has begun, or something else has.
        if (GameInstance.PlayingCharacterEntity is { IsDealing: true } or { Dueling.IsDueling: true } || IsLeft())
        {
            Hide();
            return;
        }
        base.UpdateUI();
        if (Data.Exists())
        {
            // With no character of one's own this is true as well, so no duel is offered.
            var isSafe = GameInstance.PlayingCharacterEntity is not { IsInSafeArea: false } || Data.IsInSafeArea;
            var isInReach = GameInstance.PlayingCharacterEntity?.Dueling.IsInReach(Data.ObjectId) == true;
            // The first obstacle that applies is the one told: somebody dead, in a safe area and
            // out of reach gives only TEXT_LIES_DEAD.
            var obstacle = Data.IsDead() ? "TEXT_LIES_DEAD" : isSafe ? "TEXT_NO_DUEL_HERE" : isInReach ? "" : "TEXT_TOO_FAR_APART";
            duelButton?.Allow(obstacle.Length > 0 ? LocalizeManager.Instance.GetText(obstacle) : "", Reason.Hint);
            guildWarInviteObjects.SetActive(CanDeclareWar(Data));
            vendingObjects.SetActive(Data.Get<PlayerCharacterVendingComponent>() is { Data.isStarted: true });
        }
    }

    // Whoever opens it in a fight, in a talk or for somebody far away means to.
    private bool IsLeft()
    {
        var now = (Data, GameInstance.PlayingCharacterEntity?.Dueling.IsInReach(Data?.ObjectId ?? 0) == true,
            PlayerCharacterController.Current is { } controller && !controller.IsHunted(), NpcDialogPopup.Instance is null);
        var before = _before;
        _before = now;
        // Only a change from true to false closes it, and only for the same player. Near, then out
        // of reach: it closes. Out of reach from the start: it stays, until he has come near and
        // left again.
        return before.Of == Data && (before.IsNear && !_before.IsNear || before.IsAtPeace && !_before.IsAtPeace || before.IsSilent && !_before.IsSilent);
    }

    /// <summary>
    /// Both have to lead a guild, the other by his role and the player by the guild he has joined.
    /// </summary>
    private static bool CanDeclareWar(BasePlayerCharacterEntity other) =>
        other is { GuildId: >= 1, GuildRole: GuildData.LeaderRole }
        && GameInstance.PlayingCharacter is { } player && GameInstance.JoinedGuild is { } guild && guild.IsLeader(player.Id);
}
