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

    public override bool IsDealingDialogVisibleWithDealingState() =>
        TradePopup.Instance?.UiDealing is { DealingState: DealingState.Dealing } trade && trade.IsVisible();

    public override bool IsStartVendingDialogVisible() => IsVisible(uiStartVending);

    /// <summary>Once more closes it.</summary>
    public override void ShowVending(BasePlayerCharacterEntity playerCharacter)
    {
        if (uiVending is null)
            return;
        if (uiVending.IsVisible() && uiVending.Data == playerCharacter)
        {
            uiVending.Hide();
            return;
        }
        uiVending.Data = playerCharacter;
        uiVending.Show();
    }

    public void OnShowDealingRequest(BasePlayerCharacterEntity playerCharacter) => Show(uiDealingRequest, playerCharacter);

    public void OnShowDuelingRequest(BasePlayerCharacterEntity playerCharacter) => Show(uiDuelingRequest, playerCharacter);

    public void OnShowDueling(BasePlayerCharacterEntity playerCharacter, float countDown, float duration)
    {
        if (uiDueling is not null)
            (uiDueling.CountDown, uiDueling.DuelingTime) = (countDown, duration);
        Show(uiDueling, playerCharacter);
    }

    public void OnNotifyPartyInvitation(PartyInvitationData invitation) => Show(uiPartyInvitation, invitation);

    public void OnNotifyGuildInvitation(GuildInvitationData invitation) => Show(uiGuildInvitation, invitation);

    private static void Show<T>(UISelectionEntry<T>? view, T data)
    {
        if (view is null)
            return;
        view.Data = data;
        view.Show();
    }
}
