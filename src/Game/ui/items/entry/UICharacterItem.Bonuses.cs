/*
 * Fills the part of an item entry that lists its bonuses. ShowBonuses gathers them in one
 * CalculatedItemBuff and hands each kind to its own view, partly as plain amounts and partly as
 * rates. The small Show methods set how a view displays its values before giving it the data, and
 * hide it if there is nothing to list. Armor and damage are the item's own values, so they are
 * read from CharacterItem instead.
 */
namespace Torvane;

// What wearing it gives.
public partial class UICharacterItem
{
    public UICharacterStats? uiIncreaseStats;
    public UICharacterStats? uiIncreaseStatsRate;
    public UIAttributeAmounts? uiIncreaseAttributes;
    public UIAttributeAmounts? uiIncreaseAttributesRate;
    public UIResistanceAmounts? uiIncreaseResistances;
    public UIArmorAmounts? uiIncreaseArmors;
    public UIArmorAmounts? uiIncreaseArmorsRate;
    public UIDamageElementAmounts? uiIncreaseDamages;
    public UIDamageElementAmounts? uiIncreaseDamagesRate;
    public UISkillLevels? uiIncreaseSkillLevels;
    public UIArmorAmount? uiArmorAmount;
    public UIDamageElementAmount? uiDamageAmount;

    /// <summary>What its kind may roll, not what it rolled.</summary>
    public UIItemRandomBonus? uiItemRandomBonus;
    /// <summary>
    /// Leaves the rolled bonuses out of the lists. It is negated where it is passed on, and doesn't
    /// affect uiItemRandomBonus.
    /// </summary>
    public bool dontCalculateRandomBonus;

    private void ShowBonuses()
    {
        // Equipment is reckoned with its level, seed and version, a socket enhancer only with its
        // effect. Anything else gets an empty buff, which hides the views instead of leaving the
        // bonuses of the item shown before.
        var gives = EquipmentItem is { } equipment
            ? new CalculatedItemBuff(equipment, Level, CharacterItem.randomSeed, CharacterItem.version, !dontCalculateRandomBonus)
            : SocketEnhancerItem is { } enhancer ? new CalculatedItemBuff(enhancer.SocketEnhanceEffect)
            : new CalculatedItemBuff();
        ShowStats(uiIncreaseStats, UICharacterStats.DisplayType.Simple, gives.GetIncreaseStats());
        ShowStats(uiIncreaseStatsRate, UICharacterStats.DisplayType.Rate, gives.GetIncreaseStatsRate());
        ShowAttributes(uiIncreaseAttributes, UIAttributeAmounts.DisplayType.Simple, gives.GetIncreaseAttributes());
        ShowAttributes(uiIncreaseAttributesRate, UIAttributeAmounts.DisplayType.Rate, gives.GetIncreaseAttributesRate());
        uiIncreaseResistances?.isBonus = true;
        Show(uiIncreaseResistances, gives.GetIncreaseResistances());
        ShowArmors(uiIncreaseArmors, UIArmorAmounts.DisplayType.Simple, gives.GetIncreaseArmors());
        ShowArmors(uiIncreaseArmorsRate, UIArmorAmounts.DisplayType.Rate, gives.GetIncreaseArmorsRate());
        ShowDamages(uiIncreaseDamages, UIDamageElementAmounts.DisplayType.Simple, gives.GetIncreaseDamages());
        ShowDamages(uiIncreaseDamagesRate, UIDamageElementAmounts.DisplayType.Rate, gives.GetIncreaseDamagesRate());
        uiIncreaseSkillLevels?.displayType = UISkillLevels.DisplayType.Simple;
        uiIncreaseSkillLevels?.isBonus = true;
        Show(uiIncreaseSkillLevels, gives.GetIncreaseSkills());
        ShowArmorAndDamage();
        // The data has to be set before HasLines is read below, or the view would be judged by the
        // item shown before.
        if (EquipmentItem is { } kind)
            uiItemRandomBonus?.Data = kind.RandomBonus;
        uiItemRandomBonus?.SetVisible(EquipmentItem is not null && uiItemRandomBonus.HasLines);
    }

    private void ShowArmorAndDamage()
    {
        // For what isn't armor, default gives an amount of 0 and no element, so the view is
        // hidden. An amount without an element is shown with the default one.
        var (armorElement, armor) = DefendItem is null ? default : CharacterItem.GetArmorAmount();
        uiArmorAmount?.SetVisible(armor > 0);
        if (armor > 0)
            uiArmorAmount?.Data = new(armorElement ?? GameInstance.Singleton.DefaultDamageElement, armor);
        var (damageElement, damage) = WeaponItem is null ? default : CharacterItem.GetDamageAmount();
        // One end above 0 is enough, so damage from 0 to 5 is still shown.
        uiDamageAmount?.SetVisible(damage.min > 0 || damage.max > 0);
        if (damage.min > 0 || damage.max > 0)
            uiDamageAmount?.Data = new(damageElement ?? GameInstance.Singleton.DefaultDamageElement, damage);
    }

    private static void ShowStats(UICharacterStats? view, UICharacterStats.DisplayType displayType, CharacterStats stats)
    {
        if (view is null)
            return;
        (view.displayType, view.isBonus) = (displayType, true);
        // Empty stats only hide the view. Its old data stays in it unseen until there are new
        // stats.
        view.SetVisible(!stats.IsEmpty());
        if (!stats.IsEmpty())
            view.Data = stats;
    }

    private static void ShowAttributes(UIAttributeAmounts? view, UIAttributeAmounts.DisplayType displayType, Dictionary<Attribute, float> amounts)
    {
        view?.displayType = displayType;
        view?.isBonus = true;
        Show(view, amounts);
    }

    private static void ShowArmors(UIArmorAmounts? view, UIArmorAmounts.DisplayType displayType, Dictionary<DamageElement, float> amounts)
    {
        view?.displayType = displayType;
        view?.isBonus = true;
        Show(view, amounts);
    }

    private static void ShowDamages(
        UIDamageElementAmounts? view,
        UIDamageElementAmounts.DisplayType displayType,
        Dictionary<DamageElement, MinMaxFloat> amounts
    )
    {
        view?.displayType = displayType;
        view?.isBonus = true;
        Show(view, amounts);
    }

    /// <summary>
    /// Shared by the views that list amounts by key. A missing view is skipped, and an empty
    /// dictionary hides the view without replacing its data, so visibility alone tells whether the
    /// data is current.
    /// </summary>
    private static void Show<TKey, TValue>(UISelectionEntry<Dictionary<TKey, TValue>?>? view, Dictionary<TKey, TValue> amounts) where TKey : notnull
    {
        if (view is null)
            return;
        view.SetVisible(amounts.Count > 0);
        if (amounts.Count > 0)
            view.Data = amounts;
    }
}
