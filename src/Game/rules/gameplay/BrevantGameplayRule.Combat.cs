namespace Torvane;

public partial class BrevantGameplayRule
{
    private const float RateOfLevel = 0.06f;
    private const float MoreRateOfLevel = 0.01f; // for each level from there on: the same step in numbers is a smaller share of them
    private const int LastOfFirstLevels = 7;
    private const int MostOfMoreRate = 6;
    private const float MostOfHeavyBlow = 0.3f; // of a life: one mistake isn't the end of it
    private const float MostOfFirstBlow = 0.15f; // who is new has yet to learn what a mark is; by his second or third fight it counts
    private const float MoreOfHeavyBlow = 0.075f; // for each level that he is above: whoever takes him on lightly is felled by two
    private const float MostOfAnyBlow = 0.6f;
    private const float MostOfCommonBlow = 0.1f; // what takes more is announced on the ground
    private const float PlainBlowInDuel = 1.25f; // or whoever has the better skills needn't strike
    private const float SkillInDuel = 0.75f;
    private const float BetweenBlades = 0.8f; // nobody has to run after the other, and it would be over too soon
    private const float ShareOfArrow = 0.118f;
    private const float ShareOfBlade = 0.081f;
    private const float MostOfOpening = 0.035f; // of a life, on top of each blow: an opening is much of a fight, not all of it
    private const float MostOfSharedOpening = 0.1f; // of a first foe's: two would end the fight with one
    private const int LastOfFirstFoes = 2; // whoever is new is to feel what it is worth
    private const int LevelsThatMayMeet = 5; // a common blow of whoever is farther above takes as much again with each of them
    private const int MostLevelsAbove = 6; // from there on his life is short enough

    public override float GetHitChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver)
    {
        var accuracy = MathF.Max(1, attacker.CachedData.Stats.accuracy + 0.1f * attacker.Level);
        var evasion = MathF.Max(1, damageReceiver.CachedData.Stats.evasion + 0.1f * damageReceiver.Level);
        return Math.Clamp(accuracy / (accuracy + evasion) * HitRateRatio, 0.05f, 1);
    }

    public override float GetCriticalChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        Math.Clamp(attacker.CachedData.Stats.criRate - damageReceiver.CachedData.Stats.critResistance / Fixed, 0, maxCriRate);

    public override float GetBlockChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        Math.Clamp(damageReceiver.CachedData.Stats.blockRate - attacker.CachedData.Stats.precision / Fixed, 0.05f, maxBlockRate);

    public override float GetCriticalDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage)
    {
        var rate = attacker.CachedData.Stats.criDmgRate;
        if (damageReceiver.SpecialAbilityDict.TryGetValue(SpecialAbility.ReduceCriDamage, out var ability))
            rate = MathF.Min(rate, ability.Value / Fixed);
        var more = rate * damage;
        if (damageReceiver is BaseMonsterCharacterEntity beast && beast.IsOpenTo(attacker) && !IsPlayer(beast))
            more = MathF.Min(more, FindMostOfOpening(beast) * beast.MaxHp);
        return damage + more;
    }

    private static float FindMostOfOpening(BaseMonsterCharacterEntity beast) =>
        beast.Level > LastOfFirstFoes ? MostOfOpening
        : beast.TryGet<MonsterActivityComponent>(out var life) && life.IsCornered ? MostOfSharedOpening
        : float.PositiveInfinity;

    // What levels do comes later, and counts. What resists a blow also takes its share of the most that one may do, or it would help against
    // none that is hard.
    public override float LimitBlow(
        BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage, float leftByResistance, BaseSkill? skill) =>
        damageReceiver is not BasePlayerCharacterEntity player ? damage
        : skill is HeavyBlow ? MathF.Min(damage, player.MaxHp * leftByResistance * FindMostOfHeavyBlow(attacker, player) / FindRateOfLevels(attacker, player))
        : player.Dueling.IsAgainst(attacker) ? LimitInDuel(FindBlowInDuel(attacker, player, damage, skill), leftByResistance, attacker, player)
        : skill is null && !IsPlayer(attacker) ? MathF.Min(damage, player.MaxHp * leftByResistance * FindMostOfCommonBlow(attacker, player) / FindRateOfLevels(attacker, player))
        : damage;

    // Better bows, blades and armour come at different levels: between an archer and a blade one of the two would always win by what he wears.
    // So there each blow takes its share of a life, and more of somebody of a lower level.
    private float FindBlowInDuel(BaseCharacterEntity attacker, BasePlayerCharacterEntity player, float damage, BaseSkill? skill)
    {
        if (IsArmourVain(attacker, player))
        {
            var life = (float)player.MaxHp * attacker.Level / player.Level;
            damage = damage / MathF.Max(1, FindUsualBlow(attacker, player)) * life * (IsArcher(attacker) ? ShareOfArrow : ShareOfBlade);
        }
        else if (!IsArcher(attacker))
        {
            damage *= BetweenBlades;
        }
        return damage * (skill is null ? PlainBlowInDuel : skill is BaseAreaAttackSkill ? SkillInDuel * PlayerCharacterDuelingComponent.ShareOfWhatGoesOn : SkillInDuel);
    }

    // Before it is known whether a blow is critical, or good armour would hold off most of what that adds.
    public override bool IsArmourVain(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        damageReceiver is BasePlayerCharacterEntity player && player.Dueling.IsAgainst(attacker) && IsArcher(attacker) != IsArcher(player);

    private static float FindUsualBlow(BaseCharacterEntity attacker, BaseCharacterEntity receiver)
    {
        var amount = GameDataHelpers.GetSumDamages(attacker.CachedData.RightHandDamages);
        if (attacker.EquipWeapons.GetRightHandWeaponItem() is WeaponItem { WeaponType: { } type } weapon && attacker.FindAmmoDamages(type.RequireAmmoType, weapon.Tier) is { } ofArrow)
            amount += GameDataHelpers.GetSumDamages(ofArrow);
        return (amount.min + amount.max) / 2 * attacker.TierRateAgainst(receiver.ArmorTier);
    }

    private static bool IsArcher(BaseCharacterEntity character) =>
        character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType?.DamageInfo.damageType == DamageType.Missile;

    private float LimitInDuel(float damage, float leftByResistance, BaseCharacterEntity attacker, BasePlayerCharacterEntity player) =>
        MathF.Min(damage, player.MaxHp * leftByResistance * FindMostOfHeavyBlow(attacker, player) / RateBetweenPlayers) * player.PaceOfLife;

    private float FindMostOfHeavyBlow(BaseCharacterEntity attacker, BaseCharacterEntity receiver) =>
        MathF.Min(MostOfAnyBlow, (receiver.Level <= 1 && !IsPlayer(attacker) ? FindMostForBeginner(receiver) : MostOfHeavyBlow) + CountLevelsAbove(attacker, receiver) * MoreOfHeavyBlow);

    private static float FindMostForBeginner(BaseCharacterEntity receiver) =>
        Numbers.Lerp(MostOfFirstBlow, MostOfHeavyBlow, (float)receiver.Exp / Math.Max(1, receiver.GetNextLevelExp()));

    private static float FindMostOfCommonBlow(BaseCharacterEntity attacker, BaseCharacterEntity receiver) =>
        MostOfCommonBlow * Math.Max(1, attacker.Level - receiver.Level - LevelsThatMayMeet + 1);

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
                totalDamage *= RateBetweenPlayers;
        }
        if (Bowshot.IsAtBeast(attacker, damageReceiver, weapon))
            totalDamage = Bowshot.Limit(attacker!, (BaseMonsterCharacterEntity)damageReceiver, totalDamage * Bowshot.FindRate(attacker!, damageReceiver));
        totalDamage *= FindRateOfLevels(attacker, damageReceiver);
        if (damageReceiver is BaseMonsterCharacterEntity beast && beast.TryGet<MonsterActivityComponent>(out var life))
            totalDamage *= life.FindShareOfBlows();
        if (damageReceiver is BaseCharacterEntity receiver)
            totalDamage = LimitDamage(attacker, receiver, totalDamage);
        return Numbers.FloorToInt(totalDamage);
    }

    /// <summary>Beasts above a player's level hit him harder, and feel his blows less.</summary>
    private float FindRateOfLevels(BaseCharacterEntity? attacker, DamageableEntity receiver) => (attacker, receiver) switch
    {
        (BaseMonsterCharacterEntity beast, BasePlayerCharacterEntity player) when !IsPlayer(beast) => RateAbove(beast, player),
        (BasePlayerCharacterEntity player, BaseMonsterCharacterEntity beast) when !IsPlayer(beast) => 1 / RateAbove(beast, player),
        _ => 1,
    };

    private static float RateAbove(BaseCharacterEntity beast, BaseCharacterEntity player) =>
        1 + CountLevelsAbove(beast, player) * (RateOfLevel + Math.Clamp(player.Level - LastOfFirstLevels, 0, MostOfMoreRate) * MoreRateOfLevel);

    private static int CountLevelsAbove(BaseCharacterEntity beast, BaseCharacterEntity player) =>
        Math.Clamp(beast.Level - player.Level, 0, MostLevelsAbove);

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
}
