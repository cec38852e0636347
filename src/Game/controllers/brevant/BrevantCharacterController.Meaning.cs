namespace Torvane;

/// <summary>
/// A skill with a blade is for one foe from its press on: the one for whom its key is lit, else the player's own. If he walks off before it
/// begins, or what is for openings finds none any more, nothing comes of it, and it costs nothing. If he falls, it is for the next who fights
/// within reach.
/// </summary>
public partial class BrevantCharacterController
{
    private const double LongestChase = 0.5; // seconds, beyond the way to who stands still

    private (BaseSkill? Skill, BaseCharacterEntity? Foe, bool IsAnswer) _meant;
    private double _chasesFor;

    // Pressed to break off his blow: nobody waits at the edge of its mark for that.
    private bool IsGoingIn => _meant is { Skill: { } skill, Foe: { } foe, IsAnswer: true } && skill.CanEnd(foe);

    protected override BaseCharacterEntity? FindFoe(BaseSkill skill, int level) =>
        _meant.Foe is { } meant ? FindChosen() ?? meant : base.FindFoe(skill, level);

    protected override bool IsStillOfUse(BaseSkill skill, int level) => _meant.Foe is null ? base.IsStillOfUse(skill, level) : FindNextWithinReach(skill) is not null;

    private void UpdateMeant()
    {
        if (_queueUsingSkill.skill != _meant.Skill)
            Mean(_queueUsingSkill.skill, _queueUsingSkill.level);
        if (_meant is not { Skill: { } skill, Foe: { } foe })
            return;
        if (PlayingCharacterEntity!.IsRolling)
            _chasesFor = FindLongestChase(foe); // where it ends nobody knows yet
        else if (!IsWaitingFor(skill))
            _chasesFor -= Time.Delta;
        var why = !foe.Exists() || foe.IsHideOrDead() ? FoeIsGone
            : _chasesFor <= 0 ? "TEXT_SKILL_FOE_AWAY"
            : _meant.IsAnswer && skill.isForOpenings && !IsAnswerTo(skill, foe) ? "TEXT_SKILL_TOO_LATE"
            : null;
        if (why is null)
            return;
        if (why == FoeIsGone && FindNextWithinReach(skill) is { } next)
        {
            (_meant, _chasesFor) = ((skill, next, false), FindLongestChase(next));
            return;
        }
        GiveUpWaitingSkill(why);
        _meant = default;
    }

    private void Mean(BaseSkill? skill, int level)
    {
        _meant = (skill, null, false);
        if (skill is not { IsForEnemies: true, NeedsAmmo: false } || autoCombat || autoHarvest || IsRangeWeapon() || IsAimedByPlayer(skill))
            return;
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (reach >= CloseFight)
            return;
        var target = base.FindFoe(skill, level);
        var answered = FindWhoIsAnswered(skill, target, reach);
        _meant = (skill, answered ?? FindWhoHasJustStruck(skill) ?? target, answered is not null);
        if (_meant.Foe is { } foe)
            _chasesFor = FindLongestChase(foe);
    }

    // What was to break off a blow has no use for anybody else.
    private BaseCharacterEntity? FindNextWithinReach(BaseSkill skill)
    {
        if (_meant.IsAnswer && !skill.isForOpenings)
            return null;
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        foreach (var enemy in EnemyEntityDetector.characters) // from near to far
        {
            if (enemy.Exists() && IsFoughtBy(enemy) && IsInReach(enemy, reach + OneStep))
                return enemy;
        }
        return null;
    }

    private double FindLongestChase(BaseCharacterEntity foe)
    {
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        return FindTimeToArrive(foe, reach) + LongestChase;
    }
}
