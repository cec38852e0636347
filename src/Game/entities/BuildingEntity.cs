/*
 * A damageable building that also serves as its own save record, with its highest health set by a
 * field.
 */
namespace Torvane;

public partial class BuildingEntity : DamageableEntity, IBuildingSaveData
{
    [Authored]
    protected int maxHp = 100;

    /// <summary>
    /// Read-only to callers; subclasses can change the field, which starts at 100.
    /// </summary>
    public override int MaxHp => maxHp;

    public void CallAllOnBuildingConstruct() => throw new NotImplementedException();

    /// <summary>
    /// An override must set both out values on every path that returns.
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
}
