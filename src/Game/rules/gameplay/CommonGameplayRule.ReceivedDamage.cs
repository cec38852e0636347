/*
 * Carries out the consequences of a hit on a character or a harvestable. For a character the order
 * is weapon wear, leech, the attacker's effects, the receiver's effects, and last the receiver's
 * shield and armour wear. Leech is filled in by the derived rule. The two effect methods go
 * through worn items, hands, buffs and passive skills, and stop once the character whose effects
 * they are reading is dead.
 */
namespace Torvane;

/// <summary>What follows a hit: leech, status effects and wear.</summary>
public partial class CommonGameplayRule
{
    public override void OnCharacterReceivedDamage(
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        CombatAmountType combatAmountType,
        int damage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        // Damage over time is not a new blow; without this return each tick would wear equipment,
        // leech and set off effects.
        if (isDamageOverTime)
            return;
        GetDecreaseDurabilityAmount(combatAmountType, out var weaponLoss, out var shieldLoss, out var armorLoss);
        if (attacker.Exists())
        {
            // Comes before the effects, which read the hands afresh, so a weapon destroyed by this
            // hit no longer adds its own.
            DecreaseEquipWeaponsDurability(attacker, weaponLoss);
            // A dead attacker must not leech, or its HP would rise above 0 again.
            if (!attacker.IsDead())
                Leech(attacker, damageReceiver, damage);
            ApplyEffectsOfAttacker(attacker, damageReceiver);
            ApplyEffectsOfReceiver(attacker, damageReceiver);
        }
        // Outside the check above, because equipment also wears when there is no attacker. Coming
        // last, it lets a shield or armour that breaks now still give its effects for this hit.
        DecreaseEquipShieldsDurability(damageReceiver, shieldLoss);
        DecreaseEquipItemsDurability(damageReceiver, armorLoss);
    }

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
        if (!isDamageOverTime)
            WearByWork(attacker, combatAmountType);
    }

    /// <summary>
    /// Work costs only the tool in hand, so the shield and armour losses are dropped. A missing
    /// worker is allowed and costs nothing.
    /// </summary>
    protected void WearByWork(BaseCharacterEntity? worker, CombatAmountType combatAmountType)
    {
        if (!worker.Exists())
            return;
        GetDecreaseDurabilityAmount(combatAmountType, out var weaponLoss, out _, out _);
        DecreaseEquipWeaponsDurability(worker, weaponLoss);
    }

    /// <summary>
    /// Called only for a living attacker and never for damage over time. Implementations should
    /// keep values in range with Within.
    /// </summary>
    protected abstract void Leech(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage);

    /// <summary>
    /// Within(90, 20, 100) is 100 and Within(5, -8, 100) is 0. The inner Max is needed because
    /// Math.Clamp throws when the upper limit is below the lower.
    /// </summary>
    protected static int Within(int current, int change, int max) => Math.Clamp(current + change, 0, Math.Max(0, max));

    /// <summary>
    /// Self effects land on the attacker, enemy effects on the receiver. The info is taken once, so
    /// all effects of this hit name the same source.
    /// </summary>
    private void ApplyEffectsOfAttacker(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver)
    {
        var info = attacker.GetInfo();
        for (var i = 0; i < attacker.EquipItems.Count && !attacker.IsDead(); i++)
            ApplyStatusEffectsWhenAttacking(attacker.EquipItems[i], attacker.EquipItems[i].GetEquipmentItem(), info, attacker, damageReceiver);
        var hands = attacker.EquipWeapons;
        if (!attacker.IsDead() && hands.GetRightHandEquipmentItem() is { } right)
            ApplyStatusEffectsWhenAttacking(hands.rightHand, right, info, attacker, damageReceiver);
        if (!attacker.IsDead() && hands.GetLeftHandEquipmentItem() is { } left)
            ApplyStatusEffectsWhenAttacking(hands.leftHand, left, info, attacker, damageReceiver);
        // Count is read anew each round, which keeps the index in range if an effect changes the
        // list.
        for (var i = 0; i < attacker.Buffs.Count && !attacker.IsDead(); i++)
        {
            var buff = attacker.Buffs[i];
            var definition = buff.GetBuff().GetBuff();
            definition.ApplySelfStatusEffectsWhenAttacking(buff.level, info, attacker);
            definition.ApplyEnemyStatusEffectsWhenAttacking(buff.level, info, damageReceiver);
        }
        // A copy: an effect may have the totals made anew, which empties the table.
        foreach (var (skill, level) in attacker.CachedData.Skills.ToArray())
        {
            if (attacker.IsDead())
                return;
            // Skills that are not passive add nothing merely by being known.
            if (!skill.IsPassive)
                continue;
            skill.Buff.ApplySelfStatusEffectsWhenAttacking(level, info, attacker);
            skill.Buff.ApplyEnemyStatusEffectsWhenAttacking(level, info, damageReceiver);
        }
    }

    /// <summary>
    /// The mirror of the method above: self now means the receiver and enemy the attacker, and it
    /// is the receiver's death that ends it. An attacker killed by these effects does not stop the
    /// rest.
    /// </summary>
    private void ApplyEffectsOfReceiver(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver)
    {
        var info = damageReceiver.GetInfo();
        for (var i = 0; i < damageReceiver.EquipItems.Count && !damageReceiver.IsDead(); i++)
            ApplyStatusEffectsWhenAttacked(damageReceiver.EquipItems[i], damageReceiver.EquipItems[i].GetEquipmentItem(), info, attacker, damageReceiver);
        var hands = damageReceiver.EquipWeapons;
        if (!damageReceiver.IsDead() && hands.GetRightHandEquipmentItem() is { } right)
            ApplyStatusEffectsWhenAttacked(hands.rightHand, right, info, attacker, damageReceiver);
        if (!damageReceiver.IsDead() && hands.GetLeftHandEquipmentItem() is { } left)
            ApplyStatusEffectsWhenAttacked(hands.leftHand, left, info, attacker, damageReceiver);
        for (var i = 0; i < damageReceiver.Buffs.Count && !damageReceiver.IsDead(); i++)
        {
            var buff = damageReceiver.Buffs[i];
            var definition = buff.GetBuff().GetBuff();
            definition.ApplySelfStatusEffectsWhenAttacked(buff.level, info, damageReceiver);
            definition.ApplyEnemyStatusEffectsWhenAttacked(buff.level, info, attacker);
        }
        // Copied for the same reason as the attacker's table.
        foreach (var (skill, level) in damageReceiver.CachedData.Skills.ToArray())
        {
            if (damageReceiver.IsDead())
                return;
            if (!skill.IsPassive)
                continue;
            skill.Buff.ApplySelfStatusEffectsWhenAttacked(level, info, damageReceiver);
            skill.Buff.ApplyEnemyStatusEffectsWhenAttacked(level, info, attacker);
        }
    }
}
