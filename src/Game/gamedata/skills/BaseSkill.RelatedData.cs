/*
 * Registers the skill's effects and status effects with GameInstance, then has its buff and debuff
 * prepare their own.
 */
namespace Torvane;

public abstract partial class BaseSkill
{
    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddPoolingObjects(skillCastEffects);
        GameInstance.AddPoolingObjects(skillActivateEffects);
        GameInstance.AddPoolingObjects(damageHitEffects);
        GameInstance.AddPoolingObjects(Buff.effects);
        GameInstance.AddPoolingObjects(Debuff.effects);
        GameInstance.AddStatusEffects(applyStatusEffect);
        // Without an offBalance this list holds a single null.
        GameInstance.AddStatusEffects([offBalance]);
        Buff.PrepareRelatesData();
        Debuff.PrepareRelatesData();
    }
}
