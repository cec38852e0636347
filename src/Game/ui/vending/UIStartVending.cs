/*
 * Keeps a draft of a stall on the player's side until he opens it: _items holds the id, amount and
 * price of each thing, and the list goes to the server only in Open. Adding or removing a thing
 * ends in UpdateItemList, which builds the rows anew. The rows call back with their index for
 * prices and removal, so an index means a place in _items throughout. Enabling the window empties
 * the draft.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>A stall before it opens: the player puts things into it, names their prices and the stall.</summary>
public partial class UIStartVending : UIBase
{
    public InputFieldWrapper? inputTitle;
    public UIVendingItem? uiSelectedItem;
    public UIVendingItem? uiItemPrefab;
    public Transform? uiItemContainer;

    /// <summary>Off as long as there is nothing to sell.</summary>
    public Button? startButton;

    private readonly StartVendingItems _items = [];
    private readonly UISelectionManagerShowOnSelectEventManager<VendingItem, UIVendingItem> _itemListEventSetupManager = new();

    public UIList ItemList => field ??= Add<UIList>().With(uiItemPrefab?.GameObject, uiItemContainer);

    public UIVendingItemSelectionManager ItemSelectionManager =>
        (field ??= GetOrAdd<UIVendingItemSelectionManager>()).With(UISelectionMode.Toggle);

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player : null;

    /// <summary>Who sells already sees his stall instead.</summary>
    public override void Show()
    {
        if (Player is { } player && player.Get<PlayerCharacterVendingComponent>() is { Data.isStarted: true })
            BaseUISceneGameplay.Singleton?.ShowVending(player);
        else
            base.Show();
    }

    public override void OnShow() => GenericLayoutPanel.Instance?.OpenBag(this);

    public void AddItem(string id, int amount, int price)
    {
        var message = Add(id, amount, price);
        if (message != UITextKeys.NONE)
            ClientGenericActions.ClientReceiveGameMessage(message);
    }

    public void RemoveItem(int index)
    {
        // As uint, a negative index becomes a huge one, so a single comparison refuses -1 as well
        // as Count.
        if ((uint)index >= (uint)_items.Count)
            return;
        _items.RemoveAt(index);
        UpdateItemList();
    }

    /// <summary>
    /// A negative price leaves the old one. The rows aren't rebuilt, so the one being typed in
    /// stays as it is.
    /// </summary>
    public void SetPrice(int index, int price)
    {
        if ((uint)index < (uint)_items.Count && price >= 0)
            _items[index] = _items[index] with { price = price };
    }

    public int GetPrice(int index) => (uint)index < (uint)_items.Count ? _items[index].price : 0;

    public void UpdateItemList()
    {
        var manager = ItemSelectionManager;
        manager.DeselectSelectedUI();
        manager.Clear();
        ItemList.HideAll();
        ItemList.Generate(_items, (index, entry, made) =>
        {
            // A thing that has left the bag isn't set up as a row but stays in _items, so the
            // indices of the others still fit.
            if (Player is not { } player || player.IndexOfNonEquipItem(entry.id) is not (>= 0 and var place) || made?.Get<UIVendingItem>() is not { } row)
                return;
            // A clone, since the amount is replaced: 3 offered out of 10 shows 3, and the bag
            // keeps its 10.
            var item = player.NonEquipItems[place].Clone();
            item.amount = entry.amount;
            row.uiStartVending = this;
            row.Subject = entry.id;
            row.Setup(new VendingItem { item = item, price = entry.price }, player, index);
            manager.Add(row);
        });
        manager.Get(0)?.OnClickSelect();
        startButton?.AllowIf(_items.Count > 0, "TEXT_STALL_HINT", Reason.Hint);
    }

    /// <summary>For a button. Things without a price go to whoever comes first, so that has to be meant.</summary>
    public void OnClickStart()
    {
        if (_items.Exists(static item => item.price == 0))
            UISceneGlobal.Singleton?.ShowDangerDialog(
                LocalizeManager.Instance.GetText("TEXT_OPEN_STALL"),
                LocalizeManager.Instance.GetText("TEXT_FREE_WARES"),
                LocalizeManager.Instance.GetText("TEXT_DO_GIVE_AWAY"),
                Open);
        else
            Open();
    }

    // The panel goes; whether the stall opens, everybody sees.
    private void Open()
    {
        // The window hides only if the call returns true; otherwise it stays open with the draft
        // as it was.
        if (Player?.Get<PlayerCharacterVendingComponent>() is { } vending && vending.CallServerStartVending(inputTitle?.text ?? "", _items))
            Hide();
    }

    protected override void OnEnabled()
    {
        _itemListEventSetupManager.OnEnable(ItemSelectionManager, uiSelectedItem);
        inputTitle?.text = "";
        _items.Clear();
        UpdateItemList();
    }

    protected override void OnDisabled() => _itemListEventSetupManager.OnDisable();

    /// <summary>
    /// Returns NONE once the thing is in the draft, or the message of the first check that fails,
    /// and then the draft is unchanged.
    /// </summary>
    private UITextKeys Add(string id, int amount, int price)
    {
        if (_items.Count >= GameInstance.Singleton.vendingItemsLimit)
            return UITextKeys.UI_ERROR_REACHED_VENDING_ITEMS_LIMIT;
        if (Player is not { } player || player.IndexOfNonEquipItem(id) is not (>= 0 and var index))
            return UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
        var held = player.NonEquipItems[index];
        if (held.IsEmptySlot())
            return UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        if (held.GetItem() is { restrictDealing: true })
            return UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED;
        // The same thing may stand in several entries, so they count together: with 10 held and 4
        // and 3 in the draft, 3 more fit and 4 don't. The sum is a long, so large amounts can't
        // overflow an int.
        if (held.amount < _items.Sum(entry => entry.id == id ? (long)entry.amount : 0) + amount)
            return UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        _items.Add(new StartVendingItem { id = id, amount = amount, price = price });
        UpdateItemList();
        return UITextKeys.NONE;
    }
}
