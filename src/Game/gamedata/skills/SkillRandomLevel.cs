namespace Torvane;

public partial struct SkillRandomLevel
{
    public BaseSkill? skill;
    public int minLevel;
    public int maxLevel;
    public float applyRate;
}
