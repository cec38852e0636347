/*
 * Turns damage done into gains and costs for whoever did it. Harvesting wears his weapons and may
 * give experience; a hit on a character returns part of the damage as life, shield, mana and
 * stamina. Leech hands over to ReflectDamage last, so its early return also decides whether
 * anything is reflected.
 */
namespace Torvane;

/// <summary>What follows a hit besides: reflected damage, and experience for work.</summary>
public partial class BrevantGameplayRule
{
    /// <summary>
    /// In effect zero: a rate has to be positive for its branch to run.
    /// </summary>
    private const float SmallestRate = float.Epsilon;

    public override void OnHarvestableReceivedDamage(
        BaseCharacterEntity? attacker,
        HarvestableEntity damageReceiver,
        CombatAmountType combatAmountType,
        int damage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        // Damage over time neither wears the weapon nor teaches anything.
        if (damage < 1 || isDamageOverTime || !attacker.Exists())
            return;
        GetDecreaseDurabilityAmount(combatAmountType, out var weaponLoss, out _, out _);
        DecreaseEquipWeaponsDurability(attacker, weaponLoss * 2);
        // A product below 1 gives no reward and isn't saved up for the next blow.
        var exp = damage * damageReceiver.harvestable.expPerDamage;
        if (exp >= 1)
            attacker.RewardExp(exp, 1, RewardGivenType.Harvestable, 1, attacker.Level);
    }

    protected override void Leech(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage)
    {
        if (damage < 2)
            return;
        var stats = attacker.CachedData.Stats;
        var isBetweenPlayers = attacker is PlayerCharacterEntity && receiver is PlayerCharacterEntity;
        if (stats.hpLeechRate > SmallestRate)
        {
            // Rounded up, so any positive rate yields at least 1: 3 percent of 100 damage is 0.3
            // between players, and gives 1.
            var amount = Numbers.CeilToInt(stats.hpLeechRate * damage * (isBetweenPlayers ? 0.1f : 1));
            attacker.CurrentHp = Within(attacker.CurrentHp, amount, attacker.MaxHp);
        }
        if (stats.damageGenerateShieldPointRate > SmallestRate)
        {
            var amount = Numbers.CeilToInt(stats.damageGenerateShieldPointRate * damage * (isBetweenPlayers ? 0.5f : 1));
            // The shield is capped by the attacker's full life, not by a maximum of its own.
            attacker.ShieldPoints = Math.Min(attacker.ShieldPoints + amount, attacker.MaxHp);
        }
        if (stats.mpLeechRate > SmallestRate)
            attacker.CurrentMp = Within(attacker.CurrentMp, Numbers.CeilToInt(stats.mpLeechRate * damage), attacker.MaxMp);
        if (stats.staminaLeechRate > SmallestRate)
        {
            var amount = Numbers.CeilToInt(stats.staminaLeechRate * damage);
            attacker.CurrentStamina = Within(attacker.CurrentStamina, amount, attacker.MaxStamina);
            // Takes the whole amount, even if the attacker had no room for it.
            receiver.CurrentStamina = Within(receiver.CurrentStamina, -amount, receiver.MaxStamina);
        }
        ReflectDamage(attacker, receiver, damage);
    }

    private static void ReflectDamage(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage)
    {
        var reflect = receiver.CachedData.Stats.reflectDamage;
        if (reflect < 1)
            return;
        // Given in ten-thousandths: 500 returns 10 of 200 damage.
        var rate = reflect / Fixed;
        var amount = Numbers.CeilToInt(rate * damage);
        var canAvoid = attacker.SpecialAbilityDict.TryGetValue(SpecialAbility.AvoidReflect, out var ability);
        // An ability value of 2500 escapes about one reflection in four.
        if (canAvoid && SharedRandom.Range(0, 10000) < ability!.Value)
            return;
        if (receiver is not BaseMonsterCharacterEntity)
        {
            // Beasts reflect without this cap. For others it grows with their weapon: a rate of
            // 0.05 and an average of 1000 allow 8334. The floor of 1000 lifts weak weapons, but
            // not against an attacker who has AvoidReflect.
            var average = canAvoid ? receiver.WeaponDamageAvarage : MathF.Max(receiver.WeaponDamageAvarage, 1000);
            amount = Math.Min(amount, Numbers.CeilToInt(rate * MaximumReflectRate / BonusExpParty * average));
        }
        attacker.ReceivingReflectDamage(receiver, amount);
    }
}
