/*
 * Keeps the harvest rows as authored and builds four lookup tables from them: effectiveness and
 * weighted drops, by weapon type and by skill. The Cache properties go through Cached, which calls
 * InitCaches, so the tables are there at first use whether or not it was called before.
 * PrepareRelatesData works from the authored rows instead and registers their weapon types, skills
 * and items with GameInstance.
 */
namespace Torvane;

/// <summary>What trees, rocks and herbs give, by the tool or skill that works on them.</summary>
public partial class Harvestable : BaseGameData
{
    public HarvestEffectiveness[] harvestEffectivenesses = [];
    public SkillHarvestEffectiveness[] skillHarvestEffectivenesses = [];
    public int expPerDamage;
    private Dictionary<WeaponType, HarvestEffectiveness>? byWeapon;
    private Dictionary<WeaponType, WeightedRandomizer<ItemDropForHarvestable>>? itemsByWeapon;
    private Dictionary<BaseSkill, SkillHarvestEffectiveness>? bySkill;
    private Dictionary<BaseSkill, WeightedRandomizer<ItemDropForHarvestable>>? itemsBySkill;

    public Dictionary<WeaponType, HarvestEffectiveness> CacheHarvestEffectivenesses => Cached(ref byWeapon);

    public Dictionary<WeaponType, WeightedRandomizer<ItemDropForHarvestable>> CacheHarvestItems => Cached(ref itemsByWeapon);

    public Dictionary<BaseSkill, SkillHarvestEffectiveness> CacheSkillHarvestEffectivenesses => Cached(ref bySkill);

    public Dictionary<BaseSkill, WeightedRandomizer<ItemDropForHarvestable>> CacheSkillHarvestItems => Cached(ref itemsBySkill);

    public void InitCaches()
    {
        // One table stands for all four, since they are assigned together. Rows changed after this
        // have no effect on the tables.
        if (byWeapon is not null)
            return;
        (byWeapon, itemsByWeapon, bySkill, itemsBySkill) = ([], [], [], []);
        foreach (var entry in harvestEffectivenesses)
        {
            // A row with effectiveness 0 gets no entry, so a lookup must be ready for a missing
            // key.
            if (entry.damageEffectiveness > 0 && entry.weaponType.Exists())
            {
                // If a weapon type occurs twice, the later row replaces the earlier in both
                // tables, drops included; they are not merged.
                byWeapon[entry.weaponType] = entry;
                itemsByWeapon[entry.weaponType] = Weigh(entry.items);
            }
        }
        foreach (var entry in skillHarvestEffectivenesses)
        {
            if (entry.damageEffectiveness > 0 && entry.skill.Exists())
            {
                // Both skill tables are filled under the same condition and so have the same keys.
                bySkill[entry.skill] = entry;
                itemsBySkill[entry.skill] = Weigh(entry.items);
            }
        }
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        // Rows that InitCaches leaves out are registered, too.
        foreach (var entry in harvestEffectivenesses)
        {
            GameInstance.AddWeaponTypes([entry.weaponType]);
            GameInstance.AddItems(entry.items);
        }
        foreach (var entry in skillHarvestEffectivenesses)
        {
            GameInstance.AddSkills([entry.skill]);
            GameInstance.AddItems(entry.items);
        }
    }

    /// <summary>
    /// The field is passed by reference because InitCaches fills it during this call; passed by
    /// value, the null from before would be returned.
    /// </summary>
    private T Cached<T>(ref T? cache) where T : class
    {
        InitCaches();
        return cache!;
    }

    /// <summary>
    /// A null list gives an empty set of weights.
    /// </summary>
    private static WeightedRandomizer<ItemDropForHarvestable> Weigh(ItemDropForHarvestable[]? items)
    {
        var weights = new Dictionary<ItemDropForHarvestable, int>();
        foreach (var drop in items ?? [])
        {
            // A drop needs a weight, an amount and an item; with any of them missing it can't be
            // drawn.
            if (drop.randomWeight > 0 && drop.maxDrop > 0 && drop.item.Exists())
                weights[drop] = drop.randomWeight;
        }
        return WeightedRandomizer.From(weights);
    }
}
