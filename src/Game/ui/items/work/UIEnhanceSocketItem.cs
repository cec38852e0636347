/*
 * Sets a gem into a piece of equipment, or takes one out whole or broken. The two may be chosen in
 * either order: with a thing on the bench the gem is chosen from the list, while a gem offered
 * first waits in gemInHand until UpdateData sees a thing and sets it in. ShowWork redraws gems and
 * sockets; OnFrame picks a fitting gem, checks for obstacles and refreshes price and hints. Taking
 * out starts from RemoveEnhancerId, which must be set before OpenRemovePanel, and ends in a
 * request to remove or destroy.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Sets stones into the sockets of a piece of equipment, and takes them out again.</summary>
public partial class UIEnhanceSocketItem : UIBaseOwningCharacterItem
{
    /// <summary>Whether a stone that is taken out breaks; that is cheaper.</summary>
    public Toggle? destroyToggle;

    public Button? confirmRemoveButton;

    /// <summary>Off while nothing could be set in.</summary>
    public Button? enhanceButton;

    public GameObject? removePanel;
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);

    /// <summary>What the player could set in.</summary>
    public UINonEquipItems? uiSocketEnhancerItems;

    /// <summary>The sockets.</summary>
    public UICharacterItems? uiAppliedSocketEnhancerItems;

    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextRequireGold;
    public TextWrapper? uiTextSimpleRequireGold;

    /// <summary>Takes the place of the other one while the stone would break.</summary>
    [Authored] private Button? breakButton;

    /// <summary>What it says while nothing lies there.</summary>
    [Authored] private LocalizedTextUI? emptyText;

    /// <summary>What could lie there.</summary>
    [Authored] private UINonEquipItems_WithSocket? choices;

    /// <summary>Says which stone is to be taken out.</summary>
    [Authored] private Label? removedGem;

    /// <summary>Shows the gem that was chosen first, beside a place for the thing.</summary>
    [Authored] private UICharacterItem? heldGem;

    /// <summary>With that gem, and without.</summary>
    [Authored] private GameObject? whileHeld;

    [Authored] private GameObject? whileNotHeld;

    /// <summary>With their heading; there may be none.</summary>
    [Authored] private GameObject[] gemsToChoose = [];

    /// <summary>Says where to look for some.</summary>
    [Authored] private GameObject? whileNoGems;

    /// <summary>Names one that would fit, while none of his own does.</summary>
    [Authored] private Label? fitting;

    // A gem that was chosen before the thing.
    private BaseItem? gemInHand;
    /// <summary>
    /// Texts for the empty place while a gem is in hand: the question where it goes, and the answer
    /// when nothing takes it. Both are empty without one.
    /// </summary>
    private string question = "";
    private string nowhere = "";

    /// <summary>
    /// What TellFitting and ShowPrice showed last; they run each frame and write only when this
    /// differs.
    /// </summary>
    private (BaseItem? Thing, string? Language) misfit;
    private (int Id, bool Destroys, int Gold, string? Language)? shownPrice;

    /// <summary>
    /// A destroyed panel counts as none.
    /// </summary>
    public static UIEnhanceSocketItem? Instance { get => field.Exists() ? field : null; private set; }

    public int RemoveEnhancerId { get; set; }

    /// <summary>The socket that is to be emptied.</summary>
    internal SocketController? ChosenSocket { get => removePanel is { ActiveSelf: true } ? field : null; set; }

    /// <summary>
    /// 0 without a player or a thing, which makes CanEnhance false and leaves the row of sockets
    /// empty.
    /// </summary>
    public int MaxSocket => GameInstance.PlayingCharacter is { } player && !IsEmpty
        ? GameInstance.Singleton.GameplayRule.GetItemMaxSocket(player, CharacterItem!)
        : 0;

    public bool CanEnhance => MaxSocket > 0 && CharacterItem!.Sockets.Count < MaxSocket;

    public int SelectedEnhancerId => uiSocketEnhancerItems?.CacheSelectionManager.SelectedUI?.SocketEnhancerItem is BaseItem item ? item.DataId : 0;

    public int SelectedSocketIndex => uiAppliedSocketEnhancerItems?.CacheSelectionManager.SelectedUI?.IndexOfData ?? -1;

    /// <summary>For what lies on the bench; without anything there it goes into what is chosen next.</summary>
    public void Offer(BaseItem gem)
    {
        // A thing that already lies there stays, and the gem is only selected; setting it in takes
        // a click.
        if (IsVisible() && !IsEmpty)
        {
            Choose(gem);
            return;
        }
        // The old thing goes before the gem is taken in hand, because UpdateData sets a gem in
        // hand into whatever lies there.
        UnsetData();
        Show();
        TakeInHand(gem);
    }

    /// <summary>With what lies at a place, and the gem chosen for it.</summary>
    public void Show(InventoryType inventoryType, int indexOfData, BaseItem gem)
    {
        Show(inventoryType, indexOfData);
        Choose(gem);
    }

    public override void Hide()
    {
        base.Hide();
        // Otherwise the next thing shown here would get this gem without a click.
        TakeInHand(null);
    }

    /// <summary>For a button.</summary>
    public void OnClickEnhanceSocketConfirmed()
    {
        if (IsEmpty || SelectedEnhancerId == 0)
            return;
        var texts = LocalizeManager.Instance;
        UISceneGlobal.Singleton?.ShowOfferDialog(
            texts.GetText("TEXT_ENHANCING"), texts.GetText("TEXT_ENHANCING_DESCRIPTION"),
            () =>
            {
                OnClickEnhanceSocket();
                HideDetail();
            },
            onNo: HideDetail);
    }

    public void OnClickEnhanceSocket()
    {
        // The obstacle is looked for again at the click, so Begin isn't called for a request that
        // can't go. The socket is sent as -1 whatever SelectedSocketIndex says.
        if (FindObstacle().Length == 0 && Begin())
            GameInstance.ClientInventoryHandlers?.RequestEnhanceSocketItem(
                new() { inventoryType = InventoryType, index = IndexOfData, enhancerId = SelectedEnhancerId, socketIndex = -1 },
                ClientInventoryActions.ResponseEnhanceSocketItem);
    }

    public void OpenRemovePanel()
    {
        removePanel?.SetActive(true);
        removedGem?.Text = TextFormat.Format(
            LocalizeManager.Instance.GetText("TEXT_TAKE_GEM_OUT"), GameInstance.Items.GetValueOrDefault(RemoveEnhancerId)?.Title ?? "");
    }

    public void OnClickRemoveGem(int dataId)
    {
        // The first socket with this gem is taken: in sockets 12, 0, 12 the gem 12 gives index 0.
        // Id 0 is turned away first, as it would match an empty socket.
        var socketIndex = dataId == 0 ? -1 : CharacterItem?.Sockets.IndexOf(dataId) ?? -1;
        if (socketIndex < 0)
            return;
        removePanel?.SetActive(false);
        if (destroyToggle?.IsOn == true)
            OnClickDestroyEnhancer(IndexOfData, socketIndex);
        else
            OnClickRemoveEnhancer(IndexOfData, socketIndex);
    }

    public void OnClickRemoveEnhancer(int itemIndex, int socketIndex)
    {
        if (socketIndex >= 0 && Begin())
            GameInstance.ClientInventoryHandlers?.RequestRemoveEnhancerFromItem(
                new() { inventoryType = InventoryType, index = itemIndex, socketIndex = socketIndex },
                ClientInventoryActions.ResponseRemoveEnhancerFromItem);
    }

    public void OnClickDestroyEnhancer(int itemIndex, int socketIndex)
    {
        // Both ways of taking out are answered by the same handler, so only the request differs.
        if (socketIndex >= 0 && Begin())
            GameInstance.ClientInventoryHandlers?.RequestDestroyEnhancer(
                new() { inventoryType = InventoryType, index = itemIndex, socketIndex = socketIndex },
                ClientInventoryActions.ResponseRemoveEnhancerFromItem);
    }

    /// <summary>
    /// Equipment suits if it has sockets and takes the gem in hand, if there is one. Gems suit too:
    /// any while the bench is empty, later those that fit the thing. A gem that isn't a
    /// SocketEnhancerItem has no rule to check here and passes.
    /// </summary>
    protected override bool Suits(CharacterItem item, BaseItem thing) => thing is IEquipmentItem { MaxSocket: > 0 } && (gemInHand is not SocketEnhancerItem held || held.Fits(thing))
        || thing is ISocketEnhancerItem && (IsEmpty || thing is not SocketEnhancerItem gem || gem.Fits(CharacterItem!.GetItem()));

    protected override bool Holds(CharacterItem item) => base.Holds(item) || gemInHand is { } gem && item.dataId == gem.DataId;

    protected override void UpdateData()
    {
        base.UpdateData();
        // A gem chosen for the last thing may not fit this one; with the choice cleared,
        // ChooseFitting can pick another on a later frame.
        if (!IsEmpty && uiSocketEnhancerItems?.CacheSelectionManager is { SelectedUI: { } chosen } gems && !Fits(chosen))
            gems.DeselectSelectedUI();
        if (gemInHand is not { } gem || IsEmpty)
            return;
        // Let go before the request, so that another update doesn't set the gem in twice.
        TakeInHand(null);
        // Goes without the question of OnClickEnhanceSocketConfirmed. Choose fails if the gem
        // isn't in the list, and then nothing is sent.
        if (Choose(gem))
            OnClickEnhanceSocket();
    }

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
        // Read at the click, so both buttons follow the latest RemoveEnhancerId; the toggle
        // decides what happens, not the button.
        confirmRemoveButton?.onClick.Set(() => OnClickRemoveGem(RemoveEnhancerId));
        breakButton?.onClick.Set(() => OnClickRemoveGem(RemoveEnhancerId));
    }

    protected override void ShowWork()
    {
        removePanel?.SetActive(false);
        if (uiSocketEnhancerItems is not null && GameInstance.PlayingCharacter is { } player)
            uiSocketEnhancerItems.UpdateData(player);
        if (uiAppliedSocketEnhancerItems is null)
            return;
        uiAppliedSocketEnhancerItems.inventoryType = InventoryType.Unknow;
        List<CharacterItem> sockets = [];
        // One entry for each socket, filled or not: with room for 3 and only gem 7 set in, the row
        // is 7, empty, empty. Anything but equipment gets no entries.
        for (var i = 0; EquipmentItem is not null && i < MaxSocket; i++)
        {
            var id = i < CharacterItem!.Sockets.Count ? CharacterItem.Sockets[i] : 0;
            sockets.Add(id == 0 ? CharacterItem.CreateEmptySlot() : CharacterItem.Create(id, 1, 1));
        }
        uiAppliedSocketEnhancerItems.UpdateData(GameInstance.PlayingCharacter, sockets);
    }

    private void TakeInHand(BaseItem? gem)
    {
        gemInHand = gem;
        whileHeld?.SetActive(gem is not null);
        whileNotHeld?.SetActive(gem is null);
        if (gem is not null)
            heldGem?.Setup(new(CharacterItem.Create(gem), InventoryType.NonEquipItems), GameInstance.PlayingCharacter, -1);
        question = gem is null ? "" : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_GEM_GOES_WHERE"), gem.Title);
        nowhere = gem is null ? "" : $"{gem.Title}\n{Brevant.GemPlaces.Refuse(gem)}";
        choices?.ShowFor(gem as SocketEnhancerItem);
        // Puts back the usual words that AskWhere has overwritten.
        if (gem is null)
            emptyText?.SetLocalizedText();
    }

    // When it is first seen it says what it always says.
    private void AskWhere()
    {
        if (question.Length == 0 || emptyText?.Get<Label>() is not { } text)
            return;
        // Without a choices panel the question stays, since nothing tells that no thing would take
        // the gem.
        var words = choices is { CacheSelectionManager.Count: 0 } ? nowhere : question;
        if (text.Text != words)
            text.Text = words;
    }

    private bool Choose(BaseItem gem)
    {
        if (uiSocketEnhancerItems?.CacheSelectionManager is not { } gems)
            return false;
        for (var i = 0; i < gems.Count; i++)
        {
            // Compares the kind of thing, so the first of several stacks is chosen.
            if (gems.Get(i)?.Item != gem)
                continue;
            gems.Select(i);
            return true;
        }
        return false;
    }

    // Until the player says which.
    private void ChooseFitting()
    {
        if (IsEmpty || uiSocketEnhancerItems?.CacheSelectionManager is not { SelectedUI: null } gems)
            return;
        for (var i = 0; i < gems.Count; i++)
        {
            if (gems.Get(i) is not { } gem || !Fits(gem))
                continue;
            gems.Select(i);
            return;
        }
    }

    /// <summary>
    /// Needs a thing on the bench; the callers check IsEmpty first.
    /// </summary>
    private bool Fits(UICharacterItem gem) => gem.Item is not SocketEnhancerItem stone || stone.Fits(CharacterItem!.GetItem());

    protected override void OnFrame()
    {
        base.OnFrame();
        // Comes first, so that the checks below see the gem it has picked.
        ChooseFitting();
        enhanceButton?.Allow(FindObstacle(), Reason.Lack);
        var hasGems = HasGems();
        gemsToChoose.SetActive(hasGems);
        whileNoGems?.SetActive(!hasGems);
        // A hint is given only if the player has gems and a thing lies there, yet no fitting gem
        // is selected.
        TellFitting(hasGems && !IsEmpty && (uiSocketEnhancerItems?.CacheSelectionManager.SelectedUI is not { } chosen || !Fits(chosen)) ? CharacterItem!.GetItem() : null);
        ShowPrice();
        AskWhere();
    }

    private void TellFitting(BaseItem? thing)
    {
        if (misfit == (thing, LanguageManager.CurrentLanguageKey))
            return;
        misfit = (thing, LanguageManager.CurrentLanguageKey);
        fitting?.Text = thing is null ? "" : Brevant.GemPlaces.TellFitting(thing);
        fitting?.GameObject.SetActive(fitting.Text.Length > 0);
    }

    private static bool HasGems()
    {
        var things = GameInstance.PlayingCharacter?.NonEquipItems;
        for (var i = 0; i < things?.Count; i++)
        {
            if (things[i].GetItem() is ISocketEnhancerItem)
                return true;
        }
        return false;
    }

    // Why nothing can be set in.
    private string FindObstacle()
    {
        // The order matters: the lines below rely on a thing and a known gem. An empty result at
        // the end means that nothing stands in the way.
        if (IsEmpty || !GameInstance.Items.TryGetValue(SelectedEnhancerId, out var gem))
            return LocalizeManager.Instance.GetText(HasGems() ? "TEXT_NO_GEM_FITS" : "TEXT_NO_GEMS");
        if (gem is SocketEnhancerItem stone && !stone.Fits(CharacterItem!.GetItem()))
            return Brevant.GemPlaces.Refuse(gem);
        var sockets = CharacterItem!.Sockets;
        // A place is free if the list is shorter than MaxSocket or has a 0 in it: with 2 sockets,
        // 5 and 0 pass, 5 and 6 don't.
        return sockets.Count < MaxSocket || sockets.Contains(0) ? "" : LanguageManager.GetText(nameof(UITextKeys.UI_ERROR_NO_EMPTY_SOCKET));
    }

    // What taking out costs, as long as something is chosen for it.
    private void ShowPrice()
    {
        var destroys = destroyToggle?.IsOn == true;
        // Gold is part of it because the price is written differently when it isn't enough.
        var now = (RemoveEnhancerId, destroys, GameInstance.PlayingCharacter?.Gold ?? 0, LanguageManager.CurrentLanguageKey);
        if (shownPrice == now)
            return;
        shownPrice = now;
        breakButton?.GameObject.SetActive(destroys);
        // Without a breakButton this one serves both cases.
        confirmRemoveButton?.GameObject.SetActive(!destroys || breakButton is null);
        var removal = destroys ? GameInstance.Singleton.enhancerDestroyer : GameInstance.Singleton.enhancerRemoval;
        var price = new ServicePrice(removal.RequireItems, removal.RequireCurrencies, removal.RequireGold);
        price.Show(uiRequireItemAmounts, uiRequireCurrencyAmounts);
        price.WriteGold(uiTextRequireGold, formatKeyRequireGold, formatKeyRequireGoldNotEnough);
        ServicePrice.WriteSimple(uiTextSimpleRequireGold, formatKeySimpleRequireGold, removal.RequireGold);
    }

    private void HideDetail() => uiSocketEnhancerItems?.uiDialog?.Hide();
}
