namespace Torvane;

public partial class ThrowableDamageEntity : BaseDamageEntity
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
        float throwForce,
        float lifetime
    ) => throw new NotImplementedException();
}
