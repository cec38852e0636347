/*
 * Fills an item's picture, rarity frame, name and amount from an inventory record or from an item
 * with an amount. Clicks reach whatever SetCallbackOnClick stored last. Only the SetData for
 * inventory records wires the button itself; after the other one, the user calls InitButton.
 */
using System.Globalization;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A picture of an item, with a text or two.</summary>
public partial class ItemIcon : Component
{
    public Image Icon = null!;

    /// <summary>Belongs to the document; nobody writes it.</summary>
    public Image? rarity;

    /// <summary>Behind the icon.</summary>
    public Image? rarityFrame;

    public TextWrapper? textitemName;
    public TextWrapper? textAmount;

    /// <summary>Its level.</summary>
    public TextWrapper? textItemQuantity;

    /// <summary>How likely one gets it.</summary>
    public TextWrapper? textChance;

    public Button? buttonClick;

    [RunTime] private Action? callback;

    public void SetData(UICharacterItemData characterItemData, BaseItem item)
    {
        Icon.Sprite = item.Icon;
        rarityFrame.ShowRarity(item);
        var entry = characterItemData.characterItem;
        textItemQuantity?.text = entry.level == 0 ? "" : entry.level.ToString(CultureInfo.InvariantCulture);
        // An item that doesn't stack needs no count; 5 of a stack of 20 reads "5/20".
        textAmount?.text = item.MaxStack == 1 ? "" : $"{entry.amount}/{item.MaxStack}";
        ShowName(item);
        InitButton();
    }

    public void SetData(ItemAmount itemAmount)
    {
        Icon.Sprite = itemAmount.item?.Icon;
        rarityFrame.ShowRarity(itemAmount.item);
        textAmount?.text = itemAmount.amount.ToString(CultureInfo.InvariantCulture);
        if (itemAmount.item is { } item)
            ShowName(item);
    }

    public void InitButton()
    {
        // The field is read at the click, so the callback may be set or swapped after this.
        buttonClick?.onClick.Set(() => callback?.Invoke());
    }

    public void SetCallbackOnClick(Action? callback) => this.callback = callback;

    public void OverrideTextAmount(string text) => textAmount?.text = text;

    private void ShowName(BaseItem item)
    {
        // A localized text for the default title wins over the item's own title.
        textitemName?.text = LocalizeManager.Instance.TryGetText(item.DefaultTitle, out var title) ? title : item.Title;
        Get<StoryTip>()?.Tell(item);
    }
}
