namespace Torvane;

/// <summary>A skill that a random item bonus may grant. Each method draws once, because the order of draws fixes the bonus.</summary>
public partial struct SkillRandomLevel
{
    public BaseSkill? skill;
    public int minLevel;
    public int maxLevel;
    public float applyRate;

    public readonly bool Apply(SeededRandom random) => random.NextDouble() <= applyRate;

    /// <summary>The highest level is never drawn, unless both are equal.</summary>
    public readonly SkillLevel GetRandomedAmount(SeededRandom random) =>
        new() { skill = skill, level = GenericUtils.RandomInt(random, minLevel, maxLevel) };
}
