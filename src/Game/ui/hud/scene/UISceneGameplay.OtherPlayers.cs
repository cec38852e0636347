/*
 * Shows what players ask of each other: dealing, vending, duels and invitations to a party or
 * guild. Each request goes straight to its panel's ShowData and is dropped if the screen lacks
 * that panel. Trader and IsForTwo tell callers whether the player is busy with someone, reading
 * both the popup's dealing panel and uiVending.
 */
using Brevant;

namespace Torvane;

// What players do with each other. What they ask comes with the panel of requests, unless a screen has its own places for it.
public partial class UISceneGameplay
{
    public UIDealingRequest? uiDealingRequest;
    public UIStartVending? uiStartVending;
    public UIVending? uiVending;
    public UIDuelingRequest? uiDuelingRequest;
    public UIDueling? uiDueling;
    public UIPartyInvitation? uiPartyInvitation;
    public UIGuildInvitation? uiGuildInvitation;

    public override bool IsForTwo => GameInstance.PlayingCharacterEntity is { IsDealing: true } || IsVisible(uiVending);

    public override BasePlayerCharacterEntity? Trader
    {
        get
        {
            // A visible dealing panel wins over a visible vending panel; with neither, there is no
            // trader.
            var trader = IsVisible(TradePopup.Instance?.UiDealing) ? TradePopup.Instance!.UiDealing.Data : IsVisible(uiVending) ? uiVending!.Data : null;
            // Someone looking at his own shop has himself as Data, and that gives null: nobody
            // trades with himself.
            return trader.Exists() && trader != GameInstance.PlayingCharacterEntity ? trader : null;
        }
    }

    public override bool IsDealingDialogVisibleWithDealingState() =>
        TradePopup.Instance?.UiDealing is { DealingState: DealingState.Dealing } trade && trade.IsVisible();

    public override bool IsStartVendingDialogVisible() => IsVisible(uiStartVending);

    /// <summary>Once more closes it.</summary>
    public override void ShowVending(BasePlayerCharacterEntity playerCharacter)
    {
        if (uiVending is null)
            return;
        // Only the same character's shop closes. Asking for B while A's is open skips this and
        // replaces A with B.
        if (uiVending.IsVisible() && uiVending.Data == playerCharacter)
        {
            uiVending.Hide();
            return;
        }
        uiVending.ShowData(playerCharacter);
    }

    public void OnShowDealingRequest(BasePlayerCharacterEntity playerCharacter) => uiDealingRequest?.ShowData(playerCharacter);

    public void OnShowDuelingRequest(BasePlayerCharacterEntity playerCharacter) => uiDuelingRequest?.ShowData(playerCharacter);

    public void OnShowDueling(BasePlayerCharacterEntity playerCharacter, float countDown, float duration)
    {
        // Both times are set before ShowData, so the panel never shows this duel with the last
        // one's times.
        if (uiDueling is not null)
            (uiDueling.CountDown, uiDueling.DuelingTime) = (countDown, duration);
        uiDueling?.ShowData(playerCharacter);
    }

    public void OnNotifyPartyInvitation(PartyInvitationData invitation) => uiPartyInvitation?.ShowData(invitation);

    public void OnNotifyGuildInvitation(GuildInvitationData invitation) => uiGuildInvitation?.ShowData(invitation);
}
