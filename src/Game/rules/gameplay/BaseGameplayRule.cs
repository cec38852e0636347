/*
 * Declares the questions that a set of game rules must answer: whether a blow hits and what it
 * does, how characters recover and tire, how fast they move, what they carry, and what they gain
 * or lose. A concrete rule derives from this class and has to implement the abstract members. The
 * virtual ones have a default and are overridden only where a rule differs. Apart from the two
 * rates, the answers here depend on what the caller passes in.
 */
namespace Torvane;

/// <summary>Every number that decides a fight, a reward or a character's upkeep is asked here.</summary>
public abstract partial class BaseGameplayRule : Definition
{
    /// <summary>
    /// A factor that starts at 1, which leaves an amount as it is when multiplied.
    /// </summary>
    public float GoldRate { get; set; } = 1;

    public float ExpRate { get; set; } = 1;

    /// <summary>
    /// The attacker, weapon and skill may each be null, so an implementation must cope with harm
    /// that has no character behind it. Both flags have to be set even when the blow misses.
    /// </summary>
    public abstract bool RandomAttackHitOccurs(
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
    );

    /// <summary>
    /// Asked for one element at a time, with its range from minimum to maximum. The seed comes from
    /// the caller, so that an implementation can draw the same number again for the same launch.
    /// </summary>
    public abstract float RandomAttackDamage(
        Vector3 fromPosition,
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        DamageElement damageElement,
        MinMaxFloat damageAmount,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed
    );

    /// <summary>
    /// Resistances and armours come as separate tables keyed by element. The element of the damage
    /// itself may be null, and null cannot be used as a key to look it up.
    /// </summary>
    public abstract float GetDamageReducedByResistance(
        Dictionary<DamageElement, float> damageReceiverResistances,
        Dictionary<DamageElement, float> damageReceiverArmors,
        float damageAmount,
        DamageElement? damageElement
    );

    /// <summary>
    /// Unlike the hit roll, this needs an attacker; a caller whose attacker may be null has to test
    /// for it first.
    /// </summary>
    public abstract float GetCriticalDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage);

    /// <summary>What a blow may do before a shield takes its share, so that a shield always helps.</summary>
    /// <param name="leftByResistance">The share that the receiver's resistances have let through.</param>
    public virtual float LimitBlow(
        BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage, float leftByResistance, BaseSkill? skill) => damage;

    /// <summary>Whether a blow does as much as if the player wore nothing.</summary>
    public virtual bool IsArmourVain(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) => false;

    public abstract float GetBlockDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage);

    /// <summary>
    /// Turns the fractional damage into the whole number that is dealt. The receiver is any
    /// damageable entity, not only a character, and the source is an EntityInfo instead of a live
    /// entity.
    /// </summary>
    public abstract int GetTotalDamage(
        Vector3 fromPosition,
        EntityInfo instigator,
        DamageableEntity damageReceiver,
        float totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel
    );

    /// <summary>
    /// Recovery and decrease are asked separately for health, mana and stamina, so a rule can let
    /// both run at once. Food and water only have a decrease.
    /// </summary>
    public abstract float GetRecoveryHpPerSeconds(BaseCharacterEntity character);

    public abstract float GetRecoveryMpPerSeconds(BaseCharacterEntity character);

    public abstract float GetRecoveryStaminaPerSeconds(BaseCharacterEntity character);

    public abstract float GetDecreasingHpPerSeconds(BaseCharacterEntity character);

    public abstract float GetDecreasingMpPerSeconds(BaseCharacterEntity character);

    public abstract float GetDecreasingStaminaPerSeconds(BaseCharacterEntity character);

    public abstract float GetDecreasingFoodPerSeconds(BaseCharacterEntity character);

    public abstract float GetDecreasingWaterPerSeconds(BaseCharacterEntity character);

    /// <summary>
    /// The first three results are what the dead player loses, the last concerns the attacker, who
    /// may be null. An implementation must set all four, with 0 where there is no penalty.
    /// </summary>
    public abstract void GetPlayerDeadPunishment(
        DeadPunishmentType type,
        BasePlayerCharacterEntity player,
        BaseCharacterEntity? attacker,
        out int decreaseExp,
        out int decreaseGold,
        out int decreaseItems,
        out int attackerPkPoint
    );

    /// <summary>
    /// This and the other speed rates take any game entity, so an implementation must not assume
    /// that it is a character.
    /// </summary>
    public abstract float GetOverweightMoveSpeedRate(BaseGameEntity gameEntity);

    public abstract float GetSprintMoveSpeedRate(BaseGameEntity gameEntity);

    public abstract float GetWalkMoveSpeedRate(BaseGameEntity gameEntity);

    public abstract float GetCrouchMoveSpeedRate(BaseGameEntity gameEntity);

    public abstract float GetCrawlMoveSpeedRate(BaseGameEntity gameEntity);

    public abstract float GetSwimMoveSpeedRate(BaseGameEntity gameEntity);

    /// <summary>
    /// The stats are passed in beside the character, so a caller can ask about stats other than the
    /// current ones. The same holds for the limit and for the slots.
    /// </summary>
    public abstract float GetTotalWeight(ICharacterData character, CharacterStats stats);

    public abstract float GetLimitWeight(ICharacterData character, CharacterStats stats);

    public abstract int GetTotalSlot(ICharacterData character, CharacterStats stats);

    public abstract int GetLimitSlot(ICharacterData character, CharacterStats stats);

    public abstract bool IsHungry(BaseCharacterEntity character);

    public abstract bool IsThirsty(BaseCharacterEntity character);

    /// <summary>
    /// The amount given comes back in rewardedExp and may differ from exp, so callers should report
    /// that one.
    /// </summary>
    public abstract bool RewardExp(
        BaseCharacterEntity character,
        int exp,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel,
        out int rewardedExp
    );

    public abstract void RewardGold(
        BaseCharacterEntity character,
        int gold,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel,
        out int rewardedGold
    );

    /// <summary>
    /// Reports no total, unlike the rewards of experience and gold.
    /// </summary>
    public abstract void RewardCurrencies(
        BaseCharacterEntity character,
        IEnumerable<CurrencyAmount> currencies,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel
    );

    public abstract float GetEquipmentStatsRate(CharacterItem characterItem);

    public abstract void OnCharacterRespawn(ICharacterData character);

    /// <summary>
    /// Called with the damage already a whole number. The attacker, weapon, skill and buff may be
    /// null, and damage over time has to be marked by the caller, as the flag is false by default.
    /// </summary>
    public abstract void OnCharacterReceivedDamage(
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        CombatAmountType combatAmountType,
        int damage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    );

    public abstract void OnHarvestableReceivedDamage(
        BaseCharacterEntity? attacker,
        HarvestableEntity damageReceiver,
        CombatAmountType combatAmountType,
        int damage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    );

    /// <summary>
    /// A length of time, whereas the recovery and decrease values are rates per second.
    /// </summary>
    public abstract float GetRecoveryUpdateDuration();

    public abstract void ApplyFallDamage(BaseCharacterEntity character, Vector3 lastGroundedPosition);

    public abstract bool CanInteractEntity(BaseCharacterEntity character, uint objectId);

    public abstract Vector3 GetSummonPosition(BaseCharacterEntity character);

    public abstract Quaternion GetSummonRotation(BaseCharacterEntity character);

    public abstract float GetBattlePointFromCharacterStats(CharacterStats stats);

    public abstract string GetTurnPkOnWarningMessage();

    public abstract bool CanTurnPkOn(BasePlayerCharacterEntity player);

    public abstract bool CanTurnPkOff(BasePlayerCharacterEntity player);

    /// <summary>
    /// The colour must be assigned even when the answer is false; callers should look at the answer
    /// before using it.
    /// </summary>
    public abstract bool GetEntityNameColor(BaseGameEntity entity, out Colour color);

    /// <summary>
    /// Works on whole numbers, and the attacker may be null here, though not in LimitBlow.
    /// </summary>
    public abstract int ReduceDamageByShieldPoints(BaseCharacterEntity? attacker, BaseCharacterEntity target, int inputDamage);

    // A rule that knows nothing of these leaves fires cold and protects nobody.
    public virtual float GetFiringDuration(int itemDataId, int amount) => 0;

    /// <summary>
    /// Override this together with GetFiringDuration, so that an item that counts as firing also
    /// has a duration above 0.
    /// </summary>
    public virtual bool IsFiringItem(int itemDataId) => false;

    /// <summary>Players up to this level neither bleed nor get food poisoning.</summary>
    public virtual int GetStatusEffectImmunityLevel() => 0;

    /// <summary>Seconds for which the things of the dead lie about.</summary>
    public virtual float GetItemDropDeadDuration() => GameInstance.Singleton.itemAppearDuration;

    /// <summary>Of a knife, by each animal that is skinned.</summary>
    public virtual float GetToolDurabilityLoss() => 0;
}
