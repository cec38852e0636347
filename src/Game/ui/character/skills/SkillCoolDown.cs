using Engine.Widgets;

namespace Torvane;

/// <summary>What an entry shows of a skill's wait; each part may be missing.</summary>
internal readonly record struct CoolDownWidgets(
    UILocaleKeySetting DurationFormat,
    UILocaleKeySetting RemainsFormat,
    TextWrapper? Duration,
    TextWrapper? Remains,
    Image? Gage,
    List<GameObject> CountDownObjects,
    List<GameObject> NoCountDownObjects
);

/// <summary>
/// The wait until a skill can be used again. It runs here; the character's record only begins it, and ends it for a skill that
/// came to nothing.
/// </summary>
internal sealed class SkillCoolDown(SkillUsageType usage)
{
    private readonly ShownNumber shownDuration = new();
    private readonly ShownNumber shownRemains = new();
    private BaseGameData? cooling;
    private float remains;
    private bool isCountingDown;

    /// <summary>Seconds.</summary>
    public float Remains => remains;

    public void Follow(ICharacterData? character, BaseGameData? skill, float tolerance)
    {
        if (character is null || skill is null)
            return;
        var index = character.IndexOfSkillUsage(usage, skill.DataId);
        if (index < 0)
            remains = 0;
        if (remains > 0)
            return;
        var recorded = index >= 0 ? character.SkillUsages[index].FindRemains() : 0;
        remains = Math.Abs(recorded - remains) > tolerance ? recorded : 0;
    }

    /// <summary>Entries are used again for other skills, which don't share the wait.</summary>
    public void BeginWith(BaseGameData? skill)
    {
        if (skill != cooling)
            (cooling, remains) = (skill, 0);
    }

    public void Stop() => remains = 0;

    public void Run(in CoolDownWidgets widgets, bool isActive, float duration)
    {
        remains = Math.Max(0, remains - Time.Delta);
        widgets.Duration?.SetGameObjectActive(isActive && duration > 0);
        shownDuration.Write(widgets.Duration, widgets.DurationFormat, duration);
        widgets.Remains?.SetGameObjectActive(isActive && remains > 0);
        shownRemains.WriteLeft(widgets.Remains, widgets.RemainsFormat, remains);
        if (widgets.Gage is { } gage)
        {
            gage.Fill = duration > 0 ? remains / duration : 0;
            gage.GameObject.SetActive(gage.Fill > 0);
        }
        if (isCountingDown == remains > 0)
            return;
        isCountingDown = remains > 0;
        widgets.CountDownObjects.SetActive(isCountingDown, otherwise: widgets.NoCountDownObjects);
    }
}
