/*
 * Lists recipes as cells and shows the ingredients of the selected one. OnAwake connects the
 * buttons; Init hands over the manager, which the list and the selection need, and creates the
 * cells. A click or toggle leads to OnSelect, which builds the ingredient rows. OnCraftCompleted
 * has the manager do the crafting and then selects the recipe again to refresh them.
 */
using Brevant;
using Engine.Widgets;

namespace Toolkit;

/// <summary>
/// Recipes of one type, and what the selected one takes. A derived view decides how many tries succeed and tells
/// <see cref="OnCraftCompleted"/>.
/// </summary>
public abstract partial class BaseCraftView<tBlueprint, tManager, tInventory, tMaster, tItem> : BaseDialog
    where tBlueprint : BaseBlueprintData
    where tManager : BaseCraftManager<tBlueprint, tInventory, tMaster, tItem>
    where tInventory : BaseInventoryController<tMaster, tItem>
    where tMaster : BaseItemMasterData
    where tItem : BaseItemData<tMaster>, new()
{
    private const string ChooseFirst = "First choose a recipe.";
    private const string TooFew = "Not enough ingredients";

    public BaseBlueprintView<tBlueprint, tMaster> itemPrefab = null!;
    public Transform itemContainer = null!;
    public Transform ingredientContainer = null!;
    public Button closeButton = null!;
    public BaseIngredientView ingredientItemPrefab = null!;
    public Image itemInfoImage = null!;
    public Label? itemInfoName;
    public Label? itemInfoDetail;
    public Button? craftButton;

    protected tManager manager = null!;
    /// <summary>
    /// Indexed like the blueprints of the last list made; the click handlers pass these indexes to
    /// OnSelect.
    /// </summary>
    protected BaseBlueprintView<tBlueprint, tMaster>[] items = [];
    protected BaseBlueprintView<tBlueprint, tMaster>? selectedItem;
    /// <summary>
    /// Row i belongs to mashes[i] of the selected recipe. SetAmount relies on that, so rows of a
    /// former recipe mustn't stay in it.
    /// </summary>
    protected List<BaseIngredientView> ingredientItemList = [];
    protected ToggleGroup? group;
    /// <summary>
    /// Only means something while selectedItem is set: it starts at 0 with nothing selected, and
    /// OnUnSelect makes it -1.
    /// </summary>
    protected int selectedItemIndex;

    private readonly LateCopy itemImage = new();

    protected GameObject? itemImageObject => itemImage.Shown;

    public override void OnAwake()
    {
        base.OnAwake();
        ingredientItemList = [];
        craftButton?.onClick.Add(OnCraftClick);
        craftButton?.Allow(ChooseFirst, Reason.Hint);
        PrepareAmount();
        closeButton.onClick.Add(Close);
    }

    public abstract void OnCraftClick();

    public abstract void OnCraftFailed(string message);

    public virtual void Init(tManager manager, bool isToggle)
    {
        this.manager = manager;
        group = isToggle ? CellClicks.MakeGroup(itemContainer) : null;
        CreateItemList(0, isToggle);
    }

    /// <summary>Cells that were made before stay.</summary>
    public virtual void CreateItemList(uint type, bool isToggle)
    {
        // If this fails, items and the cells stay as they were.
        if (!manager.TryGetBlueprintsByType(type, out var blueprints))
        {
            Log.Error($"CraftView CreateItemList Failed: type {type} is empty.");
            return;
        }
        items = new BaseBlueprintView<tBlueprint, tMaster>[blueprints!.Length];
        for (var i = 0; i < items.Length; i++)
        {
            // The handlers run after the loop, when i has reached items.Length, so each needs its
            // own copy.
            var index = i;
            var cell = items[i] = itemPrefab.Copy(itemContainer.GameObject);
            cell.Init(blueprints[i]);
            // A toggle cell also reports being switched off, which unselects; a plain click only
            // selects. The group is made here if Init made none.
            if (!isToggle)
                CellClicks.OnClick(cell, () => OnSelect(index));
            else
                CellClicks.Join(cell, group ??= CellClicks.MakeGroup(itemContainer), isOn => OnToggled(index, isOn));
        }
    }

    public virtual void DisplayCraftInfo(tBlueprint? blueprintData)
    {
        // Removes the former picture first, so that a null recipe leaves the panel empty.
        itemImage.Clear();
        itemInfoName?.Text = blueprintData?.displayName ?? "";
        itemInfoDetail?.Text = blueprintData?.description ?? "";
        if (blueprintData is not null)
            itemImage.Show(blueprintData.previewImageName, itemInfoImage.Transform).Forget();
    }

    public virtual void OnSelect(int index)
    {
        if (index < 0 || index >= items.Length)
            return;
        ClearIngredients();
        EnableAmount(true);
        selectedItemIndex = index;
        selectedItem = items[index];
        selectedItem.Select();
        // Needs selectedItem to be set already. It also puts the amount back to 1, which is why
        // the rows below show mashes[i].amount unmultiplied.
        var isFulfilled = IsCraftFulfilled(1, out var fulfilled);
        var mashes = selectedItem.BlueprintData.mashes;
        for (var i = 0; i < mashes.Length; i++)
        {
            var inventory = manager.InventoryController;
            var row = ingredientItemPrefab.Copy(ingredientContainer.GameObject);
            // An ingredient without master data is listed by its id.
            var name = inventory.GetMasterData(mashes[i].masterId)?.displayName ?? mashes[i].masterId;
            row.Init(name, inventory.GetTotalAmount(mashes[i].masterId), mashes[i].amount, fulfilled?[i] == true);
            ingredientItemList.Add(row);
        }
        craftButton?.Allow(isFulfilled ? "" : TooFew, Reason.Lack);
    }

    public virtual void OnUnSelect()
    {
        EnableAmount(false);
        ClearIngredients();
        selectedItem = null;
        selectedItemIndex = -1;
    }

    /// <summary>Takes the ingredients and shows what is left.</summary>
    public virtual void OnCraftCompleted(int craftAmount, int successAmount)
    {
        if (selectedItem is null)
            return;
        if (!manager.TryCraft(selectedItem.BlueprintData, craftAmount, successAmount))
            OnCraftFailed("Craft Failed: internal error. Please, restart the game.");
        // OnUnSelect sets selectedItemIndex to -1, which OnSelect would ignore, so the index is
        // kept here. Selecting again reads the inventory totals anew, and happens even if TryCraft
        // has failed.
        var index = selectedItemIndex;
        OnUnSelect();
        OnSelect(index);
        if (successAmount < 1)
            OnCraftFailed("Craft Failed: good luck next time.");
    }

    private void OnToggled(int index, bool isOn)
    {
        if (isOn)
            OnSelect(index);
        else
            OnUnSelect();
    }

    private void ClearIngredients()
    {
        foreach (var row in ingredientItemList)
            row.GameObject.Destroy();
        ingredientItemList.Clear();
    }
}
