/*
 * Holds the widgets and formats a character panel can be wired with, and the lookups from an
 * attribute or currency to its place. UpdateUI and OnFrame write the light texts and gauges,
 * UpdateData works out the totals and fills the sub-panels, and the owning-character methods
 * replace Data when the player's character changes. All of them share the inherited Data. The pair
 * arrays have to be filled before the first use of the lookups, which are built once and then
 * kept.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Everything that is known of a character. A document wires what it wants to show: the whole panel, a portrait, a row of a
/// list. It follows the player's own character unless somebody else fills it.
/// </summary>
public partial class UICharacter : UISelectionEntry<ICharacterData?>
{
    public UILocaleKeySetting formatKeyId = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    /// <summary>
    /// Used for the name of the current map as well, so a change here shows in both texts.
    /// </summary>
    public UILocaleKeySetting formatKeyName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeyStatPoint = new(UIFormatKeys.UI_FORMAT_STAT_POINTS);
    public UILocaleKeySetting formatKeySkillPoint = new(UIFormatKeys.UI_FORMAT_SKILL_POINTS);
    public UILocaleKeySetting formatKeyBattlePoint = new(UIFormatKeys.UI_FORMAT_BATTLE_POINTS);
    public UILocaleKeySetting formatKeyGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    /// <summary>
    /// This format and the slot one below get two values: what is carried first, then the limit.
    /// </summary>
    public UILocaleKeySetting formatKeyWeightLimitStats = new(UIFormatKeys.UI_FORMAT_CURRENT_WEIGHT);
    public UILocaleKeySetting formatKeySlotLimitStats = new(UIFormatKeys.UI_FORMAT_CURRENT_SLOT);
    /// <summary>
    /// Gets the least and the greatest damage of one hand, in that order, and is applied once for
    /// each line of uiTextAllDamages.
    /// </summary>
    public UILocaleKeySetting formatKeyWeaponDamage = new(UIFormatKeys.UI_FORMAT_DAMAGE_AMOUNT);
    public TextWrapper? uiTextId;
    public TextWrapper? uiTextName;
    public TextWrapper? uiTextLevel;
    /// <summary>
    /// The gauges start as objects, not as null like the texts, because OnFrame and ShowExp call
    /// them without a null check.
    /// </summary>
    public UIGageValue uiGageExp = new();
    public UIGageValue uiGageHp = new();
    public UIGageValue uiGageMp = new();
    public UIGageValue uiGageStamina = new();
    public UIGageValue uiGageFood = new();
    public UIGageValue uiGageWater = new();
    public TextWrapper? uiTextStatPoint;
    public TextWrapper? uiTextSkillPoint;
    public TextWrapper? uiTextBattlePoint;
    public TextWrapper? uiTextGold;
    public TextWrapper? uiTextWeightLimit;
    public TextWrapper? uiTextSlotLimit;
    public TextWrapper? uiTextAllDamages;
    public UIDamageElementAmounts? uiRightHandDamages;
    public UIDamageElementAmounts? uiLeftHandDamages;
    public UICharacterStats? uiCharacterStats;
    public UICharacterBuffs? uiCharacterBuffs;
    public UIResistanceAmounts? uiCharacterResistances;
    public UIArmorAmounts? uiCharacterArmors;
    /// <summary>
    /// Decides which attributes are shown and where; one without a pair doesn't appear, even if the
    /// character has it.
    /// </summary>
    public UICharacterAttributePair[] uiCharacterAttributes = [];
    public UICharacterCurrencyPair[] uiCharacterCurrencies = [];
    public UICharacterClass? uiCharacterClass;
    public UIPlayerIcon? uiPlayerIcon;
    public UIPlayerFrame? uiPlayerFrame;
    public UIPlayerTitle? uiPlayerTitle;
    public UIFaction? uiFaction;
    public TextWrapper? uiCurrentMapName;
    public GameObject? uiVip;
    public TextWrapper? uiVipLevelText;
    public Image? uiNameFrameImage;

    /// <summary>By the frame's number in the VIP table.</summary>
    public Sprite[] uiNameFrames = [];

    /// <summary>
    /// Written only if uiArmorTier is wired too.
    /// </summary>
    public TextWrapper? uiWeaponTier;
    public TextWrapper? uiArmorTier;
    /// <summary>
    /// Setting the field leaves the event handlers as they are; the property NotForOwningCharacter
    /// renews them too. UpdateOwningCharacterData checks the field on each call, so following stops
    /// either way.
    /// </summary>
    public bool notForOwningCharacter;

    /// <summary>
    /// Null until the first use. Nothing here resets it, so pairs changed after that have no
    /// effect.
    /// </summary>
    private Dictionary<Attribute, UICharacterAttribute>? _cacheUICharacterAttributes;
    private Dictionary<Currency, UICharacterCurrency>? _cacheUICharacterCurrencies;

    public Dictionary<Attribute, UICharacterAttribute> CacheUICharacterAttributes =>
        _cacheUICharacterAttributes ??= ByKey(uiCharacterAttributes, pair => pair.attribute, pair => pair.ui);

    public Dictionary<Currency, UICharacterCurrency> CacheUICharacterCurrencies =>
        _cacheUICharacterCurrencies ??= ByKey(uiCharacterCurrencies, pair => pair.currency, pair => pair.ui);

    /// <summary>
    /// Builds a lookup from wired pairs. A pair that lacks its key or its place is skipped, and
    /// TryAdd keeps the first of two pairs with the same key, so the second place is never filled
    /// through the lookup.
    /// </summary>
    private static Dictionary<TKey, TUI> ByKey<TPair, TKey, TUI>(TPair[] pairs, Func<TPair, TKey?> key, Func<TPair, TUI?> ui)
        where TKey : class
        where TUI : class
    {
        var found = new Dictionary<TKey, TUI>();
        foreach (var pair in pairs)
        {
            if (key(pair) is { } known && ui(pair) is { } place)
                found.TryAdd(known, place);
        }
        return found;
    }
}
