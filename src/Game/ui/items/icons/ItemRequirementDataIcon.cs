/*
 * Shows an owned amount against a needed one for an item, a liquid or any item of a kind. SetItem
 * and SetLiquid end in Write, which picks the colour, and TryShowKind goes through SetItem.
 * SetEmptyItemType and ShowFuel cover having nothing and hide the picture, so the others switch it
 * back on first.
 */
using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>How many are there of how many are needed; red if that isn't enough.</summary>
public partial class ItemRequirementDataIcon : ItemDataIcon
{
    private const string amountFormat = "{0}/{1}";
    private const string disableAmountFormat = "<color=red>{0}</color>/{1}";

    public List<IconLiuidSprites> liquidSprites = [];

    public void SetItem(BaseItem item, int amount, int requireAmount)
    {
        EnableItemIcon(true);
        InitButton(item);
        // This writes the bare amount into the same text, so Write has to come after it.
        SetItem(item, amount);
        Get<StoryTip>()?.Tell(item, amount < requireAmount);
        Write(amount, requireAmount);
    }

    public void InitButton(BaseItem item)
    {
        clickButton?.GameObject.SetActive(true);
        clickButton?.onClick.Set(() => OpenPopupDetail(item).Forget());
    }

    public Task OpenPopupDetail(BaseItem item) => ItemDetailPopup.Open(item);

    public void SetLiquid(LiquidType liquidType, int amount, int requireAmount)
    {
        EnableItemIcon(true);
        // A liquid has no item popup to open, so handlers left by an earlier item are dropped.
        clickButton?.onClick.RemoveAll();
        itemIcon.Sprite = liquidSprites.Find(entry => entry.liquidType == liquidType)?.sprite;
        itemName?.text = LocalizeManager.Instance.TryGetText(liquidType.ToString(), out var name) ? name : liquidType.ToString();
        Get<StoryTip>()?.Tell(
            GameInstance.Items.Values.OfType<LiquidContainerItem>().FirstOrDefault(bottle => bottle.TryGetItem(liquidType, out _)),
            amount < requireAmount,
            LocalizeManager.Instance.TryGetText($"TEXT_FILL_{liquidType}", out var way) ? way : null);
        Write(amount, requireAmount);
    }

    public void SetEmptyItemType(string itemTypeName, int requireAmount)
    {
        amountText?.text = TextFormat.Format(disableAmountFormat, 0, requireAmount);
        itemName?.text = itemTypeName;
        EnableItemIcon(false);
    }

    /// <summary>Any item of the kind will do; the first that the player has stands for all.</summary>
    /// <returns>False if he has none.</returns>
    public bool TryShowKind<T>(int needed) where T : BaseItem
    {
        // Nothing has been drawn yet when this gives up, so the caller is free to show its own
        // fallback.
        if (GameInstance.PlayingCharacter is not { } player || player.GetItemTypeFromAllStorages<T>(1, 1)?.GetItem() is not { } item)
            return false;
        SetItem(item, player.CountItemTypeFromAllStorages<T>(), needed);
        // SetItem has just written the item's own title, so this has to follow it.
        itemName?.text = NameAny(item);
        return true;
    }

    public void ShowFuel(int needed)
    {
        if (TryShowKind<FuelItem>(needed))
            return;
        EnableItemIcon(false);
        SetAmount(needed);
        // Replaces the text that SetAmount has just written: needed 3 reads "0/3" with the 0 in
        // red.
        Write(0, needed);
    }

    /// <summary>Says that others of its kind are as good.</summary>
    public static string NameAny(BaseItem item) =>
        TextFormat.Format(LocalizeManager.Instance.GetText(item is WoodItem ? "TEXT_ANY_WOOD" : "TEXT_ANY_FUEL"), item.Title);

    public void EnableItemIcon(bool enable) => itemIcon.GameObject.SetActive(enable);

    /// <summary>
    /// Exactly enough is enough: 5 of 5 is plain, 4 of 5 has a red 4.
    /// </summary>
    private void Write(int amount, int requireAmount) =>
        amountText?.text = TextFormat.Format(amount >= requireAmount ? amountFormat : disableAmountFormat, amount, requireAmount);

    public partial class IconLiuidSprites
    {
        public LiquidType liquidType;
        public Sprite? sprite;
    }
}
