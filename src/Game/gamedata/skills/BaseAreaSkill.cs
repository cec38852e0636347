namespace Torvane;

/// <summary>Puts something into the world for a while, at a place that the player aims at.</summary>
public abstract partial class BaseAreaSkill : BaseSkill
{
    public IncrementalFloat castDistance;

    /// <summary>Seconds for which it stays.</summary>
    public IncrementalFloat areaDuration;

    /// <summary>Seconds between two effects on what stands in it.</summary>
    public IncrementalFloat applyDuration;

    /// <summary>Shown at the place while the player aims.</summary>
    public GameObject? targetObjectPrefab;

    public override SkillType SkillType => SkillType.Active;
}
