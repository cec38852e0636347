namespace Torvane;

public partial class BrevantGameplayRule
{
    private const float Fixed = 10000;

    public override bool RandomAttackHitOccurs(
        Vector3 fromPosition,
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out bool isCritical,
        out bool isBlocked
    )
    {
        isCritical = isBlocked = false;
        if (!attacker.Exists())
            return true;
        isCritical = SharedRandom.Unit <= GetCriticalChance(attacker, damageReceiver);
        var isHit = SharedRandom.Unit <= GetHitChance(attacker, damageReceiver);
        if (isCritical && !isHit)
            isHit = alwaysHitWhenCriticalOccurs;
        isBlocked = SharedRandom.Unit <= GetBlockChance(attacker, damageReceiver);
        return isHit;
    }

    public override float RandomAttackDamage(
        Vector3 fromPosition,
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        DamageElement damageElement,
        MinMaxFloat damageAmount,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed
    ) => damageAmount.Random(randomSeed);

    public virtual float GetHitChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver)
    {
        var accuracy = MathF.Max(1, attacker.CachedData.Stats.accuracy + 0.1f * attacker.Level);
        var evasion = MathF.Max(1, damageReceiver.CachedData.Stats.evasion + 0.1f * damageReceiver.Level);
        return Math.Clamp(accuracy / (accuracy + evasion) * HitRateRatio, 0.05f, 1);
    }

    public virtual float GetCriticalChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        Math.Clamp(attacker.CachedData.Stats.criRate - damageReceiver.CachedData.Stats.critResistance / Fixed, 0, maxCriRate);

    public virtual float GetBlockChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        Math.Clamp(damageReceiver.CachedData.Stats.blockRate - attacker.CachedData.Stats.precision / Fixed, 0.05f, maxBlockRate);

    public override float GetDamageReducedByResistance(
        Dictionary<DamageElement, float> damageReceiverResistances,
        Dictionary<DamageElement, float> damageReceiverArmors,
        float damageAmount,
        DamageElement? damageElement
    )
    {
        if (!damageElement.Exists())
            damageElement = GameInstance.Singleton.DefaultDamageElement;
        if (!damageReceiverResistances.TryGetValue(damageElement, out var resistance))
            return damageAmount;
        return damageAmount - MathF.Min(resistance, damageElement.MaxResistanceAmount) * damageAmount;
    }

    public override float GetCriticalDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage)
    {
        var rate = attacker.CachedData.Stats.criDmgRate;
        if (damageReceiver.SpecialAbilityDict.TryGetValue(SpecialAbility.ReduceCriDamage, out var ability))
            rate = MathF.Min(rate, ability.Value / Fixed);
        return damage + rate * damage;
    }

    public override float GetBlockDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage) =>
        damage - Math.Clamp(damageReceiver.CachedData.Stats.blockDmgRate, 0.05f, maxBlockDmgRate) * damage;

    /// <summary>True also for a missing one.</summary>
    public bool IsPlayer(DamageableEntity? target) =>
        target is not BaseMonsterCharacterEntity monster
        || monster.SummonType switch
        {
            SummonType.None => false,
            SummonType.Skill or SummonType.Custom => monster.Summoner.Exists() && monster.Summoner is BasePlayerCharacterEntity,
            _ => true,
        };

    public bool IsPlayerSummon(DamageableEntity? target) =>
        target is BaseMonsterCharacterEntity monster
        && monster.SummonType is SummonType.PetItem or SummonType.Skill or SummonType.Custom
        && IsPlayer(target);

    public override int GetTotalDamage(
        Vector3 fromPosition,
        EntityInfo instigator,
        DamageableEntity damageReceiver,
        float totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel
    )
    {
        instigator.TryGetEntity(out BaseCharacterEntity? attacker);
        if (IsPlayer(attacker))
        {
            var player = (IsPlayerSummon(attacker) ? (attacker as MonsterCharacterEntity)?.Summoner : attacker) as BasePlayerCharacterEntity;
            if (player.Exists() && player.DamageOutputRate > 0)
                totalDamage *= player.DamageOutputRate;
            if (IsPlayer(damageReceiver))
                totalDamage *= damageRateBetweenPlayer;
        }
        if (damageReceiver is BaseCharacterEntity receiver)
            totalDamage = LimitDamage(attacker, receiver, totalDamage);
        return Numbers.FloorToInt(totalDamage);
    }

    private static float LimitDamage(BaseCharacterEntity? attacker, BaseCharacterEntity receiver, float damage)
    {
        if (receiver.SpecialAbilityDict.TryGetValue(SpecialAbility.LimitedDamage, out var limit))
            damage = MathF.Min(damage, limit.Value / Fixed * receiver.MaxHp);
        if (!attacker.Exists() || !attacker.SpecialAbilityDict.TryGetValue(SpecialAbility.CeilingDamage, out var ceiling))
            return damage;
        var least = ceiling.Value / Fixed * receiver.MaxHp;
        if (damage >= least)
            return damage;
        if (attacker is BaseMonsterCharacterEntity)
            return least;
        return MathF.Min(least, MathF.Max(attacker.WeaponDamageAvarage, 1000) * Math.Max(4 * ceiling.Rarity, 2));
    }

    public override int ReduceDamageByShieldPoints(BaseCharacterEntity? attacker, BaseCharacterEntity target, int inputDamage)
    {
        if (target.ShieldPoints < 1)
            return inputDamage;
        if (target.SpecialAbilityDict.TryGetValue(SpecialAbility.ImproveShield, out var ability))
            inputDamage -= Numbers.CeilToInt(ability.Value / Fixed * inputDamage);
        var left = target.ShieldPoints - inputDamage;
        target.ShieldPoints = Math.Max(0, left);
        return Math.Max(0, -left);
    }

    public override void ApplyFallDamage(BaseCharacterEntity character, Vector3 lastGroundedPosition)
    {
        if (!character.Exists() || character.IsDead())
            return;
        var fall = lastGroundedPosition.Y - character.EntityTransform.Position.Y;
        var span = fallDamageMaxDistance - fallDamageMinDistance;
        if (fall <= 0 || fall < fallDamageMinDistance || span <= 0)
            return;
        var damage = (fall - fallDamageMinDistance) * character.MaxHp / span;
        damage -= damage * character.CachedData.FallDamageAbsorbs;
        var total = Math.Max(0, Numbers.CeilToInt(damage));
        character.CurrentHp -= total;
        character.ReceivedDamage(
            HitBoxPosition.None,
            character.EntityTransform.Position,
            EntityInfo.Empty,
            null,
            CombatAmountType.NormalDamage,
            total,
            null,
            null,
            0,
            null,
            false
        );
        if (character.IsDead())
            character.ValidateRecovery(character.GetInfo());
    }

    public float GetFiringDuration(int itemDataId, int amount) => FindFuel(itemDataId)?.duration * amount ?? 0;

    public bool IsFiringItem(int itemDataId) => FindFuel(itemDataId) is not null;

    private FiringData? FindFuel(int itemDataId)
    {
        foreach (var fuel in FiringDatas)
        {
            if (fuel.item.Exists() && fuel.item.DataId == itemDataId)
                return fuel;
        }
        return null;
    }
}
