namespace Torvane;

/// <summary>A player's home, which is built level by level.</summary>
public partial class HomeSkill : Skill
{
    /// <summary>The first leads from level 0 to 1.</summary>
    public BuildRequirementData[] buildRequirementEachLevels = [];

    public int GetBuildCash(int level) => FindStep(level)?.Cash ?? 0;

    /// <summary>Ticks of the event clock at which a step that begins now is done.</summary>
    public long GetBuildCompletedTime(int level) =>
        FindStep(level) is { } step ? Time.EventNow.Ticks + step.BuildDuration * TimeSpan.TicksPerSecond : 0;

    private BuildRequirementData? FindStep(int level) =>
        level >= 0 && level < buildRequirementEachLevels.Length ? buildRequirementEachLevels[level] : null;
}
