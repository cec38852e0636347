/*
 * Changes health, mana, stamina, food and water on behalf of a buff or consumable, and turns
 * attack damage into shield points. The methods for the vitals share one order: raise a negative
 * amount to zero, change the vital, send the combat text, raise the event. They check no limit
 * themselves. The shield method instead works out its gain from the causer's damage, keeps to its
 * own cap, and sends neither text nor event.
 */
namespace Torvane;

/// <summary>What buffs and consumables do to the vitals, step by step. Whoever calls these clamps the vitals afterwards.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Subscribers to these events get the amount asked for, not what is left of it once the vital
    /// is clamped.
    /// </summary>
    public event Action<EntityInfo, int>? onBuffHpRecovery;
    public event Action<EntityInfo, int>? onBuffHpDecrease;
    public event Action<EntityInfo, int>? onBuffMpRecovery;
    public event Action<EntityInfo, int>? onBuffMpDecrease;
    public event Action<EntityInfo, int>? onBuffStaminaRecovery;
    public event Action<EntityInfo, int>? onBuffStaminaDecrease;
    public event Action<EntityInfo, int>? onBuffFoodRecovery;
    public event Action<EntityInfo, int>? onBuffFoodDecrease;
    public event Action<EntityInfo, int>? onBuffWaterRecovery;
    public event Action<EntityInfo, int>? onBuffWaterDecrease;

    /// <summary>What part of all that hurts and heals it takes effect.</summary>
    public virtual float PaceOfLife => 1;

    public virtual void OnBuffHpRecovery(EntityInfo causer, int amount)
    {
        // A recovery can't hurt: -5 becomes 0, though the text and the event still go out with
        // that 0.
        amount = Math.Max(amount, 0);
        CurrentHp += amount;
        ShowVitalChange(CombatAmountType.HpRecovery, amount);
        // Raised last, so subscribers read the new CurrentHp, before the caller's clamp.
        onBuffHpRecovery?.Invoke(causer, amount);
    }

    public virtual void OnBuffHpDecrease(EntityInfo causer, int amount)
    {
        // Without this a negative decrease would heal, as taking away -5 adds 5.
        amount = Math.Max(amount, 0);
        // No death is handled here, even if this uses up the last of the health.
        CurrentHp -= amount;
        ShowVitalChange(CombatAmountType.HpDecrease, amount);
        onBuffHpDecrease?.Invoke(causer, amount);
    }

    public virtual void OnBuffMpRecovery(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentMp += amount;
        ShowVitalChange(CombatAmountType.MpRecovery, amount);
        onBuffMpRecovery?.Invoke(causer, amount);
    }

    public virtual void OnBuffMpDecrease(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        // May take more than there is: 10 less 30 is -20, which is left to the caller's clamp.
        CurrentMp -= amount;
        ShowVitalChange(CombatAmountType.MpDecrease, amount);
        onBuffMpDecrease?.Invoke(causer, amount);
    }

    /// <summary>
    /// The causer has no bearing on the sum; it is only passed to the event.
    /// </summary>
    public virtual void OnBuffStaminaRecovery(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentStamina += amount;
        ShowVitalChange(CombatAmountType.StaminaRecovery, amount);
        onBuffStaminaRecovery?.Invoke(causer, amount);
    }

    public virtual void OnBuffStaminaDecrease(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentStamina -= amount;
        ShowVitalChange(CombatAmountType.StaminaDecrease, amount);
        onBuffStaminaDecrease?.Invoke(causer, amount);
    }

    public virtual void OnBuffFoodRecovery(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentFood += amount;
        ShowVitalChange(CombatAmountType.FoodRecovery, amount);
        onBuffFoodRecovery?.Invoke(causer, amount);
    }

    public virtual void OnBuffFoodDecrease(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentFood -= amount;
        ShowVitalChange(CombatAmountType.FoodDecrease, amount);
        // Reports the full amount even if there was less: with 5 left and 20 taken, subscribers
        // hear 20.
        onBuffFoodDecrease?.Invoke(causer, amount);
    }

    public virtual void OnBuffWaterRecovery(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentWater += amount;
        ShowVitalChange(CombatAmountType.WaterRecovery, amount);
        onBuffWaterRecovery?.Invoke(causer, amount);
    }

    public virtual void OnBuffWaterDecrease(EntityInfo causer, int amount)
    {
        amount = Math.Max(amount, 0);
        CurrentWater -= amount;
        ShowVitalChange(CombatAmountType.WaterDecrease, amount);
        onBuffWaterDecrease?.Invoke(causer, amount);
    }

    /// <summary>The amount is a share of the causer's damage, in ten-thousandths.</summary>
    public virtual void OnBuffIncreaseShieldPointByAttack(EntityInfo causer, int amount)
    {
        // A share of zero or less, or a causer that can't be found, leaves the shield as it is.
        if (amount <= 0 || !causer.TryGetEntity(out BaseCharacterEntity? character))
            return;
        var left = GameDataHelpers.GetSumDamages(character.CachedData.LeftHandDamages);
        var right = GameDataHelpers.GetSumDamages(character.CachedData.RightHandDamages);
        // Only the stronger hand counts: 10 to 20 on the left averages 15, 30 to 50 on the right
        // 40, so 40 is used.
        var average = MathF.Max((left.min + left.max) / 2, (right.min + right.max) / 2);
        // An average of 40 with an amount of 500 adds 2. Rounding up makes even 0.3 a whole point,
        // and the shield ends at MaxHp at most.
        ShieldPoints = Math.Min(ShieldPoints + Numbers.CeilToInt(average * amount / 10000), MaxHp);
    }

    /// <summary>
    /// Goes out to all with no hit source named, since no blow lies behind these changes.
    /// </summary>
    private void ShowVitalChange(CombatAmountType type, int amount) =>
        CallAllAppendCombatText(type, HitEffectsSourceType.None, 0, amount);
}
