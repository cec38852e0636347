using Brevant;
using Engine.Widgets;

namespace Torvane;

// Everything about the item, in a popup. A blueprint has one of its own.
public partial class UICharacterItem
{
    public Button? buttonClick;
    public Button? closeButton;
    public ButtonsActivatorForUICharacterItem? buttonActivator;

    private static readonly PopupPlace<ItemDialogPopup> details = new();
    private static readonly PopupPlace<ItemBluePrintPopup> blueprints = new();
    private static (UICharacterItem Entry, BaseItem Item)? wanted;

    /// <summary>Also the one that is still on its way.</summary>
    public static void ClosePopup()
    {
        wanted = null;
        ItemDialogPopup.Instance?.Close();
    }

    public async Task OpenPopup()
    {
        if (Item is not { } item)
            return;
        var click = (this, item);
        wanted = click;
        var isBlueprint = item is CraftItem;
        Close(!isBlueprint);
        // Two quick clicks make one popup.
        if (isBlueprint && ItemBluePrintPopup.Instance is null)
            await blueprints.Open();
        else if (!isBlueprint && ItemDialogPopup.Instance is null)
            await details.Open();
        if (wanted != click || !this.Exists() || Item != item)
        {
            // It opens as soon as it's made, and nobody would fill it.
            if (wanted is not { } newest || newest == click || newest.Item is CraftItem != isBlueprint)
                Close(isBlueprint);
        }
        else if (isBlueprint)
        {
            ItemBluePrintPopup.Instance?.Show(true);
            ItemBluePrintPopup.Instance?.SetItem(CharacterItem, this);
        }
        else
        {
            ItemDialogPopup.Instance?.Show(true);
            ItemDialogPopup.Instance?.SetItem(CharacterItem, this);
        }
    }

    /// <summary>For buttons: closes the popup that shows this.</summary>
    public void CloseDetail()
    {
        GameObject.SafeSetActive(false);
        GameObject.Transform.Parent?.GameObject.Get<BaseDialog>()?.Close();
    }

    /// <summary>Lets the buttons follow the record.</summary>
    public void Init()
    {
        buttonActivator ??= Get<ButtonsActivatorForUICharacterItem>();
        if (buttonActivator is null)
            return;
        if (NpcDialogPopup.Instance is { IsShopOpen: true } && InventoryType == InventoryType.NonEquipItems)
        {
            buttonActivator.SetItem(this);
            buttonActivator.OnNpcSellItemDialogAppear();
            return;
        }
        buttonActivator.Init(this);
    }

    /// <summary>What another entry shows, with the buttons for it.</summary>
    internal void ShowSameAs(UICharacterItem entry)
    {
        Setup(entry.Data, GameInstance.PlayingCharacterEntity, entry.IndexOfData);
        Init();
        ForceUpdate();
        if (NpcDialogPopup.Instance is { IsShopOpen: true })
            Init(); // the update has brought back the usual buttons
    }

    protected override void OnStarted()
    {
        buttonClick?.onClick.Set(() =>
        {
            if (selectionManager is { selectionMode: UISelectionMode.SelectMultiple })
                OnClickSelect();
            else
                OpenPopup().Forget();
        });
        closeButton?.onClick.Set(CloseDetail);
    }

    private static void Close(bool isBlueprint)
    {
        if (isBlueprint)
            ItemBluePrintPopup.Instance?.Close();
        else
            ItemDialogPopup.Instance?.Close();
    }
}
