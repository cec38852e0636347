using Torvane;

namespace Brevant;

/// <summary>Tells beside every number of a skill what the next level makes of it.</summary>
public sealed class SkillGrowth : Component
{
    [Authored] private UICharacterSkill nextSkill = null!;

    // Both have the same lines in the same order.
    [Authored] private GameObject now = null!;
    [Authored] private GameObject next = null!;

    private (GrowingFigures Now, GrowingFigures Next)[] lines = [];

    protected override void OnCreated() =>
        lines = [.. now.GetAllInChildren<GrowingFigures>(includeInactive: true).Zip(next.GetAllInChildren<GrowingFigures>(includeInactive: true))];

    protected override void OnLateFrame()
    {
        var isGrowing = nextSkill.IsVisible();
        var widest = 0f;
        foreach (var (line, next) in lines)
        {
            line.GrowTo(isGrowing ? next : null);
            widest = Math.Max(widest, line.GrownWidth);
        }
        foreach (var (line, _) in lines)
            line.SetColumn(widest);
    }
}
