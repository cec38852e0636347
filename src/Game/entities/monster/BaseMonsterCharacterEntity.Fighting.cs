/*
 * Keeps the account of who hurt the monster how much, and gives the data of its own attacks.
 * ReceivingDamage and OnBuffHpDecrease note the hit points before a loss, and RecordRecivingDamage
 * limits the damage to them and adds it to the attacker's record. Rewards and the choice of
 * attackers rest on these records. After a hit or a near miss, TurnOn gives the monster a target
 * if it has none.
 */
namespace Torvane;

/// <summary>How it hits, and who has hit it how much.</summary>
public abstract partial class BaseMonsterCharacterEntity
{
    /// <summary>Since its last death. Whoever is gone by then gets nothing.</summary>
    protected readonly Dictionary<BaseCharacterEntity, ReceivedDamageRecord> receivedDamageRecords = [];
    /// <summary>
    /// Limits what a blow counts for, so it has to be set before the damage is recorded.
    /// </summary>
    private int _beforeDamageReceivedHp;

    public override float GetAttackDistance(bool isLeftHand) => CharacterDatabase.DamageInfo.GetDistance();

    public override float GetAttackFov(bool isLeftHand) => CharacterDatabase.DamageInfo.GetFov();

    public override void GetAttackingData(
        ref bool isLeftHand,
        out AnimActionType animActionType,
        out int animationDataId,
        out CharacterItem weapon
    )
    {
        isLeftHand = false;
        animActionType = AnimActionType.AttackRightHand;
        animationDataId = 0;
        weapon = CharacterItem.Create((BaseItem)CurrentGameInstance.MonsterWeaponItem!);
    }

    public override void GetUsingSkillData(
        BaseSkill? skill,
        ref bool isLeftHand,
        out AnimActionType animActionType,
        out int animationDataId,
        out CharacterItem weapon
    )
    {
        // The plain attack is the starting point. Only a skill with an activate animation replaces
        // type and id, and the weapon stays the monster's in either case.
        GetAttackingData(ref isLeftHand, out animActionType, out animationDataId, out weapon);
        if (skill.Exists() && CharacterModel?.UseSkillActivateAnimationType(skill) == SkillActivateAnimationType.UseActivateAnimation)
            (animActionType, animationDataId) = (AnimActionType.SkillRightHand, skill.DataId);
    }

    public override void ReceivingDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel
    )
    {
        _beforeDamageReceivedHp = CurrentHp;
        base.ReceivingDamage(position, fromPosition, instigator, damageAmounts, weapon, skill, skillLevel);
    }

    public override void ReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        // Recorded before the base call, so that whatever follows from the hit there already finds
        // it in the records.
        RecordRecivingDamage(instigator, totalDamage);
        base.ReceivedDamage(
            position,
            fromPosition,
            instigator,
            damageAmounts,
            combatAmountType,
            totalDamage,
            weapon,
            skill,
            skillLevel,
            buff,
            isDamageOverTime
        );
        TurnOn(instigator);
    }

    /// <summary>One that has only just missed it.</summary>
    public void NoticeShot(EntityInfo archer)
    {
        if (!IsImmune)
            TurnOn(archer);
    }

    private void TurnOn(EntityInfo attacker)
    {
        // A monster that already has a target keeps it, whoever else hits it.
        if (!this.IsDead() && GetTargetEntity() is null && attacker.TryGetEntity(out DamageableEntity? enemy))
            SetAttackTarget(enemy);
    }

    public override void OnBuffHpDecrease(EntityInfo causer, int amount)
    {
        _beforeDamageReceivedHp = CurrentHp;
        base.OnBuffHpDecrease(causer, amount);
        RecordRecivingDamage(causer, amount);
    }

    public void RecordRecivingDamage(EntityInfo instigator, int damage)
    {
        // Only hit points that were there count: a blow of 500 against the last 120 is recorded as
        // 120.
        if (instigator.TryGetEntity(out BaseCharacterEntity? attacker))
            RecordRecivingDamage(attacker, Math.Min(damage, _beforeDamageReceivedHp));
    }

    /// <summary>What a summoned creature does counts for its summoner.</summary>
    public void RecordRecivingDamage(BaseCharacterEntity? attacker, int damage)
    {
        // If the summoner is gone, the record stays with the creature itself, and PlayerOf later
        // finds no player for it.
        if (attacker is BaseMonsterCharacterEntity { IsSummonedAndSummonerExisted: true } creature)
            attacker = creature.Summoner;
        if (!attacker.Exists())
            return;
        // A new attacker starts from an empty record with 0 damage. The record is a value, so the
        // changed copy has to be written back below.
        receivedDamageRecords.TryGetValue(attacker, out var record);
        record.totalReceivedDamage += damage;
        record.lastReceivedDamageTime = Time.UnscaledNow;
        receivedDamageRecords[attacker] = record;
    }
}
