/*
 * Writes the title, story, rarity, tier, type, price and level of an item into whichever texts the
 * layout has. ShowNames does it in one pass and hides what doesn't apply; without an item, the
 * title, rarity and type read as unknown. TitleOf finds the translated title, and NameOf adds the
 * refinement to it, which the comparison uses to name what is worn.
 */
using Engine.Widgets;

namespace Torvane;

// What it is called, and what kind of thing it is.
public partial class UICharacterItem
{
    public UILocaleKeySetting formatKeyRarityTitle = new(UIFormatKeys.UI_FORMAT_ITEM_RARITY);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeyRefineLevel = new(UIFormatKeys.UI_FORMAT_ITEM_REFINE_LEVEL);
    public UILocaleKeySetting formatKeySellPrice = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UILocaleKeySetting formatKeyItemType = new(UIFormatKeys.UI_FORMAT_ITEM_TYPE);
    public UILocaleKeySetting formatKeyExpireDuration = new(UIFormatKeys.UI_FORMAT_ITEM_EXPIRE_DURATION);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;

    /// <summary>What else one has to know to use it. Without a place of its own that stands below the story.</summary>
    [Authored] private TextWrapper? notes;

    public TextWrapper? uiTextRarity;
    public TextWrapper? uiTextLevel;
    public Image? imageIcon;
    public Image? imageRarity;

    /// <summary>It isn't behind the icon but behind the name, where what is common needs no light.</summary>
    public bool isRarityBehindName;

    public TextWrapper? uiTextItemType;
    public TextWrapper? uiTextItemTier;

    /// <summary>What the tier does in a fight.</summary>
    public TextWrapper? uiTextTierEffect;

    public TextWrapper? uiTextSellPrice;
    public TextWrapper? uiTextExpireDuration;

    /// <summary>Off: equipment shows how often it was refined.</summary>
    public bool showLevelAsDefault;

    private void ShowNames()
    {
        var item = Item;
        var unknown = LanguageManager.GetUnknowTitle();
        uiTextTitle?.text = item is null ? unknown : TitleOf(item);
        // A translation under the item's id with _description goes before the text the item itself
        // carries.
        var story = item is not null && LocalizeManager.Instance.TryGetText($"{item.Id}_description", out var text) ? text : item?.Description ?? "";
        // The first case that fits wins. Ammunition has its limit told here just when
        // uiTextTierEffect is missing, because that text speaks for it otherwise.
        var use = SocketEnhancerItem is not null && InventoryType == InventoryType.NonEquipItems ? Brevant.GemPlaces.Tell(item!) // one that is set already can't be dragged
            : AmmoItem is not null && uiTextTierEffect is null ? Brevant.ArrowsForBow.TellLimit(item!)
            : WeaponItem is not null && uiTextDescription is not null ? Brevant.ArrowsForBow.TellOfBow(item!)
            : "";
        notes?.SetGameObjectActive(use.Length > 0);
        notes?.text = use;
        // Trim takes away the line break that is left over when either the story or the use is
        // empty.
        if (notes is null)
            story = $"{story}\n{use}".Trim();
        uiTextDescription?.SetGameObjectActive(story.Length > 0);
        uiTextDescription?.text = story;
        uiTextRarity?.WriteIf(true, formatKeyRarityTitle, item?.RarityTitle ?? unknown);
        ShowLevel(item);
        imageIcon.ShowIcon(item?.Icon);
        // Passing null for a common item, one of rarity 0, keeps the light away from behind its
        // name.
        imageRarity.ShowRarity(isRarityBehindName && item is { rarity: 0 } ? null : item);
        uiTextItemTier?.SetGameObjectActive(item is { tier: >= 1 });
        uiTextItemTier?.text = TextFormat.Number(item?.tier ?? 0, "0");
        // Null for what neither strikes nor protects. Ammunition may get null here too, but it has
        // a text of its own below.
        var fights = WeaponItem is not null ? "TEXT_TIER_OF_WEAPON"
            : DefendItem is not null ? "TEXT_TIER_OF_ARMOUR"
            : null;
        uiTextTierEffect?.SetGameObjectActive(item is { tier: >= 1 } && (fights is not null || AmmoItem is not null));
        uiTextTierEffect?.text = AmmoItem is not null ? Brevant.ArrowsForBow.Tell(item!)
            : fights is null ? ""
            : LocalizeManager.Instance.GetText(fights);
        uiTextItemType?.WriteIf(true, formatKeyItemType, item?.TypeTitle ?? unknown);
        // The duration is in hours, so 48 is written as two days; below 1 the line is left out.
        var isShortLived = item is { expireDuration: >= 1 };
        uiTextExpireDuration?.WriteIf(isShortLived, formatKeyExpireDuration,
            isShortLived ? TimeSpan.FromHours(item!.expireDuration).GetPrettyDate(true) : "");
        // Needs a price of at least 1 and an item that may be sold.
        uiTextSellPrice?.WriteIf(item is { SellPrice: >= 1, restrictSelling: false }, formatKeySellPrice, TextFormat.Number(item?.SellPrice ?? 0, "N0"));
    }

    /// <summary>With how often it was refined: he may hold one of the same name.</summary>
    internal static string NameOf(CharacterItem thing) => TitleOf(thing.GetItem()!) + (thing.level > 1 ? $" +{thing.level - 1}" : "");

    /// <summary>
    /// The title serves as the key, and stands as it is when no translation is found.
    /// </summary>
    private static string TitleOf(BaseItem item) => LocalizeManager.Instance.TryGetText(item.Title, out var title) ? title : item.Title;

    private void ShowLevel(BaseItem? item)
    {
        // A pet is equipment too, but its level stays hidden.
        uiTextLevel?.SetGameObjectActive(EquipmentItem is not null && PetItem is null);
        if (EquipmentItem is null)
            return;
        // Artifacts and souls show the stored level as it is. Other equipment is unrefined at
        // level 1, so a stored 4 reads as level 4 for the former and as refinement 3 for the
        // latter.
        var hasOwnLevels = showLevelAsDefault || (item as ArmorItem)?.ArmorType is { } type && (type.isArtifact || type.isSoul);
        uiTextLevel?.text = hasOwnLevels
            ? TextFormat.Format(formatKeyLevel.ToFormat(), TextFormat.Number(Level, "N0"))
            : TextFormat.Format(formatKeyRefineLevel.ToFormat(), TextFormat.Number(Level - 1, "N0"));
    }
}
