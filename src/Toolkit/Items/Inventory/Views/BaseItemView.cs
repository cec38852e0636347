/*
 * Shows one stack in a cell: Init keeps the stack and its master data, then OnInit starts loading
 * the picture and writes name and amount. Select, UnSelect and Use do nothing here; derived cells
 * override them.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>One stack: its picture, name and amount.</summary>
public abstract class BaseItemView<T1, T2> : Component where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    public Transform itemImageTransform = null!;
    public Label? itemNameText;
    public Label? amountText;

    protected T2 data = null!;
    protected T1 masterData = null!;
    protected Image? previewImage;

    private readonly LateCopy picture = new();

    public bool IsUsing => data.isUsing;

    public void Init(T2 itemData)
    {
        data = itemData;
        // The inventory sets this when it adds the stack, so a stack must have been added before
        // it's shown.
        masterData = itemData.MasterData;
        OnInit();
    }

    public virtual void OnInit()
    {
        LoadPreviewImage();
        SetDisplayName(masterData.displayName);
        SetAmount(data.amount.ToString("N0"));
    }

    public virtual void LoadPreviewImage()
    {
        previewImage = null;
        Load().Forget();

        async Task Load()
        {
            // Falls back to the master id if no picture is named.
            var key = string.IsNullOrEmpty(masterData.previewImageName) ? masterData.id : masterData.previewImageName;
            if (await picture.Show(key, itemImageTransform) is { } made) // else a later one may be there already
                previewImage = made.Get<Image>();
        }
    }

    public virtual void SetDisplayName(string name) => itemNameText?.Text = name;

    /// <summary>
    /// Changes the label only, not the stack.
    /// </summary>
    public virtual void SetAmount(string text) => amountText?.Text = text;

    public virtual void Select() { }

    public virtual void UnSelect() { }

    public virtual void Use() { }
}
