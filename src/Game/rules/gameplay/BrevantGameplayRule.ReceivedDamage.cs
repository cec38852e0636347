namespace Torvane;

/// <summary>What follows a hit: leech, reflected damage, status effects and wear.</summary>
public partial class BrevantGameplayRule
{
    private const float SmallestRate = float.Epsilon;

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
        if (isDamageOverTime)
            return;
        GetDecreaseDurabilityAmount(combatAmountType, out var weaponLoss, out var shieldLoss, out var armorLoss);
        if (attacker.Exists())
        {
            DecreaseEquipWeaponsDurability(attacker, weaponLoss);
            if (damage >= 2 && !attacker.IsDead())
            {
                Leech(attacker, damageReceiver, damage);
                ReflectDamage(attacker, damageReceiver, damage);
            }
            ApplyEffectsOfAttacker(attacker, damageReceiver);
            ApplyEffectsOfReceiver(attacker, damageReceiver);
        }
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
        if (damage < 1 || isDamageOverTime || !attacker.Exists())
            return;
        GetDecreaseDurabilityAmount(combatAmountType, out var weaponLoss, out _, out _);
        DecreaseEquipWeaponsDurability(attacker, weaponLoss * 2);
        var exp = damage * damageReceiver.harvestable.expPerDamage;
        if (exp >= 1)
            attacker.RewardExp(exp, 1, RewardGivenType.Harvestable, 1, attacker.Level);
    }

    private static void Leech(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage)
    {
        var stats = attacker.CachedData.Stats;
        var isBetweenPlayers = attacker is PlayerCharacterEntity && receiver is PlayerCharacterEntity;
        if (stats.hpLeechRate > SmallestRate)
        {
            var amount = Numbers.CeilToInt(stats.hpLeechRate * damage * (isBetweenPlayers ? 0.1f : 1));
            attacker.CurrentHp = Within(attacker.CurrentHp, amount, attacker.MaxHp);
        }
        if (stats.damageGenerateShieldPointRate > SmallestRate)
        {
            var amount = Numbers.CeilToInt(stats.damageGenerateShieldPointRate * damage * (isBetweenPlayers ? 0.5f : 1));
            attacker.ShieldPoints = Math.Min(attacker.ShieldPoints + amount, attacker.MaxHp);
        }
        if (stats.mpLeechRate > SmallestRate)
            attacker.CurrentMp = Within(attacker.CurrentMp, Numbers.CeilToInt(stats.mpLeechRate * damage), attacker.MaxMp);
        if (stats.staminaLeechRate > SmallestRate)
        {
            var amount = Numbers.CeilToInt(stats.staminaLeechRate * damage);
            attacker.CurrentStamina = Within(attacker.CurrentStamina, amount, attacker.MaxStamina);
            receiver.CurrentStamina = Within(receiver.CurrentStamina, -amount, receiver.MaxStamina);
        }
    }

    private static int Within(int current, int change, int max) => Math.Clamp(current + change, 0, Math.Max(0, max));

    private static void ReflectDamage(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage)
    {
        var reflect = receiver.CachedData.Stats.reflectDamage;
        if (reflect < 1)
            return;
        var rate = reflect / Fixed;
        var amount = Numbers.CeilToInt(rate * damage);
        var canAvoid = attacker.SpecialAbilityDict.TryGetValue(SpecialAbility.AvoidReflect, out var ability);
        if (canAvoid && SharedRandom.Range(0, 10000) < ability!.Value)
            return;
        if (receiver is not BaseMonsterCharacterEntity)
        {
            var average = canAvoid ? receiver.WeaponDamageAvarage : MathF.Max(receiver.WeaponDamageAvarage, 1000);
            amount = Math.Min(amount, Numbers.CeilToInt(rate * MaximumReflectRate / BonusExpParty * average));
        }
        attacker.ReceivingReflectDamage(receiver, amount);
    }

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
        for (var i = 0; i < attacker.Buffs.Count && !attacker.IsDead(); i++)
        {
            var buff = attacker.Buffs[i];
            var definition = buff.GetBuff().GetBuff();
            definition.ApplySelfStatusEffectsWhenAttacking(buff.level, info, attacker);
            definition.ApplyEnemyStatusEffectsWhenAttacking(buff.level, info, damageReceiver);
        }
        foreach (var (skill, level) in attacker.CachedData.Skills)
        {
            if (attacker.IsDead())
                return;
            if (!skill.IsPassive)
                continue;
            skill.Buff.ApplySelfStatusEffectsWhenAttacking(level, info, attacker);
            skill.Buff.ApplyEnemyStatusEffectsWhenAttacking(level, info, damageReceiver);
        }
    }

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
        foreach (var (skill, level) in damageReceiver.CachedData.Skills)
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
