/*
 * Puts the questions of other players on the screen and opens the windows that follow from them.
 * OnStarted finds the player's character and subscribes to its dealing and dueling events and to
 * the party and guild notices; a request goes through Ask, which fills the entry of its kind and
 * starts its QuestionTime. When a deal or duel starts, its question is hidden and a popup is made
 * asynchronously, so the state is checked again after the wait. OnDestroyed takes the handlers off
 * again.
 */
using Torvane;

namespace Brevant;

/// <summary>What other players ask: to trade, to fight, into a party or a guild. What comes of it opens from here, too.</summary>
public partial class RequestsDialogPanel : BaseDialog
{
    /// <summary>
    /// Party and guild invitations both last this long, and so does the memory of whom the player
    /// has asked. Dividing by 1000.0 keeps fractions of a second.
    /// </summary>
    private const double InvitationSeconds = InvitationTime.Milliseconds / 1000.0;

    public UIDealingRequest? uiDealingRequest;
    public UIPartyInvitation? uiPartyInvitation;
    public UIGuildInvitation? uiGuildInvitation;
    public UIDuelingRequest? uIDuelingRequest;

    private BasePlayerCharacterEntity? playerCharacterEntity;
    /// <summary>
    /// Holds one character only: asking a second one replaces the first. End is on the unscaled
    /// clock.
    /// </summary>
    private (string Id, double End) wantedInParty;

    /// <summary>
    /// Reads as null once the panel has been destroyed, so callers need only a null check.
    /// </summary>
    public static RequestsDialogPanel? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>Whether somebody waits for an answer.</summary>
    public bool IsAsking =>
        uiDealingRequest?.IsVisible() == true || uIDuelingRequest?.IsVisible() == true
        || uiPartyInvitation?.IsVisible() == true || uiGuildInvitation?.IsVisible() == true;

    /// <summary>The player has asked somebody into his party. If that one asks him meanwhile, they agree.</summary>
    public void WantInParty(string characterId) =>
        wantedInParty = (characterId, Time.UnscaledNow + InvitationSeconds);

    /// <summary>Whether he waits for an answer.</summary>
    public bool IsAskedIntoPartyOf(string characterId) =>
        uiPartyInvitation is { } question && question.IsVisible() && question.Data.InviterId == characterId;

    /// <returns>Whether he has asked the player.</returns>
    public bool AcceptPartyOf(string characterId)
    {
        // This check also makes sure that the entry used below isn't null and still shows this
        // inviter.
        if (!IsAskedIntoPartyOf(characterId))
            return false;
        uiPartyInvitation!.OnClickAccept();
        return true;
    }

    public void Init() => Subscription();

    public void Subscription()
    {
        // Without a character nothing is subscribed, not even the party and guild notices, so the
        // field has to be set first.
        if (playerCharacterEntity is not { } player)
            return;
        player.Dealing.onRequestDealing += OnRequestDealing;
        player.Dealing.onStartDealing += OnStartDealing;
        player.Dueling.onRequestDueling += OnRequestDueling;
        player.Dueling.onStartDueling += OnStartDueling;
        ClientPartyActions.onNotifyPartyInvitation += OnNotifyPartyInvitation;
        ClientGuildActions.onNotifyGuildInvitation += OnNotifyGuildInvitation;
    }

    public void UnSubscription()
    {
        // Has to mirror Subscription handler for handler. The party and guild events belong to no
        // instance, and a handler left there would keep this panel reachable after its end.
        if (playerCharacterEntity is not { } player)
            return;
        player.Dealing.onRequestDealing -= OnRequestDealing;
        player.Dealing.onStartDealing -= OnStartDealing;
        player.Dueling.onRequestDueling -= OnRequestDueling;
        player.Dueling.onStartDueling -= OnStartDueling;
        ClientPartyActions.onNotifyPartyInvitation -= OnNotifyPartyInvitation;
        ClientGuildActions.onNotifyGuildInvitation -= OnNotifyGuildInvitation;
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        // Kept in a field so that UnSubscription reaches the same character that was subscribed
        // to, whatever GameInstance holds by then.
        playerCharacterEntity = GameInstance.PlayingCharacterEntity;
        Subscription();
    }

    protected override void OnDestroyed() => UnSubscription();

    private void OnRequestDealing(BasePlayerCharacterEntity player) => Ask(uiDealingRequest, player, GameInstance.Singleton.dealingRequestDuration);

    private void OnRequestDueling(BasePlayerCharacterEntity player) => Ask(uIDuelingRequest, player, GameInstance.Singleton.duelingRequestDuration);

    private void OnNotifyPartyInvitation(PartyInvitationData invitation)
    {
        // The question has to be shown first, as AcceptPartyOf answers only a visible one from
        // this inviter. If invitations last 20 seconds and the player asked at 100, one that comes
        // at 119 is accepted at once, and one at 120 waits for a click.
        Ask(uiPartyInvitation, invitation, InvitationSeconds);
        if (wantedInParty.Id == invitation.InviterId && Time.UnscaledNow < wantedInParty.End)
            AcceptPartyOf(invitation.InviterId);
    }

    private void OnNotifyGuildInvitation(GuildInvitationData invitation) => Ask(uiGuildInvitation, invitation, InvitationSeconds);

    private void OnStartDealing(BasePlayerCharacterEntity partner)
    {
        // Both may have asked at once, and nobody else can be answered now.
        uiDealingRequest?.Hide();
        OpenTrade(partner).Forget();
    }

    private void OnStartDueling(BasePlayerCharacterEntity opponent, float countDown, float duration)
    {
        uIDuelingRequest?.Hide();
        OpenDuel(opponent, countDown, duration).Forget();
    }

    /// <summary>
    /// There is one entry for each kind, so a newer question takes the place of an older one of the
    /// same kind, and its time starts anew.
    /// </summary>
    private void Ask<T>(UISelectionEntry<T>? question, T about, double seconds)
    {
        if (question is null)
            return;
        question.ShowData(about);
        question.Get<FreshPage>()?.Begin(); // an answer may have been meant for whoever asked before
        // QuestionTime takes half a second off: a question given 10 seconds hides itself after
        // 9.5.
        question.Get<QuestionTime>()?.Begin(seconds);
    }

    private async Task OpenTrade(BasePlayerCharacterEntity partner)
    {
        // Making the popup takes time, in which the deal can end or the partner vanish; hence the
        // second look before any data is set.
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<TradePopup>() is not { } popup)
            return;
        // It may be over by now.
        if (playerCharacterEntity is not { IsDealing: true } || !partner.Exists())
        {
            popup.Close();
            return;
        }
        popup.SetData(partner);
        GenericLayoutPanel.Instance?.OpenBag(popup.UiDealing);
    }

    private async Task OpenDuel(BasePlayerCharacterEntity opponent, float countDown, float duration)
    {
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<DuelingPopup>() is not { } popup)
            return;
        // Besides checking that the duel still runs, this binds the player whose start time is
        // needed below.
        if (playerCharacterEntity is not { Dueling.IsDueling: true } player || !opponent.Exists())
        {
            popup.Close();
            return;
        }
        // The server hasn't waited for the window.
        var passed = (float)(Time.UnscaledNow - player.Dueling.DuelingStartTime);
        // What has passed is taken from the countdown first, and only the rest from the duel. With
        // a countdown of 3 and a duration of 60, 1 second passed leaves 2 and 60, while 5 seconds
        // leave 0 and 58.
        popup.SetData(opponent, Math.Max(0, countDown - passed), duration - Math.Max(0, passed - countDown));
    }
}
