/*
 * Holds who gives a buff, from which skill and at what level, and applies it to a target on
 * request. Subclasses call Setup first and then decide when and to whom ApplyBuffTo is called.
 */
namespace Torvane;

/// <summary>Gives the buff of a skill to those whom it reaches.</summary>
public abstract partial class BaseBuffEntity : EffectPoolDescriptor
{
    protected bool applyBuffToEveryone;
    protected EntityInfo buffApplier;
    protected BaseSkill? skill;
    protected int skillLevel;

    public virtual void Setup(EntityInfo buffApplier, BaseSkill skill, int skillLevel, bool applyBuffToEveryone)
    {
        this.buffApplier = buffApplier;
        this.skill = skill;
        this.skillLevel = skillLevel;
        this.applyBuffToEveryone = applyBuffToEveryone;
    }

    public virtual void ApplyBuffTo(BaseCharacterEntity? target)
    {
        // Without applyBuffToEveryone, only allies of the giver qualify.
        if (IsServer && skill.Exists() && !target.IsDead() && (applyBuffToEveryone || target.IsAlly(buffApplier)))
            target.ApplyBuff(skill.DataId, BuffType.SkillBuff, skillLevel, buffApplier, null);
    }
}
