/*
 * Lays a recipe's materials out over fixed places, found by category, instead of making rows.
 * SetDefaults empties the places and turns the button off. UpdateData does that first, hides the
 * places if there is something to show, and then has Show fill and reveal the place that fits each
 * item. The main item is only reset when the panel is enabled, since UpdateData leaves it alone.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>What a craft takes, each material in the place of its category.</summary>
public partial class UICraftItemReqAmounts : UIItemAmounts
{
    public UIItemCraftReq[] materials = [];

    /// <summary>What is made.</summary>
    public UIItemCraftReq mainItem;

    public Sprite? defaultIcon;
    public Button? craftBtn;
    public TextWrapper? craftBtnLabel;

    /// <summary>
    /// Raises the first letter and those after a space and keeps the rest, so "dark wood" becomes
    /// "Dark Wood".
    /// </summary>
    public static string UppercaseWords(string value)
    {
        var letters = value.ToCharArray();
        for (var i = 0; i < letters.Length; i++)
        {
            if (i == 0 || letters[i - 1] == ' ')
                letters[i] = char.ToUpperInvariant(letters[i]);
        }
        return new(letters);
    }

    public void SetDefaults(bool affectMainItem)
    {
        foreach (var place in materials)
        {
            // The text to look up is made from the category: material_iron loses its prefix and
            // becomes Iron, which is also what is shown if there is no translation.
            place.uiTitle?.text = string.IsNullOrEmpty(place.category)
                ? Translate("Sacrifice")
                : Translate(UppercaseWords(place.category.Replace("material_", "")));
            place.uiAmountReq?.text = "";
            place.uiAmountReq?.SetGameObjectActive(false);
            place.imageIcon?.Sprite = defaultIcon;
        }
        if (affectMainItem)
        {
            mainItem.uiTitle?.text = Translate("Select an item");
            mainItem.imageIcon?.Sprite = defaultIcon;
        }
        // Off until UpdateData meets a material, so an empty recipe leaves it off.
        craftBtn?.AllowIf(false, "TEXT_SELECT_ITEM", Reason.Hint);
        craftBtnLabel?.text = Translate("Craft");
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetDefaults(true);
    }

    protected override void UpdateData()
    {
        SetDefaults(false);
        // A recipe only shows the places that it fills.
        foreach (var place in materials)
            SetRowActive(place, Data is not { Count: > 0 });
        foreach (var (item, amount) in Data ?? [])
        {
            Show(item, amount);
            craftBtn?.Allow();
        }
    }

    private void Show(BaseItem item, int amount)
    {
        // The first match wins, and a place without a category takes any item. Such a place has to
        // stand behind those with a category, or it catches their items first.
        var index = Array.FindIndex(materials, place => string.IsNullOrEmpty(place.category) || place.category == item.Category);
        if (index < 0)
            return;
        var place = materials[index];
        SetRowActive(place, true);
        var owned = CountOwned(item);
        var needed = displayType == DisplayType.Simple ? Signed(amount, "N0", isBonus) : TextFormat.Number(amount, "N0");
        // A place without a category also names the level, such as Sword+5 for a MaxLevel of 5,
        // because CountOwned asks for equipment at that level.
        place.uiTitle?.text = string.IsNullOrEmpty(place.category) ? TextFormat.Format("{0}+{1}", item.Title, item.MaxLevel) : item.Title;
        // Owning exactly the amount is enough: 5 of 5 takes the normal format, 4 of 5 the other.
        place.uiAmountReq?.text = Write(owned < amount ? formatKeyAmountNotEnough : formatKeyAmount, TextFormat.Number(owned, "N0"), needed);
        place.uiAmountReq?.SetGameObjectActive(true);
        place.imageIcon?.Sprite = item.Icon;
    }

    /// <summary>
    /// Works through the parent of the title, so a place without a title isn't switched at all.
    /// </summary>
    private static void SetRowActive(UIItemCraftReq place, bool isActive) => place.uiTitle?.Transform.Parent?.GameObject.SetActive(isActive);

    // Categories are data, and any game has its own.
    private static string Translate(string text) => LocalizeManager.Instance.TryGetText(text, out var found) ? found : text;

    // Equipment is only good for crafting once it's fully refined.
    private static int CountOwned(BaseItem item) =>
        GameInstance.PlayingCharacter is not { } player ? 0
        : item.IsEquipment() ? player.CountEquippableItemFromAllStorages(item.DataId, item.MaxLevel)
        : player.CountItemFromAllStorages(item.DataId);
}
