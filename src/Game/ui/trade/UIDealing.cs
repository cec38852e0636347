/*
 * Shows a trade between the player and the character in Data, and passes his clicks to the server
 * through the dealing component. While enabled it listens to that component: the Note methods
 * record what kind of change came in, then the Update methods show it, and UpdateDealingState uses
 * the record when a lock opens. Locking remembers the other's offer, so that later differences can
 * be marked against it. The rows of both offers share one selection manager, which SetupList
 * refills from both row lists. UpdateData starts from nothing, then catches up with what the
 * component already holds.
 */
using Brevant;

namespace Torvane;

/// <summary>
/// A trade with another player: what both give, and how far both have come. It changes nothing itself; it asks the server
/// and shows what the server tells. Closing it ends the trade.
/// </summary>
public partial class UIDealing : UISelectionEntry<BasePlayerCharacterEntity?>, IStepBack
{
    public UILocaleKeySetting formatKeyDealingGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    public UILocaleKeySetting formatKeyAnotherDealingGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    public UICharacterItem? uiDealingItemPrefab;
    public UICharacterItem? uiItemDialog;
    public TextWrapper? uiTextDealingGold;
    public Transform? uiDealingItemsContainer;
    public UICharacter? uiAnotherCharacter;
    public TextWrapper? uiTextAnotherDealingGold;

    /// <summary>There was another amount when the player agreed.</summary>
    public GameObject? anotherGoldChanged;

    public Transform? uiAnotherDealingItemsContainer;
    public AuthoredEvent onStateChangeToDealing = new();
    public AuthoredEvent onStateChangeToLock = new();
    public AuthoredEvent onStateChangeToConfirm = new();
    public AuthoredEvent onAnotherStateChangeToDealing = new();
    public AuthoredEvent onAnotherStateChangeToLock = new();
    public AuthoredEvent onAnotherStateChangeToConfirm = new();
    public AuthoredEvent onBothStateChangeToLock = new();

    /// <summary>After the change to dealing, if the player had locked his offer: somebody has changed his mind.</summary>
    public AuthoredEvent onLockOpened = new();

    /// <summary>In place of that, or if only the other had locked his: the player has changed his own offer.</summary>
    public AuthoredEvent onLockOpenedByPlayer = new();

    private readonly List<UICharacterItem> _tempDealingItemUIs = [];
    /// <summary>
    /// Rows of the other's offer. After a lock has opened they include things he took back, because
    /// WithTakenBack adds those to the list.
    /// </summary>
    private readonly List<UICharacterItem> _tempAnotherDealingItemUIs = [];
    private bool _haveAgreed;

    public DealingState DealingState { get; private set; }

    public DealingState AnotherDealingState { get; private set; }

    /// <summary>
    /// The player's amount as last shown. NoteOwnGold compares an incoming amount with it, so it
    /// may change only after that has run.
    /// </summary>
    public int DealingGold { get; private set; }

    public int AnotherDealingGold { get; private set; }

    public UIList CacheDealingItemsList => field ??= Add<UIList>().With(uiDealingItemPrefab?.GameObject, uiDealingItemsContainer);

    public UIList CacheAnotherDealingItemsList => field ??= Add<UIList>().With(uiDealingItemPrefab?.GameObject, uiAnotherDealingItemsContainer);

    /// <summary>One for both offers, so that only one thing is chosen.</summary>
    public UICharacterItemSelectionManager CacheItemSelectionManager =>
        (field ??= GetOrAdd<UICharacterItemSelectionManager>()).With(UISelectionMode.SelectSingle);

    /// <summary>
    /// Looked up anew at each use, and null while the playing character doesn't exist; the buttons
    /// then send nothing.
    /// </summary>
    private static PlayerCharacterDealingComponent? Dealing =>
        GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player.Dealing : null;

    public override void Hide()
    {
        base.Hide();
        TradePopup.Instance?.Close();
    }

    public void UpdateDealingState(DealingState state)
    {
        // A repeated state must not raise the events again, nor let Remember replace the agreed
        // offer.
        if (state == DealingState)
            return;
        // Read before the state is overwritten. Only a step back from locked or confirmed is an
        // opened lock; the first Dealing after UpdateData comes from None and marks nothing.
        var wasLocked = DealingState is DealingState.LockDealing or DealingState.ConfirmDealing;
        DealingState = state;
        switch (state)
        {
            case DealingState.None:
                Hide();
                break;
            case DealingState.Dealing:
                onStateChangeToDealing.Invoke();
                // With OthersDoubt the offers are the same as before, so there is nothing to mark
                // and a message tells of it. With None the player himself took his agreement back
                // and needs neither.
                if (wasLocked && lastChange == Change.OthersDoubt)
                    TellOfDoubt();
                else if (wasLocked && lastChange != Change.None)
                {
                    (lastChange == Change.Own ? onLockOpenedByPlayer : onLockOpened).Invoke();
                    MarkChanges();
                }
                break;
            case DealingState.LockDealing:
                // The other's gold and items must be up to date by now, since this copies both as
                // what the player agrees to.
                Remember();
                onStateChangeToLock.Invoke();
                break;
            case DealingState.ConfirmDealing:
                onStateChangeToConfirm.Invoke();
                break;
        }
        FollowBoth();
    }

    public void UpdateAnotherDealingState(DealingState state)
    {
        if (state == AnotherDealingState)
            return;
        var wasLocked = AnotherDealingState is DealingState.LockDealing or DealingState.ConfirmDealing;
        AnotherDealingState = state;
        switch (state)
        {
            case DealingState.Dealing:
                onAnotherStateChangeToDealing.Invoke();
                // The other had agreed to an offer that the player then changed. What the other
                // gives is still the same, so nothing is marked here.
                if (wasLocked && lastChange == Change.Own)
                    onLockOpenedByPlayer.Invoke();
                break;
            case DealingState.LockDealing:
                onAnotherStateChangeToLock.Invoke();
                break;
            case DealingState.ConfirmDealing:
                onAnotherStateChangeToConfirm.Invoke();
                break;
        }
        FollowBoth();
    }

    public void UpdateDealingGold(int gold)
    {
        uiTextDealingGold?.Write(formatKeyDealingGold, TextFormat.Number(gold, "N0"));
        DealingGold = gold;
    }

    public void UpdateAnotherDealingGold(int gold)
    {
        // The earlier amount is shown only after a lock has opened, and only if it differs: agreed
        // 500 and now 200 gives "500 → 200", agreed 500 and now 500 gives just "500". Without an
        // agreement agreedGold is null, and so is this.
        var before = isReopened && agreedGold != gold ? agreedGold : null;
        var now = TextFormat.Number(gold, "N0");
        uiTextAnotherDealingGold?.Write(formatKeyAnotherDealingGold, before is { } agreed ? $"{TextFormat.Number(agreed, "N0")} → {now}" : now);
        anotherGoldChanged?.SetActive(before is not null);
        AnotherDealingGold = gold;
    }

    public void UpdateDealingItems(DealingCharacterItems dealingItems) =>
        SetupList(CacheDealingItemsList, dealingItems, _tempDealingItemUIs);

    /// <summary>
    /// Mark gets the real offer, not the list with the things taken back, since it tells those by
    /// their absence from the offer.
    /// </summary>
    public void UpdateAnotherDealingItems(DealingCharacterItems dealingItems) =>
        SetupList(CacheAnotherDealingItemsList, WithTakenBack(dealingItems), _tempAnotherDealingItemUIs, entry => Mark(entry, dealingItems));

    public void OnSelectCharacterItem(UICharacterItem ui)
    {
        if (ui.CharacterItem.IsEmptySlot())
        {
            CacheItemSelectionManager.DeselectSelectedUI();
            return;
        }
        if (!uiItemDialog.Exists())
            return;
        uiItemDialog.selectionManager = CacheItemSelectionManager;
        uiItemDialog.Setup(ui.Data, GameInstance.PlayingCharacter, -1);
        uiItemDialog.Show();
    }

    public void OnDeselectCharacterItem(UICharacterItem ui)
    {
        if (uiItemDialog.Exists())
            uiItemDialog.HideWithoutTelling(OnItemDialogHide);
    }

    public void OnItemDialogHide() => CacheItemSelectionManager.DeselectSelectedUI();

    /// <summary>For a button.</summary>
    public void OnClickSetDealingGold()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || UISceneGlobal.Singleton is not { } screen)
            return;
        var verb = LanguageManager.GetText(nameof(UITextKeys.UI_OFFER_GOLD));
        screen.ShowInputDialog(
            verb, LanguageManager.GetText(nameof(UITextKeys.UI_OFFER_GOLD_DESCRIPTION)),
            OnDealingGoldConfirmed, 0, player.Gold, player.Dealing.DealingGold, isStillAsked: () => this.Exists() && IsVisible());
        screen.uiInputDialog.Verb = verb;
    }

    public void OnDealingGoldConfirmed(int amount) => Dealing?.CallServerSetDealingGold(amount);

    /// <summary>For a button.</summary>
    public void OnClickLock()
    {
        // Both sides count, so a gift in one direction can be locked: 0 gold and no rows here
        // against 50 gold there goes through.
        var isNothingOffered =
            DealingGold == 0 && AnotherDealingGold == 0 && _tempDealingItemUIs.Count == 0 && _tempAnotherDealingItemUIs.Count == 0;
        if (isNothingOffered)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_TRADE_NOTHING"));
        else
            Dealing?.CallServerLockDealing();
    }

    /// <summary>For a button.</summary>
    public void OnClickConfirm() => Dealing?.CallServerConfirmDealing();

    /// <summary>For a button.</summary>
    public void OnClickCancel() => Hide();

    /// <summary>Whoever has agreed takes that back first, and the offers stay.</summary>
    public bool StepBack()
    {
        if (DealingState is not (DealingState.LockDealing or DealingState.ConfirmDealing) || Dealing is not { } dealing)
            return false;
        // The amount is the same, so NoteOwnGold gets, say, 300 against 300 and records None: the
        // lock opens without marks or a message. In the other's window the same word counts as
        // OthersDoubt.
        dealing.CallServerSetDealingGold(DealingGold); // any word about an offer opens the locks
        return true;
    }

    /// <summary>For layouts.</summary>
    public void OnUpdate() => UpdateUI();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var manager = CacheItemSelectionManager;
        manager.eventOnSelect.AddOnce(OnSelectCharacterItem);
        manager.eventOnDeselect.AddOnce(OnDeselectCharacterItem);
        uiItemDialog?.onHide.Add(OnItemDialogHide);
        if (Dealing is not { } dealing)
            return;
        // The Note handlers are added before the Update handlers because delegates run in the
        // order they were added. The two for gold compare the new amount with the one shown, which
        // the Update handlers overwrite; the other way round, each change of gold would look like
        // a mere change of mind.
        dealing.onUpdateDealingGold += NoteOwnGold;
        dealing.onUpdateDealingItems += NoteOwnItems;
        dealing.onUpdateAnotherDealingGold += NoteOthersGold;
        dealing.onUpdateAnotherDealingItems += NoteOthersItems;
        dealing.onUpdateDealingState += UpdateDealingState;
        dealing.onUpdateDealingGold += UpdateDealingGold;
        dealing.onUpdateDealingItems += UpdateDealingItems;
        dealing.onUpdateAnotherDealingState += UpdateAnotherDealingState;
        dealing.onUpdateAnotherDealingGold += UpdateAnotherDealingGold;
        dealing.onUpdateAnotherDealingItems += UpdateAnotherDealingItems;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        uiItemDialog?.onHide.Remove(OnItemDialogHide);
        CacheItemSelectionManager.DeselectSelectedUI();
        if (Dealing is not { } dealing)
            return;
        // Told before the cancel call, while Data and _haveAgreed still describe this trade.
        TellHowItEnded();
        dealing.onUpdateDealingGold -= NoteOwnGold;
        dealing.onUpdateDealingItems -= NoteOwnItems;
        dealing.onUpdateAnotherDealingGold -= NoteOthersGold;
        dealing.onUpdateAnotherDealingItems -= NoteOthersItems;
        dealing.onUpdateDealingState -= UpdateDealingState;
        dealing.onUpdateDealingGold -= UpdateDealingGold;
        dealing.onUpdateDealingItems -= UpdateDealingItems;
        dealing.onUpdateAnotherDealingState -= UpdateAnotherDealingState;
        dealing.onUpdateAnotherDealingGold -= UpdateAnotherDealingGold;
        dealing.onUpdateAnotherDealingItems -= UpdateAnotherDealingItems;
        // Sent however the window closes, and only after the handlers are gone, so the answer no
        // longer reaches this window.
        dealing.CallServerCancelDealing();
    }

    protected override void UpdateUI()
    {
        if (!Data.Exists())
            Hide();
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
        // Set directly, past the Update methods: coming from None, the calls below count as
        // changes and raise their events, while wasLocked is false, so a lock left from the last
        // trade sets no marks.
        DealingState = AnotherDealingState = DealingState.None;
        _haveAgreed = false;
        // Has to precede UpdateAnotherDealingGold, which could otherwise show 0 against the amount
        // agreed in the last trade.
        Forget();
        UpdateDealingState(DealingState.Dealing);
        UpdateAnotherDealingState(DealingState.Dealing);
        UpdateDealingGold(0);
        UpdateAnotherDealingGold(0);
        CacheDealingItemsList.HideAll();
        CacheAnotherDealingItemsList.HideAll();
        CacheItemSelectionManager.DeselectSelectedUI();
        CacheItemSelectionManager.Clear();
        _tempDealingItemUIs.Clear();
        _tempAnotherDealingItemUIs.Clear();
        CatchUp();
    }

    // Offers may have come while the window was being made.
    private void CatchUp()
    {
        if (Dealing is not { DealingState: not DealingState.None } own || !Data.Exists() || own.DealingCharacter != Data)
            return;
        UpdateDealingGold(own.DealingGold);
        UpdateDealingItems(own.DealingItems);
        UpdateAnotherDealingGold(Data.Dealing.DealingGold);
        UpdateAnotherDealingItems(Data.Dealing.DealingItems);
        // The states come after gold and items: if the player's is already locked, Remember takes
        // the agreed offer from what was just set.
        UpdateDealingState(own.DealingState);
        UpdateAnotherDealingState(Data.Dealing.DealingState);
    }

    // However it closes, both read it: a window that is only gone could mean either.
    private void TellHowItEnded()
    {
        if (Data.Exists())
            ClientGenericActions.Note(TextFormat.Format(LocalizeManager.Instance.GetText(_haveAgreed ? "TEXT_TRADE_DONE" : "TEXT_TRADE_OFF"), Data.CharacterName));
    }

    /// <summary>
    /// Runs after each change of either state. Both confirmed sets _haveAgreed; a step to None
    /// leaves it as it is, so that TellHowItEnded can still read it, and only the player's own
    /// return to Dealing clears it here.
    /// </summary>
    private void FollowBoth()
    {
        if (DealingState == DealingState.LockDealing && AnotherDealingState == DealingState.LockDealing)
            onBothStateChangeToLock.Invoke();
        // The trade ends for one before the other, and opens again if something was in the way.
        if (DealingState == DealingState.ConfirmDealing && AnotherDealingState == DealingState.ConfirmDealing)
            _haveAgreed = true;
        else if (DealingState == DealingState.Dealing)
            _haveAgreed = false;
    }

    /// <summary>
    /// Rebuilds the rows of one offer. The selection manager serves both, so it is emptied and
    /// filled again from both row lists: with 3 rows of the player's and 2 of the other's it holds
    /// 5, whichever side was updated.
    /// </summary>
    private void SetupList(UIList list, IEnumerable<CharacterItem> dealingItems, List<UICharacterItem> uiList, Action<UICharacterItem>? mark = null)
    {
        var manager = CacheItemSelectionManager;
        manager.DeselectSelectedUI();
        uiList.Clear();
        list.Generate(dealingItems, (_, item, made) =>
        {
            if (made?.Get<UICharacterItem>() is not { } entry)
                return;
            if (item.IsEmptySlot())
            {
                // A hidden row stays out of uiList, so it can't be chosen and doesn't count as
                // offered.
                entry.Hide();
                return;
            }
            entry.Setup(new UICharacterItemData(item, item.level, InventoryType.NonEquipItems), GameInstance.PlayingCharacter, -1);
            entry.Show();
            // Comes after Setup, because Mark reads the thing from the row.
            mark?.Invoke(entry);
            uiList.Add(entry);
        });
        manager.Clear();
        _tempDealingItemUIs.ForEach(manager.Add);
        _tempAnotherDealingItemUIs.ForEach(manager.Add);
    }
}
