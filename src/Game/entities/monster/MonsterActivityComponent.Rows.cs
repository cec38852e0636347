namespace Torvane;

// Some heavy blows come in a row, each to where its prey has got away from the one before.
public partial class MonsterActivityComponent
{
    private const double LongestPause = 6; // from the beginning of one, also if its user is stunned meanwhile

    private HeavyBlow? _next;
    private int _nextLevel;
    private double _nextUntil;

    private bool IsInRow => _next.Exists() && Time.UnscaledNow < _nextUntil;

    public void EndRow() => _next = null;

    private void NoteNext(HeavyBlow blow) => (_next, _nextLevel, _nextUntil) = (blow.next, _queueSkillLevel, Time.UnscaledNow + LongestPause);

    private bool TryGoOn()
    {
        if (IsInRow)
        {
            (_queueSkill, _queueSkillLevel) = (_next, _nextLevel);
            return true;
        }
        // What takes a wound comes first then, or many a fight would end without it.
        foreach (var entry in CharacterDatabase.skills)
        {
            if (entry is { useWhenHpRate: > 0, skill: HeavyBlow { next: not null } first } && Entity.HpRate <= entry.useWhenHpRate
                && Entity.CanUseSkill() && first.Suits(Entity))
            {
                (_queueSkill, _queueSkillLevel) = (first, entry.level);
                return true;
            }
        }
        return false;
    }
}
