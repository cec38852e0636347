namespace Torvane;

/// <summary>Brings a dead player back. The rates are shares of the maximum.</summary>
public partial class SimpleResurrectionSkill : BaseSkill
{
    public IncrementalFloat buffDistance;
    public Buff buff;
    public float resurrectHpRate = 0.1f;
    public float resurrectMpRate = 0.1f;
    public float resurrectStaminaRate = 0.1f;
    public float resurrectFoodRate = 0.1f;
    public float resurrectWaterRate = 0.1f;

    public override SkillType SkillType => SkillType.Active;

    public override bool IsBuff => true;

    public override bool RequiredTarget => true;

    public override Buff Buff => buff;
}
