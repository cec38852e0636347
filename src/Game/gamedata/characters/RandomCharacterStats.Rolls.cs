namespace Torvane;

// Every method draws exactly once, because the sequence of draws makes the same bonuses from the same seed on every peer.
public partial struct RandomCharacterStats
{
    public readonly bool ApplyHp(SeededRandom random) => random.NextDouble() <= hpApplyRate;

    public readonly bool ApplyHpRecovery(SeededRandom random) => random.NextDouble() <= hpRecoveryApplyRate;

    public readonly bool ApplyHpLeechRate(SeededRandom random) => random.NextDouble() <= hpLeechRateApplyRate;

    public readonly bool ApplyMp(SeededRandom random) => random.NextDouble() <= mpApplyRate;

    public readonly bool ApplyMpRecovery(SeededRandom random) => random.NextDouble() <= mpRecoveryApplyRate;

    public readonly bool ApplyMpLeechRate(SeededRandom random) => random.NextDouble() <= mpLeechRateApplyRate;

    public readonly bool ApplyStamina(SeededRandom random) => random.NextDouble() <= staminaApplyRate;

    public readonly bool ApplyStaminaRecovery(SeededRandom random) => random.NextDouble() <= staminaRecoveryApplyRate;

    public readonly bool ApplyStaminaLeechRate(SeededRandom random) => random.NextDouble() <= staminaLeechRateApplyRate;

    public readonly bool ApplyFood(SeededRandom random) => random.NextDouble() <= foodApplyRate;

    public readonly bool ApplyWater(SeededRandom random) => random.NextDouble() <= waterApplyRate;

    public readonly bool ApplyAccuracy(SeededRandom random) => random.NextDouble() <= accuracyApplyRate;

    public readonly bool ApplyEvasion(SeededRandom random) => random.NextDouble() <= evasionApplyRate;

    public readonly bool ApplyCriRate(SeededRandom random) => random.NextDouble() <= criRateApplyRate;

    public readonly bool ApplyCriDmgRate(SeededRandom random) => random.NextDouble() <= criDmgRateApplyRate;

    public readonly bool ApplyBlockRate(SeededRandom random) => random.NextDouble() <= blockRateApplyRate;

    public readonly bool ApplyBlockDmgRate(SeededRandom random) => random.NextDouble() <= blockDmgRateApplyRate;

    public readonly bool ApplyMoveSpeed(SeededRandom random) => random.NextDouble() <= moveSpeedApplyRate;

    public readonly bool ApplyAtkSpeed(SeededRandom random) => random.NextDouble() <= atkSpeedApplyRate;

    public readonly bool ApplyWeightLimit(SeededRandom random) => random.NextDouble() <= weightLimitApplyRate;

    public readonly bool ApplySlotLimit(SeededRandom random) => random.NextDouble() <= slotLimitApplyRate;

    public readonly bool ApplyGoldRate(SeededRandom random) => random.NextDouble() <= goldRateApplyRate;

    public readonly bool ApplyExpRate(SeededRandom random) => random.NextDouble() <= expRateApplyRate;

    public readonly bool ApplyItemDropRate(SeededRandom random) => random.NextDouble() <= itemDropRateApplyRate;

    public readonly bool ApplyJumpHeight(SeededRandom random) => random.NextDouble() <= jumpHeightApplyRate;

    public readonly bool ApplyHeadDamageAbsorbs(SeededRandom random) => random.NextDouble() <= headDamageAbsorbsApplyRate;

    public readonly bool ApplyBodyDamageAbsorbs(SeededRandom random) => random.NextDouble() <= bodyDamageAbsorbsApplyRate;

    public readonly bool ApplyFallDamageAbsorbs(SeededRandom random) => random.NextDouble() <= fallDamageAbsorbsApplyRate;

    public readonly bool ApplyGravityRate(SeededRandom random) => random.NextDouble() <= gravityRateApplyRate;

    public readonly bool ApplyPrecision(SeededRandom random) => random.NextDouble() <= precisionApplyRate;

    public readonly bool ApplyCriResist(SeededRandom random) => random.NextDouble() <= criResistApplyRate;

    public readonly bool ApplyControl(SeededRandom random) => random.NextDouble() <= controlApplyRate;

    public readonly bool ApplyControlResist(SeededRandom random) => random.NextDouble() <= controlResistApplyRate;

    public readonly float GetRandomedHp(SeededRandom random) => GenericUtils.RandomFloat(random, minHp, maxHp);

    public readonly float GetRandomedHpRecovery(SeededRandom random) => GenericUtils.RandomFloat(random, minHpRecovery, maxHpRecovery);

    public readonly float GetRandomedHpLeechRate(SeededRandom random) => GenericUtils.RandomFloat(random, minHpLeechRate, maxHpLeechRate);

    public readonly float GetRandomedMp(SeededRandom random) => GenericUtils.RandomFloat(random, minMp, maxMp);

    public readonly float GetRandomedMpRecovery(SeededRandom random) => GenericUtils.RandomFloat(random, minMpRecovery, maxMpRecovery);

    public readonly float GetRandomedMpLeechRate(SeededRandom random) => GenericUtils.RandomFloat(random, minMpLeechRate, maxMpLeechRate);

    public readonly float GetRandomedStamina(SeededRandom random) => GenericUtils.RandomFloat(random, minStamina, maxStamina);

    public readonly float GetRandomedStaminaRecovery(SeededRandom random) => GenericUtils.RandomFloat(random, minStaminaRecovery, maxStaminaRecovery);

    public readonly float GetRandomedStaminaLeechRate(SeededRandom random) => GenericUtils.RandomFloat(random, minStaminaLeechRate, maxStaminaLeechRate);

    public readonly float GetRandomedFood(SeededRandom random) => GenericUtils.RandomFloat(random, minFood, maxFood);

    public readonly float GetRandomedWater(SeededRandom random) => GenericUtils.RandomFloat(random, minWater, maxWater);

    public readonly float GetRandomedAccuracy(SeededRandom random) => GenericUtils.RandomFloat(random, minAccuracy, maxAccuracy);

    public readonly float GetRandomedEvasion(SeededRandom random) => GenericUtils.RandomFloat(random, minEvasion, maxEvasion);

    public readonly float GetRandomedCriRate(SeededRandom random) => GenericUtils.RandomFloat(random, minCriRate, maxCriRate);

    public readonly float GetRandomedCriDmgRate(SeededRandom random) => GenericUtils.RandomFloat(random, minCriDmgRate, maxCriDmgRate);

    public readonly float GetRandomedBlockRate(SeededRandom random) => GenericUtils.RandomFloat(random, minBlockRate, maxBlockRate);

    public readonly float GetRandomedBlockDmgRate(SeededRandom random) => GenericUtils.RandomFloat(random, minBlockDmgRate, maxBlockDmgRate);

    public readonly float GetRandomedMoveSpeed(SeededRandom random) => GenericUtils.RandomFloat(random, minMoveSpeed, maxMoveSpeed);

    public readonly float GetRandomedAtkSpeed(SeededRandom random) => GenericUtils.RandomFloat(random, minAtkSpeed, maxAtkSpeed);

    public readonly float GetRandomedWeightLimit(SeededRandom random) => GenericUtils.RandomFloat(random, minWeightLimit, maxWeightLimit);

    public readonly float GetRandomedSlotLimit(SeededRandom random) => GenericUtils.RandomFloat(random, minSlotLimit, maxSlotLimit);

    public readonly float GetRandomedGoldRate(SeededRandom random) => GenericUtils.RandomFloat(random, minGoldRate, maxGoldRate);

    public readonly float GetRandomedExpRate(SeededRandom random) => GenericUtils.RandomFloat(random, minExpRate, maxExpRate);

    public readonly float GetRandomedItemDropRate(SeededRandom random) => GenericUtils.RandomFloat(random, minItemDropRate, maxItemDropRate);

    public readonly float GetRandomedJumpHeight(SeededRandom random) => GenericUtils.RandomFloat(random, minJumpHeight, maxJumpHeight);

    public readonly float GetRandomedHeadDamageAbsorbs(SeededRandom random) => GenericUtils.RandomFloat(random, minHeadDamageAbsorbs, maxHeadDamageAbsorbs);

    public readonly float GetRandomedBodyDamageAbsorbs(SeededRandom random) => GenericUtils.RandomFloat(random, minBodyDamageAbsorbs, maxBodyDamageAbsorbs);

    public readonly float GetRandomedFallDamageAbsorbs(SeededRandom random) => GenericUtils.RandomFloat(random, minFallDamageAbsorbs, maxFallDamageAbsorbs);

    public readonly float GetRandomedGravityRate(SeededRandom random) => GenericUtils.RandomFloat(random, minGravityRate, maxGravityRate);

    public readonly int GetRandomedPrecision(SeededRandom random) => GenericUtils.RandomInt(random, minPrecision, maxPrecision + 1);

    public readonly int GetRandomedCriResist(SeededRandom random) => GenericUtils.RandomInt(random, minCriResist, maxCriResist + 1);

    public readonly int GetRandomedControl(SeededRandom random) => GenericUtils.RandomInt(random, minControl, maxControl + 1);

    public readonly int GetRandomedControlResist(SeededRandom random) => GenericUtils.RandomInt(random, minControlResist, maxControlResist + 1);
}
