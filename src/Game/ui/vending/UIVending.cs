/*
 * Shows the stall of the character in Data and keeps the player its customer only while the window
 * is open. Visit hooks up to the stall's events and subscribes at the server; Leave undoes both,
 * and _entity remembers which stall that concerns. Enabling the window and new Data both lead to
 * Visit, in whichever order they come. Afterwards the events refill the rows or close the window,
 * and UpdateUI closes it when the stall is out of reach.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>An open stall: another player's, to buy from, or one's own. It closes with the stall, or when the buyer goes away.</summary>
public partial class UIVending : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? textTitle;
    public UIVendingItem? uiSelectedItem;
    public UIVendingItem? uiItemPrefab;
    public Transform? uiItemContainer;
    public GameObject[] ownerObjects = [];
    public GameObject[] nonOwnerObjects = [];

    private readonly UISelectionManagerShowOnSelectEventManager<VendingItem, UIVendingItem> _itemListEventSetupManager = new();
    /// <summary>
    /// The stall now visited, or null. It can differ from Data until Visit runs.
    /// </summary>
    private BasePlayerCharacterEntity? _entity;

    public UIList ItemList => field ??= Add<UIList>().With(uiItemPrefab?.GameObject, uiItemContainer);

    public UIVendingItemSelectionManager ItemSelectionManager =>
        (field ??= GetOrAdd<UIVendingItemSelectionManager>()).With(UISelectionMode.Toggle);

    private static PlayerCharacterVendingComponent? Own => GameInstance.PlayingCharacterEntity?.Get<PlayerCharacterVendingComponent>();

    public void UpdateItemList(VendingItems items)
    {
        var manager = ItemSelectionManager;
        manager.DeselectSelectedUI();
        manager.Clear();
        ItemList.Generate(items, (index, entry, made) =>
        {
            if (made?.Get<UIVendingItem>() is not { } row)
                return;
            row.Subject = entry.item.id;
            row.Setup(entry, Data, index);
            manager.Add(row);
        });
        manager.Get(0)?.OnClickSelect();
    }

    public void Vending_onUpdateItems(VendingItems items) => UpdateItemList(items);

    public void Vending_onVendingDataChange(VendingData data)
    {
        if (!data.isStarted)
            Hide();
    }

    /// <summary>For a button of the stall's owner.</summary>
    public void OnClickStop() =>
        UISceneGlobal.Singleton?.ShowOfferDialog(
            LanguageManager.GetText(nameof(UITextKeys.UI_STOP_VENDING)),
            LanguageManager.GetText(nameof(UITextKeys.UI_STOP_VENDING_DESCRIPTION)),
            () => Own?.CallServerStopVending());

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _itemListEventSetupManager.OnEnable(ItemSelectionManager, uiSelectedItem);
        Visit();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Leave();
        _itemListEventSetupManager.OnDisable();
        ownerObjects.SetActive(false);
        nonOwnerObjects.SetActive(false);
    }

    protected override void UpdateUI()
    {
        // Null means no visit. A visited character that has since vanished isn't null, so it gets
        // as far as the Exists check and closes the window.
        if (_entity is null)
            return;
        var isHere = _entity.Exists()
            && GameInstance.PlayingCharacterEntity is { } player && player.Exists()
            && (player == _entity || player.TryReach(_entity.ObjectId, out BasePlayerCharacterEntity? _));
        if (!isHere)
            Hide();
    }

    protected override void UpdateData()
    {
        // While the window is hidden nothing is subscribed; OnEnabled visits later with the Data
        // set by then.
        if (GameObject.ActiveInHierarchy)
            Visit();
    }

    // The server tells only customers what is sold.
    private void Visit()
    {
        // OnEnabled and UpdateData can both come here for the same stall. Without this the second
        // call would unsubscribe, subscribe again and empty the rows in between.
        if (_entity == Data)
            return;
        // Needs the old _entity to unhook from, so it comes before the new one is set.
        Leave();
        _entity = Data;
        if (!_entity.Exists() || _entity.Get<PlayerCharacterVendingComponent>() is not { } vending)
            return;
        textTitle?.Write(formatKeyTitle, Markup.Neutralize(vending.Data.title));
        var isOwn = _entity == GameInstance.PlayingCharacterEntity;
        ownerObjects.SetActive(isOwn, otherwise: nonOwnerObjects);
        vending.onUpdateItems += Vending_onUpdateItems;
        vending.onVendingDataChange += Vending_onVendingDataChange;
        // The player's own goods are at hand. Another's rows start empty and fill through
        // Vending_onUpdateItems, which is hooked up before the subscription is sent.
        UpdateItemList(isOwn ? vending.Items : []);
        if (!isOwn)
            Own?.CallServerSubscribe(_entity.ObjectId);
    }

    private void Leave()
    {
        if (_entity.Exists() && _entity.Get<PlayerCharacterVendingComponent>() is { } vending)
        {
            vending.onUpdateItems -= Vending_onUpdateItems;
            vending.onVendingDataChange -= Vending_onVendingDataChange;
            // Visit doesn't subscribe to the player's own stall, so there is nothing to undo for
            // it.
            if (vending != Own)
                Own?.CallServerUnsubscribe();
        }
        _entity = null;
    }
}
