/*
 * Adds up what a skill's attack deals, per element. GetAttackDamages calls the virtual methods for
 * base damage, weapon shares and additional damage, whose defaults contribute nothing, and
 * subclasses override the parts they need. Increases from the user's buffs come last and are
 * divided among the skill's hits.
 */
namespace Torvane;

using Damage = KeyValuePair<DamageElement?, MinMaxFloat>;

public abstract partial class BaseSkill
{
    /// <summary>True if the skill takes the place of a weapon's attack.</summary>
    public virtual bool OnAttack(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, AimPosition aimPosition) => false;

    public virtual bool IsIncreaseAttackDamageAmountsWithBuffs(ICharacterData skillUser, int skillLevel) => false;

    public virtual Damage GetBaseAttackDamageAmount(ICharacterData skillUser, int skillLevel, bool isLeftHand) => default;

    /// <summary>The share of the weapon's damage that is dealt as each element.</summary>
    public virtual Dictionary<DamageElement, float>? GetAttackWeaponDamageInflictions(ICharacterData skillUser, int skillLevel) => null;

    public virtual Dictionary<DamageElement, MinMaxFloat>? GetAttackAdditionalDamageAmounts(ICharacterData skillUser, int skillLevel) => null;

    /// <summary>
    /// By default there is no damage info, and callers must check the result before they use the
    /// out value.
    /// </summary>
    public virtual bool TryGetDamageInfo(BaseCharacterEntity skillUser, bool isLeftHand, out DamageInfo damageInfo)
    {
        damageInfo = default;
        return false;
    }

    public virtual Transform? GetApplyTransform(BaseCharacterEntity skillUser, bool isLeftHand) => skillUser.MovementTransform;

    public Dictionary<DamageElement, MinMaxFloat> GetAttackDamages(ICharacterData skillUser, int skillLevel, bool isLeftHand)
    {
        var damages = new Dictionary<DamageElement, MinMaxFloat>();
        // A skill that is no attack gives an empty dictionary, not null.
        if (!IsAttack)
            return damages;
        GameDataHelpers.CombineDamages(damages, GetBaseAttackDamageAmount(skillUser, skillLevel, isLeftHand));
        if (GetAttackWeaponDamageInflictions(skillUser, skillLevel) is { Count: > 0 } inflictions)
        {
            // Just the amount of the weapon's damage is used; its own element is replaced by that
            // of the infliction. A weapon amount of 100 with a fire rate of 0.3 adds 30 fire
            // damage.
            var weaponDamage = GetWeaponDamage(skillUser, isLeftHand).Value;
            foreach (var (element, rate) in inflictions)
                GameDataHelpers.CombineDamages(damages, new Damage(element, weaponDamage * rate));
        }
        GameDataHelpers.CombineDamages(damages, GetAttackAdditionalDamageAmounts(skillUser, skillLevel));
        // Without the skill's consent or the user's caches, the buffs are left out.
        if (!IsIncreaseAttackDamageAmountsWithBuffs(skillUser, skillLevel) || skillUser.GetCaches() is not { } caches)
            return damages;
        // Flat increases come before rates, so the rates also apply to them. With 2 hits, 100
        // damage and a flat 20 give 110; a rate of 0.5 makes 55, of which half is added, giving
        // 137.5.
        Share(damages, caches.IncreaseDamages);
        // The copy keeps damages unchanged while the rates are worked out, as the result is added
        // to it afterwards.
        var increases = GameDataHelpers.MultiplyDamages(new Dictionary<DamageElement, MinMaxFloat>(damages), caches.IncreaseDamagesRate);
        Share(damages, increases);
        return damages;
    }

    /// <summary>Of the hand that attacks, or the other one if it holds nothing.</summary>
    protected static Damage GetWeaponDamage(ICharacterData skillUser, bool isLeftHand)
    {
        var caches = skillUser.GetCaches();
        // The left hand's damage is tried first if it attacks, then the right's, then the left's
        // again for a right-hand attack with an empty right hand.
        var damage = (isLeftHand ? caches?.LeftHandWeaponDamage : null) ?? caches?.RightHandWeaponDamage ?? caches?.LeftHandWeaponDamage;
        return damage is { } known ? new Damage(known.Key, known.Value) : default;
    }

    // Several hits must not each get the whole increase.
    private void Share(Dictionary<DamageElement, MinMaxFloat> damages, Dictionary<DamageElement, MinMaxFloat> increases)
    {
        // Math.Max counts a Hit of 0 as 1, which avoids dividing by zero. The two dictionaries
        // must be different ones, because damages can gain entries while increases is being
        // enumerated.
        foreach (var (element, amount) in increases)
            GameDataHelpers.CombineDamages(damages, new Damage(element, amount / Math.Max(1, Hit)));
    }
}
