/*
 * Holds the numbers that the rule calculates with. The constants are ceilings and factors that no
 * instance can change, while the public fields are starting values that may be set.
 */
namespace Torvane;

/// <summary>The rule that the game runs with.</summary>
public partial class BrevantGameplayRule : CommonGameplayRule
{
    public const float maxCriRate = 0.95f;
    public const float maxBlockRate = 0.95f;
    public const float maxBlockDmgRate = 0.95f;
    public const float HitRateRatio = 1.5f;
    public const float damageRateBetweenPlayer = 3;
    public const float MaximumReflectRate = 50;
    public const float BonusExpParty = 0.3f;

    public int PlayerImmuneToStatusEffectUntilLevel = 10;
    public int minLevelToLoseExpWhenDeath = 6;
    public float foodDecreasePerSecondsWhileInSafezone = 0.01f;
    public float waterDecreasePerSecondsWhileInSafezone = 0.005f;
    /// <summary>
    /// In seconds. Recovery is divided by it, so it must stay above zero.
    /// </summary>
    public float recoveryDuration = 8;
    public int ItemDropDeadDuration = 300;
    public float resurrectHpRate = 0.5f;
    public float resurrectMpRate = 0.5f;
    public float resurrectStaminaRate = 0.5f;
    public float resurrectFoodRate = 0.5f;
    public float resurrectWaterRate = 0.5f;
    public FiringData[] FiringDatas = [];

    /// <summary>
    /// Multiplies damage between players. The limit in duels is divided by the same value
    /// beforehand, so an override keeps both in step.
    /// </summary>
    protected virtual float RateBetweenPlayers => damageRateBetweenPlayer;

    public BrevantGameplayRule() => (foodDecreasePerSeconds, waterDecreasePerSeconds) = (0.06f, 0.04f);
}
