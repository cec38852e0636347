/*
 * Shows one recipe with its product, materials, wood, gold and currencies, and can ask the server
 * to craft it at a workbench. Setup stores who crafts and where, then assigns the recipe.
 * UpdateData adds up the materials and shows the product, while UpdateUI compares the needs with
 * what the player has now and sets the button. Wood and gold are read from ItemCraft, so another
 * kind of recipe counts as needing none of either.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>A recipe: what it makes, and of what.</summary>
public partial class UIItemCraft : UISelectionEntry<BaseItemCraft?>
{
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UICharacterItem? uiCraftingItem;
    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextRequireGold;
    public TextWrapper? uiTextSimpleRequireGold;

    /// <summary>Any kind of wood will do. What is around it is seen with it.</summary>
    public TextWrapper? uiTextRequireWood;

    public Image? imageRequireWood;

    /// <summary>Off while something for it is missing.</summary>
    public Button? craftButton;

    /// <summary>
    /// Combined in UpdateData and only read in UpdateUI, so that a refresh doesn't add up the
    /// recipe again.
    /// </summary>
    private Dictionary<BaseItem, int> needs = [];

    public CrafterType CrafterType { get; set; }

    /// <summary>The workbench.</summary>
    public BaseGameEntity? TargetEntity { get; set; }

    public BaseItemCraft? ItemCraft => Data;

    public BaseItem? CraftingItem => Data?.CraftingItem;

    public int Amount => Data?.Amount ?? 0;

    public void Setup(CrafterType crafterType, BaseGameEntity? targetEntity, BaseItemCraft? data)
    {
        (CrafterType, TargetEntity) = (crafterType, targetEntity);
        // Comes last, so that whatever follows from the new recipe already finds its crafter type
        // and bench.
        Data = data;
    }

    /// <summary>For a button. Only workbenches take orders here.</summary>
    public void OnClickCraft()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || CraftingItem is not { } item)
            return;
        // Other crafter types send nothing, and neither does a bench that is gone, since the
        // request needs its ObjectId.
        if (CrafterType == CrafterType.Workbench && TargetEntity.Exists())
            player.Building.CallServerCraftItemByWorkbench(TargetEntity.ObjectId, item.DataId);
    }

    protected override void UpdateData()
    {
        // Stands before the early return, because UpdateUI needs it even where no widget shows the
        // product.
        needs = Data is null ? [] : GameDataHelpers.CombineItems(Data.RequireItems);
        if (!uiCraftingItem.Exists())
            return;
        // The product doesn't exist yet, so a CharacterItem is created just to be shown, with the
        // amount that the recipe yields.
        if (CraftingItem is { } item)
            uiCraftingItem.Setup(new(CharacterItem.Create(item, 1, Amount), 1, InventoryType.Unknow), GameInstance.PlayingCharacter, -1);
        uiCraftingItem.SetVisible(CraftingItem is not null);
    }

    // What the player has may have changed.
    protected override void UpdateUI()
    {
        // Stays NONE without a character or a recipe, because CanCraft isn't asked then.
        var obstacle = UITextKeys.NONE;
        if (GameInstance.PlayingCharacter is { } crafter)
            Data?.CanCraft(crafter, out obstacle);
        craftButton?.Allow(obstacle);
        if (uiRequireItemAmounts.Exists())
        {
            var isShown = CraftingItem is not null && needs.Count > 0;
            uiRequireItemAmounts.SetVisible(isShown);
            if (isShown)
            {
                // The mode is set before the data, as UICraftItemReqAmounts, for one, reads it
                // while it writes its places.
                uiRequireItemAmounts.displayType = UIItemAmounts.DisplayType.Requirement;
                uiRequireItemAmounts.Data = needs;
            }
        }
        ShowWood();
        ShowPrice();
    }

    private void ShowWood()
    {
        var needed = (Data as ItemCraft)?.RequireWoodAmount ?? 0;
        // Done before the return, so that a row used again for a recipe without wood loses what
        // the earlier one showed.
        uiTextRequireWood?.Transform.Parent?.GameObject.SetActive(needed > 0);
        if (needed == 0 || uiTextRequireWood is null || GameInstance.PlayingCharacter is not { } player)
            return;
        // One wood that the player has lends its name and picture, while the count below covers
        // all kinds together.
        var wood = player.GetItemTypeFromAllStorages<WoodItem>(1, 1)?.GetItem();
        var tip = uiTextRequireWood.GameObject.GetInParent<StoryTip>();
        if (wood is not null)
        {
            imageRequireWood?.Sprite = wood.Icon;
            tip?.Tell(wood, player.CountItemTypeFromAllStorages<WoodItem>() < needed);
        }
        else if (tip is not null)
        {
            // TellKind goes before Missing is read, so that the picture belongs to the kind that
            // was just told.
            tip.TellKind<WoodItem>();
            imageRequireWood?.Sprite = tip.Missing?.Icon; // of what its story is about
        }
        uiTextRequireWood.text = new RequirementFormats(
            new(UIFormatKeys.UI_FORMAT_ITEM_AMOUNT), new(UIFormatKeys.UI_FORMAT_CURRENT_ITEM), new(UIFormatKeys.UI_FORMAT_CURRENT_ITEM_NOT_ENOUGH), false)
            .Write(
                wood is null ? LanguageManager.GetText(nameof(UIItemTypeKeys.UI_ITEM_TYPE_WOOD)) : ItemRequirementDataIcon.NameAny(wood),
                player.CountItemTypeFromAllStorages<WoodItem>(), needed);
    }

    private void ShowPrice()
    {
        // Null for other kinds of recipe, which makes the price 0 and hides both gold texts.
        var craft = Data as ItemCraft;
        var gold = craft?.RequireGold ?? 0;
        var owned = GameInstance.PlayingCharacter?.Gold ?? 0;
        uiTextRequireGold?.SetGameObjectActive(gold > 0);
        // Having exactly the price is enough: 500 owned for 500 takes the normal format, 499 the
        // other one.
        uiTextRequireGold?.Write(owned < gold ? formatKeyRequireGoldNotEnough : formatKeyRequireGold,
            TextFormat.Number(owned, "N0"), TextFormat.Number(gold, "N0"));
        uiTextSimpleRequireGold?.SetGameObjectActive(gold > 0);
        uiTextSimpleRequireGold?.Write(formatKeySimpleRequireGold, TextFormat.Number(gold, "N0"));
        if (uiRequireCurrencyAmounts.Exists())
            uiRequireCurrencyAmounts.Data = GameDataHelpers.CombineCurrencies(craft?.RequireCurrencies);
    }
}
