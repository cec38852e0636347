/*
 * Turns rarity, level and refinement of equipment into weapon and armor tiers, and compares two
 * tiers to scale damage. FindTierRate does the comparison for both public rates.
 * AddTierFromArtifacts and AddTierFromSouls add their share to the tiers through AddAbility, which
 * also enters each item's ability in SpecialAbilityDict. The empty virtual methods are hooks
 * through which derived characters fill in the rest.
 */
namespace Torvane;

/// <summary>How good the equipment is, which scales damage between characters, and what some buffs switch on.</summary>
public abstract partial class BaseCharacterEntity
{
    public const float soulWeaponTierRatio = 0.5f;
    public const float soulArmorTierRatio = 1.5f;
    public const int defaultBleedingLevel = 1;

    private const float TierPerItemLevel = 0.005f;
    private const float TierWeight = 0.2f;

    private bool cacheOnce;

    public Dictionary<SpecialAbility, SpecialAbilityData> SpecialAbilityDict { get; } = [];

    /// <summary>Average damage of the better hand.</summary>
    public float WeaponDamageAvarage { get; protected set; }

    public float WeaponTier { get; protected set; }

    /// <summary>What all damage is multiplied by. Beasts wear nothing: 0.</summary>
    public float TierRateAgainst(float armorTier) => FindTierRate(WeaponTier, armorTier);

    /// <summary>Against beasts, if it held these.</summary>
    public float TierRateWith(EquipWeapons hands) => FindTierRate(FindWeaponTier(hands), 0);

    /// <summary>
    /// Adding 1 keeps a tier of 0 from dividing by zero. Weapon 3 against armor 1 gives 4 / 2 = 2,
    /// cut to 1.5; weapon 0 against armor 3 gives 0.25, raised to 0.5.
    /// </summary>
    private static float FindTierRate(float weaponTier, float armorTier) => Math.Clamp((weaponTier + 1) / (armorTier + 1), 0.5f, 1.5f);

    public float ArmorTier { get; protected set; }

    public float ShieldTier { get; protected set; }

    protected float artifactTier;
    protected float soulTier;

    public bool IsNoExp { get; protected set; }

    public bool IsMaxLevel { get; private set; }

    public bool IsReduceDebuffByHalf { get; protected set; }

    public int ExtraKi { get; protected set; }

    /// <summary>0 none, 1 with effects, 2 without.</summary>
    public int AutoPick { get; protected set; }

    public float LearningRate { get; protected set; } = 1;

    /// <summary>
    /// Runs its body a single time, so a later call does not put the authored abilities back over
    /// those that AddAbility has written since. If two entries name the same ability, the later one
    /// wins.
    /// </summary>
    protected void CacheOnce()
    {
        if (cacheOnce)
            return;
        cacheOnce = true;
        foreach (var data in specialAbilityDatas)
            SpecialAbilityDict[data.Ability] = data;
    }

    protected virtual void CacheWeaponTier() { }

    /// <summary>
    /// Ignores the hands and returns the current tier unless overridden, so TierRateWith then gives
    /// the same rate for any weapons.
    /// </summary>
    protected virtual float FindWeaponTier(EquipWeapons hands) => WeaponTier;

    protected virtual void CacheSkill() { }

    protected virtual void CacheBuff() { }

    protected virtual void CacheEquipmentTier() { }

    public float GetRarityUpgradeRatio(int rarity) => rarity == 5 ? 0.2f : 0;

    /// <summary>From the name of a refine table; -1 if it names no rarity.</summary>
    public int GetRarityTier(string key)
    {
        // Contains distinguishes case, so the name is lowered first. The first match wins, and an
        // empty name falls through to -1.
        key = key.ToLowerInvariant();
        if (key.Contains("rare"))
            return 0;
        if (key.Contains("epic"))
            return 1;
        if (key.Contains("vesperary"))
            return 3;
        return key.Contains("mythical") ? 5 : -1;
    }

    /// <summary>
    /// Levels count from 1 and matter only at rarity 5: tier 2 at level 4 gives 5 + 2 + 0.2 * 3 =
    /// 7.6, while rarity 3 with tier 2 stays at 5 on every level. The item must have a definition.
    /// </summary>
    protected float GetItemTier(CharacterItem item)
    {
        var definition = item.GetItem()!;
        return (int)definition.rarity + definition.tier + GetRarityUpgradeRatio((int)definition.rarity) * (item.level - 1);
    }

    /// <summary>
    /// Both lists run in parallel: entries[i] must be the record of artifacts[i], and entries may
    /// not be shorter.
    /// </summary>
    public void AddTierFromArtifacts(List<IArmorItem> artifacts, List<CharacterItem> entries)
    {
        // Takes back what the last call added, so that repeated calls do not pile up in
        // WeaponTier. It must come before artifactTier is cleared.
        WeaponTier -= artifactTier;
        artifactTier = 0;
        for (var i = 0; i < artifacts.Count; i++)
        {
            var tier = AddAbility(artifacts[i], entries[i]);
            WeaponTier += tier;
            ArmorTier += tier;
            artifactTier += tier;
        }
    }

    public void AddTierFromSouls(List<IArmorItem> souls, List<CharacterItem> entries)
    {
        // soulTier is kept unscaled, so the ratio is applied again on removal. A tier of 0.2 adds
        // 0.1 to the weapon and 0.3 to the armor.
        WeaponTier -= soulTier * soulWeaponTierRatio;
        soulTier = 0;
        for (var i = 0; i < souls.Count; i++)
        {
            var tier = AddAbility(souls[i], entries[i]);
            WeaponTier += tier * soulWeaponTierRatio;
            ArmorTier += tier * soulArmorTierRatio;
            soulTier += tier;
        }
    }

    private float AddAbility(IArmorItem armor, CharacterItem entry)
    {
        var item = (ArmorItem)armor;
        var refineName = item.ItemRefine?.Name ?? "";
        // Replaces an earlier entry for the same ability, also an authored one; values are not
        // added up.
        SpecialAbilityDict[item.ability] = new SpecialAbilityData
        {
            Ability = item.ability,
            Value = item.abilityValue,
            Rarity = GameUtils.GetRarity(refineName),
        };
        // An epic refinement at level 20 gives (1 + 0.1) * 0.2 = 0.22. A name without rarity
        // starts at -1, and the floor of 0 keeps it from lowering the tier.
        return MathF.Max(GetRarityTier(refineName) + entry.level * TierPerItemLevel, 0) * TierWeight;
    }
}
