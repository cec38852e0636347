/*
 * Fills one cell with a recipe: Init stores the data and then runs OnInit, which starts loading
 * the picture and sets the name. The picture may arrive later than the name. Select, UnSelect and
 * Use are empty hooks for derived cells.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>One recipe in a list.</summary>
public abstract class BaseBlueprintView<tBlueprint, tMaster> : Component where tBlueprint : BaseBlueprintData where tMaster : BaseItemMasterData
{
    public Transform itemImageTransform = null!;
    public Label? itemNameText;
    public Label? amountText;

    protected tBlueprint data = null!;
    protected Image? previewImage;

    private readonly LateCopy picture = new();

    public tBlueprint BlueprintData => data;

    public void Init(tBlueprint data)
    {
        this.data = data;
        OnInit();
    }

    public virtual void OnInit()
    {
        LoadPreviewImage();
        SetDisplayName(data.displayName);
    }

    public virtual void LoadPreviewImage()
    {
        previewImage = null;
        Load().Forget();

        async Task Load()
        {
            // A recipe that names no picture is shown with the asset named by its craftId.
            var key = string.IsNullOrEmpty(data.previewImageName) ? data.craftId : data.previewImageName;
            if (await picture.Show(key, itemImageTransform) is { } made) // else a later one may be there already
                previewImage = made.Get<Image>();
        }
    }

    public virtual void SetDisplayName(string name) => itemNameText?.Text = name;

    public virtual void Select() { }

    public virtual void UnSelect() { }

    public virtual void Use() { }
}
