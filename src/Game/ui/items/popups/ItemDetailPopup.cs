using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What kind of thing an item is, and what can be made of it.</summary>
public partial class ItemDetailPopup : BaseDialog
{
    public TextWrapper titleText = null!;
    public TextWrapper descriptionText = null!;
    public UIMaterialForCraft uimaterialForCraft = null!;
    public Image itemIcon = null!;
    public Button closeButton = null!;

    public static ItemDetailPopup? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>In the popup that is open, or in a new one.</summary>
    public static async Task Open(BaseItem item)
    {
        if (Instance is null && UIManager.Instance is { } ui)
            await ui.CreateDialog<ItemDetailPopup>();
        Instance?.SetData(item);
    }

    public void SetData(BaseItem baseItem)
    {
        itemIcon.Sprite = baseItem.Icon;
        titleText.text = LocalizeManager.Instance.TryGetText(baseItem.Title, out var title) ? title : baseItem.Title;
        descriptionText.text = LocalizeManager.Instance.TryGetText($"{baseItem.Id}_description", out var text) ? text : baseItem.Description;
        uimaterialForCraft.SetData(baseItem.listCanCraftItemId);
    }

    protected override void OnCreated()
    {
        Instance = this;
        closeButton.onClick.Set(Close);
    }
}
