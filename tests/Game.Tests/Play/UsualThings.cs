/*
 * Dresses a hero from a list for his class and makes him ready for the next fight. The public Wear
 * goes through the list in order and hands each item to the private one, which puts it in place of
 * what was worn there. Renew supplies potions and arrows and ends with Mend, which repairs the
 * equipment and makes the caches anew. Restore is a step of its own that Renew doesn't take.
 */
namespace Play;

/// <summary>What somebody wears who has bought and found as much as others by his level.</summary>
internal static class UsualThings
{
    private const int Potions = 5; // they drink themselves

    /// <summary>
    /// Sorted by level, and the order matters: later things replace earlier ones in the same place,
    /// as SteelSword at 8 replaces IronSword at 3.
    /// </summary>
    private static readonly Dictionary<string, (int Level, string Item)[]> things = new()
    {
        ["Guardian"] =
        [
            (2, "PaddedVest"), (3, "IronSword"), (4, "LeatherArmour"), (5, "IronHelmet"), (6, "Gloves"), (7, "FurMantle"), (8, "SteelSword"), (8, "HornedHelmet"),
            (8, "IronArmour"), (9, "SwordOfHonor"), (10, "SteelShield"), (11, "SteelArmour"),
            (14, "SteelHelmet"), (18, "Starblade"), (18, "SkyShield"), (18, "SkyHelmet"), (20, "SkyArmour"), (20, "SnowMantle"), (22, "LynxGloves"), (24, "LynxLeggings"), (26, "Threshold"), (26, "GateShield"), (27, "GateArmour"),
        ],
        ["Hunter"] =
        [
            (3, "Gloves"), (4, "HornBow"), (8, "Longbow"), (8, "FurMantle"), (8, "IronHelmet"), (9, "LeatherArmour"), (9, "HornedHelmet"), (10, "IronArmour"), (11, "HeartwoodBow"),
            (14, "SteelArmour"), (18, "HorizonBow"), (18, "SkyHelmet"), (20, "SkyArmour"), (20, "SnowMantle"), (22, "LynxGloves"), (24, "LynxLeggings"), (26, "Curfew"), (27, "GateArmour"),
        ],
    };

    /// <summary>All that comes after one level, up to another.</summary>
    public static void Wear(BasePlayerCharacterEntity hero, string className, int after, int level)
    {
        // The lower end is left out and the upper one included, so calls for 0 to 8 and 8 to 10
        // give nothing twice. From 8 to 10 a Guardian gets SwordOfHonor and SteelShield. An
        // unknown class throws.
        foreach (var (_, id) in things[className].Where(thing => thing.Level > after && thing.Level <= level))
            Wear(hero, CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)]));
    }

    /// <summary>For a fight like the one before.</summary>
    public static void Renew(BasePlayerCharacterEntity hero, string className)
    {
        hero.Exp = 0; // nobody grows meanwhile
        hero.Buffs.Clear();
        hero.SkillUsages.Clear();
        // Fills up to five instead of adding five: with two left he gets three.
        hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HealthPotion")], 1, Potions - hero.CountNonEquipItems("HealthPotion")));
        foreach (var arrow in (string[])(className == "Hunter" ? ["Arrow", "SteelArrow", "SkyArrow"] : []))
        {
            // 199 arrows become 699, while 200 stay as they are, so the bag doesn't grow with each
            // fight.
            if (hero.CountNonEquipItems(arrow) < 200)
                hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(arrow)], 1, 500));
        }
        Mend(hero);
    }

    /// <summary>
    /// Sets food and water to a fixed 90, unlike the others, which go to the hero's own maximum.
    /// </summary>
    public static void Restore(BasePlayerCharacterEntity hero) =>
        (hero.CurrentHp, hero.CurrentMp, hero.CurrentStamina, hero.CurrentFood, hero.CurrentWater) = (hero.MaxHp, hero.MaxMp, hero.MaxStamina, 90, 90);

    /// <summary>Many blows would wear it out.</summary>
    public static void Mend(BasePlayerCharacterEntity hero)
    {
        // An empty hand has no durability to restore and is passed over.
        foreach (var item in hero.EquipItems.Append(hero.EquipWeapons.rightHand).Append(hero.EquipWeapons.leftHand).Where(item => item.NotEmptySlot()))
            item.durability = item.GetMaxDurability();
        hero.ForceMakeCaches();
    }

    /// <summary>
    /// A weapon or shield changes one hand and keeps the other; armour replaces only what has the
    /// same ArmorType. What was worn before isn't put into the bag.
    /// </summary>
    private static void Wear(BasePlayerCharacterEntity hero, CharacterItem item)
    {
        if (item.GetWeaponItem() is not null)
            hero.EquipWeapons = new() { rightHand = item, leftHand = hero.EquipWeapons.leftHand };
        else if (item.GetShieldItem() is not null)
            hero.EquipWeapons = new() { rightHand = hero.EquipWeapons.rightHand, leftHand = item };
        else
            hero.EquipItems = [.. hero.EquipItems.Where(worn => worn.GetArmorItem()?.ArmorType != item.GetArmorItem()!.ArmorType), item];
    }
}
