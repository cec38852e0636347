/*
 * Turns blows into damage, and the last of them into items, points and quest progress.
 * ApplyReceiveDamage finds the damage and takes it off CurrentHp. ReceivedDamage tells the
 * gameplay rule and, when nothing is left, calls GiveReward before DestroyAndRespawn. GetDamage
 * and FindItems choose between skill and tool in the same way and have to agree, so that the blow
 * that fells it also finds its items.
 */
namespace Torvane;

/// <summary>How far each blow gets, and what the last one earns. On the server.</summary>
public partial class HarvestableEntity
{
    /// <summary>
    /// The damage the weapon would do to a foe isn't read here. Only the tool or skill and the
    /// worker's ability count.
    /// </summary>
    protected override void ApplyReceiveDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out CombatAmountType combatAmountType,
        out int totalDamage
    )
    {
        (combatAmountType, totalDamage) = (CombatAmountType.NormalDamage, 0);
        // Whoever lacks the needed ability strikes a normal blow of 0. It isn't a miss, and
        // CurrentHp stays as it is.
        if (!instigator.TryGetEntity(out BaseCharacterEntity? worker) || !IsAbleToWork(worker))
            return;
        // The fraction is cut off, and ability is added only if something is left. 7.8 with an
        // ability of 2 makes 9, but 0.6 becomes 0 and stays 0, so ability can't make up for a
        // wrong tool.
        totalDamage = Math.Max(0, (int)GetDamage(weapon, skill, skillLevel, randomSeed));
        if (totalDamage > 0)
            totalDamage += GetAbility(worker, abilityToIncreaseDamage);
        CurrentHp -= totalDamage;
    }

    public override void ReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        base.ReceivedDamage(
            position, fromPosition, instigator, damageAmounts, combatAmountType, totalDamage, weapon, skill, skillLevel, buff, isDamageOverTime);
        // There may be no worker. GiveReward can do with none and lets the harvest fall to the
        // ground.
        instigator.TryGetEntity(out BaseCharacterEntity? worker);
        CurrentGameplayRule.OnHarvestableReceivedDamage(
            worker, this, combatAmountType, totalDamage, weapon, skill, skillLevel, buff, isDamageOverTime);
        if (combatAmountType == CombatAmountType.Miss || !this.IsDead())
            return;
        // Must come first, since GiveReward gives nothing once _isDestroyed is set.
        GiveReward(worker, weapon, skill, skillLevel);
        DestroyAndRespawn();
    }

    /// <summary>With what he has in hand; 0 if that is no tool for it. No two blows are quite the same, so it's about so many.</summary>
    public int CountBlowsLeft(BaseCharacterEntity worker)
    {
        // Reckons with the average blow and no skill. For 4 to 8 at an effectiveness of 1.5 that
        // is 9, and 10 with an ability of 1, so 45 hit points take 5 blows.
        var (amount, effectiveness) = FindBlow(worker.EquipWeapons.rightHand, worker.EquipWeapons.GetRightHandWeaponItem());
        var blow = (amount.min + amount.max) / 2 * effectiveness;
        return blow > 0 ? Numbers.CeilToInt(CurrentHp / (blow + GetAbility(worker, abilityToIncreaseDamage))) : 0;
    }

    protected virtual void GiveReward(BaseCharacterEntity? worker, CharacterItem? weapon, BaseSkill? skill, int skillLevel)
    {
        if (!IsServer || _isDestroyed)
            return;
        // One row is drawn by weight. Its amount is maxDrop, one more with luck and at least 1, so
        // a maxDrop of 0 still gives one.
        if (FindItems(weapon, skill, skillLevel)?.TakeOne() is { item: { } item } drop && item.Exists())
            GiveItem(worker, item, Math.Max(1, drop.maxDrop + (IsLucky(worker) ? 1 : 0)));
        // Only now, since items can fall without a worker, but points and quests need one.
        if (!worker.Exists())
            return;
        // A learning rate below 1 doesn't lessen the points, and fractions are rounded up: 2
        // points at 1.25 make 3.
        var points = Numbers.CeilToInt(earnGatheringPoint * MathF.Max(worker.LearningRate, 1));
        if (points > 0 && GameInstance.GatheringPointCurrency is { } currency)
            worker.RewardCurrencies([new CurrencyAmount { currency = currency, amount = points }], 1, RewardGivenType.Harvestable, 1, worker.Level);
        if (worker is BasePlayerCharacterEntity player)
            player.OnHarvestDone(harvestable);
    }

    private void GiveItem(BaseCharacterEntity? worker, BaseItem item, int amount)
    {
        var harvest = CharacterItem.Create(item, 1, amount);
        // Without a worker or without room in his bag it falls to the ground instead of being
        // lost. It doesn't count as found here, but when a player picks it up, since
        // ItemDropEntity counts what was harvested.
        if (!worker.Exists() || collectType == HarvestableCollectType.DropToGround || worker.IncreasingItemsWillOverwhelming(item.DataId, amount))
        {
            DropItemDelay(dropDelay, harvest).Forget();
            return;
        }
        GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(worker.ConnectionId, RewardGivenType.Harvestable, item.DataId, amount);
        worker.IncreaseItems(harvest);
        worker.FillEmptySlots();
        (worker as BasePlayerCharacterEntity)?.OnItemFound(item.DataId, amount);
    }

    // The tree may be gone before its wood lies there.
    private async Task DropItemDelay(float delay, CharacterItem harvest)
    {
        var position = GroundDrops.Scatter(this);
        // The delay is in seconds: 0.25 waits 250 milliseconds.
        if (delay > 0)
            await Wait.Milliseconds(Numbers.CeilToInt(delay * 1000));
        // The server may have stopped during the wait, so it is asked only now.
        if (BaseGameNetworkManager.Singleton is { IsServer: true })
            ItemDropEntity.Drop(
                GameInstance.Singleton.itemDropEntityPrefab, position, RewardGivenType.Harvestable, harvest, GameInstance.Singleton.itemAppearDuration);
    }

    private bool IsAbleToWork(BaseCharacterEntity worker) =>
        requireAbility == SpecialAbility.None
        || worker.SpecialAbilityDict.TryGetValue(requireAbility, out var ability) && ability.Value >= requireAbilityValue;

    /// <summary>
    /// Without at least 1 of the ability there is no luck at all. From there on it is 10 percent
    /// and 0.4 more for each point, so 50 gives 30 percent.
    /// </summary>
    private bool IsLucky(BaseCharacterEntity? worker) =>
        worker.Exists() && GetAbility(worker, abilityToIncreaseDrop) is >= 1 and var skill && SharedRandom.Unit < skill * 0.004f + 0.1f;

    private static int GetAbility(BaseCharacterEntity worker, SpecialAbility kind) =>
        kind != SpecialAbility.None && worker.SpecialAbilityDict.TryGetValue(kind, out var ability) ? (int)ability.Value : 0;

    private float GetDamage(CharacterItem? weapon, BaseSkill? skill, int skillLevel, int randomSeed)
    {
        // A skill that works by itself needs no tool. It must stand in both tables, for
        // effectiveness and for items, or its damage is 0. So it can't fell what would yield it
        // nothing.
        if (IsWorkOfSkill(skill, skillLevel))
        {
            return harvestable.CacheSkillHarvestEffectivenesses.TryGetValue(skill!, out var bySkill) && harvestable.CacheSkillHarvestItems.ContainsKey(skill!)
                ? skill!.HarvestDamageAmount.GetAmount(skillLevel).Random(randomSeed) * bySkill.damageEffectiveness
                : 0;
        }
        // If the tool doesn't suit, FindBlow gives zeros and the damage is 0.
        var (amount, effectiveness) = FindBlow(weapon, FindTool(weapon, skill, skillLevel));
        return amount.Random(randomSeed) * effectiveness;
    }

    // A tool may be one tier below what it works on.
    private (MinMaxFloat Amount, float Effectiveness) FindBlow(CharacterItem? weapon, IWeaponItem? tool) =>
        tool is { WeaponType: { } type }
        && !((tool as BaseItem)?.Tier + 1 < harvestable.Tier)
        && harvestable.CacheHarvestEffectivenesses.TryGetValue(type, out var byTool)
        && harvestable.CacheHarvestItems.ContainsKey(type)
            ? (tool.HarvestDamageAmount.GetAmount(weapon!.level), byTool.damageEffectiveness)
            : default;

    /// <summary>
    /// Null if neither skill nor tool has a row here. GiveReward then gives no item, but still the
    /// points.
    /// </summary>
    private WeightedRandomizer<ItemDropForHarvestable>? FindItems(CharacterItem? weapon, BaseSkill? skill, int skillLevel) =>
        IsWorkOfSkill(skill, skillLevel)
            ? harvestable.CacheSkillHarvestItems.GetValueOrDefault(skill!)
            : FindTool(weapon, skill, skillLevel) is { WeaponType: { } type } ? harvestable.CacheHarvestItems.GetValueOrDefault(type) : null;

    /// <summary>
    /// A skill at level 0 counts as none, and the weapon in hand decides.
    /// </summary>
    private static bool IsWorkOfSkill(BaseSkill? skill, int skillLevel) =>
        skill.Exists() && skillLevel > 0 && skill.HarvestType == HarvestType.BasedOnSkill;

    /// <summary>The weapon in hand, unless a skill is used that does no work with it.</summary>
    private static IWeaponItem? FindTool(CharacterItem? weapon, BaseSkill? skill, int skillLevel) =>
        skill.Exists() && skillLevel > 0 && skill.HarvestType == HarvestType.None ? null : weapon?.GetWeaponItem();
}
