/*
 * Turns a blow on a building into damage or repair. ApplyReceiveDamage works out the amount and
 * changes the hit points, and ReceivedDamage afterwards destroys the building if none are left.
 */
namespace Torvane;

/// <summary>Blows damage a building, unless the tool is one that mends it.</summary>
public partial class BuildingEntity
{
    protected override void ApplyReceiveDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out CombatAmountType combatAmountType,
        out int totalDamage
    )
    {
        // Only a player mends; the same tool in other hands does damage.
        if (weapon?.GetItem() is { } tool
            && CacheRepairs.TryGetValue(tool, out var repair)
            && instigator.TryGetEntity(out BasePlayerCharacterEntity? player))
        {
            combatAmountType = CombatAmountType.HpRecovery;
            // If the repair is refused, the player is told why, and the blow does no damage
            // either.
            if (TryGetRepairAmount(player, repair, out totalDamage, out var errorMessage))
                RepairFor(player, repair, totalDamage);
            else
                GameInstance.ServerGameMessageHandlers?.SendGameMessage(player.ConnectionId, errorMessage);
            return;
        }
        combatAmountType = CombatAmountType.NormalDamage;
        var damage = 0f;
        // Without damage amounts the sum stays 0. Each element is rolled with the same seed, so
        // the same blow gives the same sum.
        foreach (var amount in damageAmounts?.Values ?? Enumerable.Empty<MinMaxFloat>())
            damage += amount.Random(randomSeed);
        // Never below 0, or a negative result would heal the building when it is subtracted.
        totalDamage = Math.Max(0, CurrentGameplayRule.GetTotalDamage(fromPosition, instigator, this, damage, weapon, skill, skillLevel));
        CurrentHp -= totalDamage;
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
        base.ReceivedDamage(
            position, fromPosition, instigator, damageAmounts, combatAmountType, totalDamage, weapon, skill, skillLevel, buff, isDamageOverTime);
        // Checked after the base has handled the blow, while the building still exists.
        if (this.IsDead())
            Destroy();
    }
}
