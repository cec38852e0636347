namespace Torvane;

public partial class MissileDamageEntity : BaseDamageEntity
{
    public virtual void Setup(
        EntityInfo instigator,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit,
        float missileDistance,
        float missileSpeed,
        IDamageableEntity? lockingTarget
    ) => throw new NotImplementedException();
}
