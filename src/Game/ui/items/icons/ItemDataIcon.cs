/*
 * Shows one item with its icon, rarity background, title and amount, and remembers item and amount
 * for those who ask. The one-argument SetItem draws all but the amount; the two virtual overloads
 * call it and add the amount, so a derived icon overrides those to show more. The click button and
 * the select frame start hidden.
 */
using System.Globalization;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>An item and how many of it.</summary>
public partial class ItemDataIcon : Component
{
    public Image itemIcon = null!;
    public Image? selectFrame;
    public Image? background;
    public TextWrapper? itemName;
    public TextWrapper? amountText;
    public Button? clickButton;

    protected BaseItem? baseItem;
    protected int amount;

    public BaseItem? Item => baseItem;

    public int DataId => baseItem?.DataId ?? 0;

    public string ItemName => baseItem?.Title ?? "Unknown";

    public int Amount => amount;

    public void SetItem(BaseItem item)
    {
        baseItem = item;
        itemIcon.Sprite = item.Icon;
        var frames = GameInstance.Singleton.rarityIcons;
        // With four frames, rarities 0 to 3 pick one; any other leaves the background as it is.
        if (item.rarity >= 0 && item.rarity < frames.Length)
            background?.Sprite = frames[item.rarity];
        itemName?.text = item.Title;
    }

    public virtual void SetItem(BaseItem item, int amount)
    {
        SetItem(item);
        amountText?.text = amount.ToString(CultureInfo.InvariantCulture);
        this.amount = amount;
    }

    public virtual void SetItem(BaseItem item, string amount)
    {
        SetItem(item);
        amountText?.text = amount;
        // Text that isn't a whole number, such as "2/5", is shown but kept as 0.
        this.amount = int.TryParse(amount, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public void SetAmount(int amount)
    {
        if (amountText is null)
            return;
        amountText.text = amount.ToString(CultureInfo.InvariantCulture);
        this.amount = amount;
    }

    /// <summary>Each call adds one; none takes all away.</summary>
    public void SetOnClick(CALLBACK? onClick)
    {
        clickButton?.GameObject.SetActive(onClick is not null);
        if (onClick is null)
            clickButton?.onClick.RemoveAll();
        else
            clickButton?.onClick.Add(() => onClick());
    }

    public void Select() => selectFrame?.GameObject.SetActive(true);

    public void Deselect() => selectFrame?.GameObject.SetActive(false);

    protected override void OnCreated()
    {
        // A SetOnClick made before this runs has its button hidden again.
        clickButton?.GameObject.SetActive(false);
        selectFrame?.GameObject.SetActive(false);
    }
}
