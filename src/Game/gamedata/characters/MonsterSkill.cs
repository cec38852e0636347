namespace Torvane;

public partial struct MonsterSkill
{
    public BaseSkill? skill;
    public int level;

    /// <summary>0 to 1.</summary>
    public float useRate;

    /// <summary>Used only at or below this share of its hp; 0 means always.</summary>
    public float useWhenHpRate;
}
