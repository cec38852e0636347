namespace Torvane;

public enum SkillActivateAnimationType
{
    UseActivateAnimation = 0,

    /// <summary>The weapon's attack animation.</summary>
    UseAttackAnimation = 1,
}
