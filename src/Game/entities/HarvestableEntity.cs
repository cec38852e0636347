/*
 * Joins a damageable entity to its Harvestable definition, with the room it needs and overridable
 * entry points for spawning, stats and damage.
 */
namespace Torvane;

public partial class HarvestableEntity : DamageableEntity
{
    /// <summary>So much room it needs around itself.</summary>
    public float colliderDetectionRadius = 2;

    /// <summary>
    /// The area may be null; prefab, level and position are passed beside it.
    /// </summary>
    public virtual void SetSpawnArea(GameSpawnArea<HarvestableEntity>? spawnArea, HarvestableEntity spawnPrefab, int spawnLevel, Vector3 spawnPosition) =>
        throw new NotImplementedException();

    public virtual void InitStats() => throw new NotImplementedException();

    public override int MaxHp => throw new NotImplementedException();

    /// <summary>
    /// An override must assign both out values before it returns.
    /// </summary>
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
    ) => throw new NotImplementedException();

    /// <summary>
    /// Starts as null despite its type, so set it before use.
    /// </summary>
    public Harvestable harvestable = null!;
}
