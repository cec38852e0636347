namespace Torvane;

/// <summary>
/// A skill with a blade is for one foe from its press on: the one for whom its key is lit, else the player's own. If he walks off before it
/// begins and gets away, or what is for openings finds none any more, nothing comes of it, and it costs nothing. If he falls, it is for the next
/// who fights within reach. An arrow is for the one for whom the key was lit, too, however long it has to wait.
/// </summary>
public partial class BrevantCharacterController
{
    private const double LongestChase = 1; // seconds in which he comes no nearer
    private const float Nearer = 0.1f;

    private (BaseSkill? Skill, BaseCharacterEntity? Foe, bool IsAnswer) _meant;
    private (double Lasts, float Nearest, float Farthest) _chase;
    private double _heldBackAt = double.NegativeInfinity; // by a mark that lies between them
    private BaseCharacterEntity? _shotAtAnswered;

    // Pressed to break off his blow: nobody waits at the edge of its mark for that.
    private bool IsGoingIn => _meant is { Skill: { } skill, Foe: { } foe, IsAnswer: true } && skill.CanEnd(foe);

    /// <summary>Whom a skill is for that he uses right now. Whatever is pressed before it lands turns neither his eyes nor his arrow away.</summary>
    private BaseCharacterEntity? FindSkillsFoe() =>
        PlayingCharacterEntity is { Intent: { IsForEnemies: true } skill } character
        && !skill.HasCustomAimControls()
        && character.CurrentGameManager.TryGetEntityByObjectId(character.UseSkillComponent.UsingSkillTarget, out BaseCharacterEntity? foe)
        && foe != character
        && !foe.IsHideOrDead()
            ? foe
            : null;

    protected override BaseCharacterEntity? FindFoe(BaseSkill skill, int level) =>
        _meant.Foe is { } meant ? FindChosen() ?? meant : base.FindFoe(skill, level);

    protected override bool IsStillOfUse(BaseSkill skill, int level) => _meant.Foe is null ? base.IsStillOfUse(skill, level) : FindNextWithinReach(skill) is not null;

    private void UpdateMeant()
    {
        if (_queueUsingSkill.skill != _meant.Skill)
            Mean(_queueUsingSkill.skill, _queueUsingSkill.level);
        if (_meant is not { Skill: { } skill, Foe: { } foe })
            return;
        if (!foe.Exists() || foe.IsHideOrDead())
        {
            PassOn(skill);
            return;
        }
        var why = HasGotAway(skill, foe) ? "TEXT_SKILL_FOE_AWAY"
            : _meant.IsAnswer && skill.isForOpenings && !foe.WasOpen(BaseCharacterEntity.WaitsForPress) ? "TEXT_SKILL_TOO_LATE"
            : null;
        if (why is null)
            return;
        GiveUpWaitingSkill(why);
        _meant = default;
    }

    // Nobody needs to read that he has won.
    private void PassOn(BaseSkill skill)
    {
        if (FindNextWithinReach(skill) is { } next)
        {
            _meant = (skill, next, false);
            BeginChase(next);
            return;
        }
        EndWaitingSkill();
        _meant = default;
    }

    private void Mean(BaseSkill? skill, int level)
    {
        (_meant, _shotAtAnswered) = ((skill, null, false), null);
        if (skill is not { IsForEnemies: true } || autoCombat || autoHarvest || IsAimedByPlayer(skill))
            return;
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        var target = base.FindFoe(skill, level);
        var answered = FindWhoIsAnswered(skill, target, reach);
        if (skill.NeedsAmmo || IsRangeWeapon() || reach >= CloseFight)
        {
            _shotAtAnswered = answered ?? FindWhoHasJustStruck(skill);
            return;
        }
        _meant = (skill, answered ?? FindWhoHasJustStruck(skill) ?? target, answered is not null);
        if (_meant.Foe is { } foe)
            BeginChase(foe);
    }

    private void BeginChase(BaseCharacterEntity foe)
    {
        var distance = WayTo(foe).Length();
        _chase = (LongestChase, distance, distance + FewSteps);
    }

    // As long as he comes nearer he will get there, however slowly. Who is held up on the way loses nothing by it.
    private bool HasGotAway(BaseSkill skill, BaseCharacterEntity foe)
    {
        var distance = WayTo(foe).Length();
        var isHeldUp = PlayingCharacterEntity!.IsRolling || IsWaitingFor(skill) || Time.Now - _heldBackAt < TimeToSetOff;
        if (!isHeldUp && distance > _chase.Farthest)
            return true;
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (isHeldUp || distance < _chase.Nearest - Nearer || IsInReach(foe, reach + StoppingDistance))
            (_chase.Lasts, _chase.Nearest) = (LongestChase, distance);
        else
            _chase.Lasts -= Time.Delta;
        return _chase.Lasts <= 0;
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
}
