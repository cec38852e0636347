/*
 * Makes a cell for each stack and connects its click or toggle to OnSelect. OnSelect and Use both
 * go through Choose, which checks the index and remembers the cell, before they call the cell's
 * own Select or Use. The view holds the caller's array and stacks, not copies, so a cell that
 * changes its stack changes the caller's. DisplayItemInfo fills the detail panel and leaves the
 * selection alone.
 */
using Brevant;
using Engine.Widgets;

namespace Toolkit;

/// <summary>Lists stacks, of which one can be selected, used and shown in detail.</summary>
public abstract class BaseInventoryView<T1, T2> : BaseDialog where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    public BaseItemView<T1, T2> itemPrefab = null!;
    public Transform itemContainner = null!;
    public Button closeButton = null!;
    public Image itemInfoImage = null!;
    public Label? itemInfoName;
    public Label? itemInfoDetail;

    protected T2[] data = [];
    protected BaseItemView<T1, T2>[] items = [];
    /// <summary>
    /// Starts at 0 although nothing is selected then; a null selectedItem tells the difference.
    /// </summary>
    protected int selectedItemIndex;
    protected BaseItemView<T1, T2>? selectedItem;

    private readonly LateCopy itemInfo = new();

    /// <summary>The picture of the stack that is shown in detail.</summary>
    protected GameObject? itemInfoObject => itemInfo.Shown;

    public override void OnAwake()
    {
        base.OnAwake();
        closeButton.onClick.Add(Close);
    }

    /// <summary>Cells that were made before stay.</summary>
    public virtual void Init(T2[] data, bool isToggle)
    {
        this.data = data;
        var group = isToggle ? CellClicks.MakeGroup(itemContainner) : null;
        items = new BaseItemView<T1, T2>[data.Length];
        for (var i = 0; i < data.Length; i++)
        {
            // The handler runs after the loop and needs its own copy of i.
            var index = i;
            var cell = items[i] = itemPrefab.Copy(itemContainner.GameObject);
            cell.Init(data[i]);
            if (group is null)
                CellClicks.OnClick(cell, () => OnSelect(index));
            else
                CellClicks.Join(cell, group, _ => OnSelect(index));
        }
    }

    public virtual void DisplayItemInfo(T2? itemData)
    {
        itemInfo.Clear();
        itemInfoName?.Text = itemData?.MasterData.displayName ?? "";
        itemInfoDetail?.Text = itemData?.MasterData.description ?? "";
        if (itemData is null)
            return;
        // A kind that names no picture is shown with the asset named by its master id.
        var picture = itemData.MasterData.previewImageName;
        itemInfo.Show(string.IsNullOrWhiteSpace(picture) ? itemData.masterId : picture, itemInfoImage.Transform).Forget();
    }

    public virtual void OnSelect(int index)
    {
        if (Choose(index))
            selectedItem!.Select();
    }

    /// <summary>
    /// Also makes the cell the selected one, but without calling its Select.
    /// </summary>
    public virtual void Use(int index)
    {
        if (Choose(index))
            selectedItem!.Use();
    }

    public virtual void UseSelectedItem() => selectedItem?.Use();

    private bool Choose(int index)
    {
        // A bad index keeps the former selection.
        if (index < 0 || index >= items.Length)
            return false;
        selectedItemIndex = index;
        selectedItem = items[index];
        return true;
    }
}
