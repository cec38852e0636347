namespace Torvane;

public static partial class CharacterDataExtensions
{
    /// <summary>
    /// Totals a character from its class, points, equipment, buffs and skills. Only what somebody receives is worked
    /// out. The receivers may keep the tables they get.
    /// </summary>
    /// <param name="hands">What it would hold in place of what it holds.</param>
    public static void GetAllStats(
        this ICharacterData data,
        bool sumWithEquipments,
        bool sumWithBuffs,
        bool sumWithSkills,
        Action<CharacterStats>? onGetStats = null,
        Action<Dictionary<Attribute, float>>? onGetAttributes = null,
        Action<Dictionary<DamageElement, float>>? onGetResistances = null,
        Action<Dictionary<DamageElement, float>>? onGetArmors = null,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onGetRightHandDamages = null,
        Action<KeyValuePair<DamageElement?, MinMaxFloat>>? onGetRightHandWeaponDamage = null,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onGetLeftHandDamages = null,
        Action<KeyValuePair<DamageElement?, MinMaxFloat>>? onGetLeftHandWeaponDamage = null,
        Action<Dictionary<BaseSkill, int>>? onGetSkills = null,
        Action<Dictionary<EquipmentSet, int>>? onGetEquipmentSets = null,
        Action<CharacterStats>? onGetIncreasingStats = null,
        Action<CharacterStats>? onGetIncreasingStatsRate = null,
        Action<Dictionary<Attribute, float>>? onGetIncreasingAttributes = null,
        Action<Dictionary<Attribute, float>>? onGetIncreasingAttributesRate = null,
        Action<Dictionary<DamageElement, float>>? onGetIncreasingResistances = null,
        Action<Dictionary<DamageElement, float>>? onGetIncreasingArmors = null,
        Action<Dictionary<DamageElement, float>>? onGetIncreasingArmorsRate = null,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onGetIncreasingDamages = null,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onGetIncreasingDamagesRate = null,
        Action<Dictionary<BaseSkill, int>>? onGetIncreasingSkill = null,
        EquipWeapons? hands = null
    )
    {
        var needsRightHand = onGetRightHandDamages is not null || onGetRightHandWeaponDamage is not null;
        var needsLeftHand = onGetLeftHandDamages is not null || onGetLeftHandWeaponDamage is not null;
        var needsDamages =
            needsRightHand || needsLeftHand || onGetIncreasingDamages is not null || onGetIncreasingDamagesRate is not null;
        var needsSkills = needsDamages || onGetSkills is not null || onGetIncreasingSkill is not null;
        var needsAttributes =
            needsDamages
            || onGetStats is not null
            || onGetAttributes is not null
            || onGetIncreasingAttributes is not null
            || onGetIncreasingAttributesRate is not null;
        var needsResistances = onGetResistances is not null || onGetIncreasingResistances is not null;
        var needsArmors =
            onGetArmors is not null || onGetIncreasingArmors is not null || onGetIncreasingArmorsRate is not null;
        var needsStats =
            onGetStats is not null || onGetIncreasingStats is not null || onGetIncreasingStatsRate is not null;

        var stats = needsStats ? data.GetCharacterStats() : CharacterStats.Empty;
        var attributes = needsAttributes ? data.GetCharacterAttributes() : [];
        var resistances = needsResistances ? data.GetCharacterResistances() : [];
        var armors = needsArmors ? data.GetCharacterArmors() : [];
        var skills = needsSkills ? data.GetCharacterSkills() : [];
        var sets = new Dictionary<EquipmentSet, int>();
        var right = new HandDamage();
        var left = new HandDamage();
        var increases = new StatIncreases(needsStats, needsAttributes, needsResistances, needsArmors, needsDamages, needsSkills);

        if (sumWithEquipments)
            SumEquipment(data, hands ?? data.EquipWeapons, increases, armors, sets, ref right, ref left);
        if (!right.isArmed && !left.isArmed)
            right = GetUnarmedDamage(data, increases);
        GameDataHelpers.CombineSkills(skills, increases.skills);
        if (sumWithBuffs)
        {
            foreach (var buff in data.Buffs)
                buff.GetBuffs(increases);
            foreach (var summon in data.Summons)
                summon.GetBuffs(increases);
            data.PassengingVehicleEntity.GetBuffs(increases);
        }
        if (sumWithSkills)
        {
            foreach (var (skill, level) in skills)
                skill.GetBuffs(level, increases);
        }

        if (needsAttributes)
        {
            GameDataHelpers.CombineAttributes(attributes, increases.attributes);
            AddRate(attributes, increases.attributesRate);
            foreach (var attribute in attributes.Keys)
            {
                if (attribute.maxAmount > 0 && attributes[attribute] > attribute.maxAmount)
                    attributes[attribute] = attribute.maxAmount;
            }
            onGetAttributes?.Invoke(attributes);
        }
        if (needsResistances)
        {
            GameDataHelpers.CombineResistances(resistances, attributes.GetIncreaseResistances());
            GameDataHelpers.CombineResistances(resistances, increases.resistances);
            foreach (var element in resistances.Keys)
                resistances[element] = MathF.Min(resistances[element], element.MaxResistanceAmount);
            onGetResistances?.Invoke(resistances);
        }
        if (needsArmors)
        {
            GameDataHelpers.CombineArmors(armors, attributes.GetIncreaseArmors());
            GameDataHelpers.CombineArmors(armors, increases.armors);
            AddRate(armors, increases.armorsRate);
            onGetArmors?.Invoke(armors);
        }
        if (needsRightHand && right.isArmed)
            SumHandDamages(right, attributes, increases, onGetRightHandDamages, onGetRightHandWeaponDamage);
        if (needsLeftHand && left.isArmed)
            SumHandDamages(left, attributes, increases, onGetLeftHandDamages, onGetLeftHandWeaponDamage);
        if (needsStats)
        {
            stats += attributes.GetStats();
            stats += increases.stats;
            stats += stats * increases.statsRate;
            onGetStats?.Invoke(stats);
        }
        onGetSkills?.Invoke(skills);
        onGetEquipmentSets?.Invoke(sets);
        onGetIncreasingStats?.Invoke(increases.stats);
        onGetIncreasingStatsRate?.Invoke(increases.statsRate);
        onGetIncreasingAttributes?.Invoke(increases.attributes);
        onGetIncreasingAttributesRate?.Invoke(increases.attributesRate);
        onGetIncreasingResistances?.Invoke(increases.resistances);
        onGetIncreasingArmors?.Invoke(increases.armors);
        onGetIncreasingArmorsRate?.Invoke(increases.armorsRate);
        onGetIncreasingDamages?.Invoke(increases.damages);
        onGetIncreasingDamagesRate?.Invoke(increases.damagesRate);
        onGetIncreasingSkill?.Invoke(increases.skills);
    }

    /// <summary>What one hand hits with by itself.</summary>
    private struct HandDamage
    {
        public bool isArmed;
        public IWeaponItem? weapon;
        public KeyValuePair<DamageElement?, MinMaxFloat> damage;
    }

    private static void SumEquipment(
        ICharacterData data,
        EquipWeapons? hands,
        StatIncreases increases,
        Dictionary<DamageElement, float> armors,
        Dictionary<EquipmentSet, int> sets,
        ref HandDamage right,
        ref HandDamage left
    )
    {
        foreach (var item in data.EquipItems)
        {
            if (item.NotEmptySlot() && item.GetEquipmentItem() is { } equipment)
                SumItem(item, equipment, increases, armors, sets);
        }
        SumHand(hands?.rightHand, increases, armors, sets, ref right);
        SumHand(hands?.leftHand, increases, armors, sets, ref left);
        foreach (var (set, count) in sets)
            set.GetBuffs(count, increases);
        if (GameInstance.PlayerTitles.TryGetValue(data.TitleDataId, out var title))
            title.GetBuffs(increases);
        if (GameInstance.Factions.TryGetValue(data.FactionId, out var faction))
            faction.GetBuffs(increases);
    }

    private static void SumHand(
        CharacterItem? item,
        StatIncreases increases,
        Dictionary<DamageElement, float> armors,
        Dictionary<EquipmentSet, int> sets,
        ref HandDamage hand
    )
    {
        if (!item.NotEmptySlot() || item!.GetEquipmentItem() is not { } equipment)
            return;
        if (item.GetWeaponItem() is { } weapon)
            hand = new HandDamage { isArmed = true, weapon = weapon, damage = item.GetDamageAmount() };
        SumItem(item, equipment, increases, armors, sets);
    }

    private static void SumItem(
        CharacterItem item,
        IEquipmentItem equipment,
        StatIncreases increases,
        Dictionary<DamageElement, float> armors,
        Dictionary<EquipmentSet, int> sets
    )
    {
        GameDataHelpers.CombineArmors(armors, item.GetArmorAmount());
        item.GetBuffs(increases);
        // The first piece of a set counts 0: an effect needs at least two.
        if (equipment.EquipmentSet is { } set)
            sets[set] = sets.TryGetValue(set, out var count) ? count + 1 : 0;
    }

    private static HandDamage GetUnarmedDamage(ICharacterData data, StatIncreases increases)
    {
        if (data.GetDatabase() is MonsterCharacter monster)
        {
            var element = monster.DamageAmount.damageElement;
            if (!element.Exists())
                element = GameInstance.Singleton.DefaultDamageElement;
            return new HandDamage { isArmed = true, damage = new(element, monster.DamageAmount.amount.GetAmount(data.Level)) };
        }
        var item = CharacterItem.CreateDefaultWeapon();
        item.GetBuffs(increases);
        return new HandDamage { isArmed = true, weapon = item.GetWeaponItem(), damage = item.GetDamageAmount() };
    }

    private static void SumHandDamages(
        HandDamage hand,
        Dictionary<Attribute, float> attributes,
        StatIncreases increases,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onGetDamages,
        Action<KeyValuePair<DamageElement?, MinMaxFloat>>? onGetWeaponDamage
    )
    {
        if (hand.weapon is not null)
        {
            var effectiveness = hand.weapon.WeaponType!.CacheEffectivenessAttributes;
            hand.damage = GameDataHelpers.GetDamageWithEffectiveness(effectiveness, attributes, hand.damage);
        }
        var damages = GameDataHelpers.CombineDamages([], hand.damage);
        GameDataHelpers.CombineDamages(damages, attributes.GetIncreaseDamages());
        GameDataHelpers.CombineDamages(damages, increases.damages);
        foreach (var (element, rate) in increases.damagesRate)
        {
            if (damages.TryGetValue(element, out var damage))
                damages[element] = damage + damage * rate;
        }
        onGetDamages?.Invoke(damages);
        onGetWeaponDamage?.Invoke(hand.damage);
    }

    private static void AddRate<TKey>(Dictionary<TKey, float> amounts, Dictionary<TKey, float> rates) where TKey : notnull
    {
        foreach (var (key, rate) in rates)
        {
            if (amounts.TryGetValue(key, out var amount))
                amounts[key] = amount + amount * rate;
        }
    }
}
