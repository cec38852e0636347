namespace Torvane;

// Each skill is for something that one sees: its key is lit as long as that lasts.
public partial class BrevantCharacterController
{
    private const double TimeToAnswer = 0.35; // to press the key, and for the blow to land or the arrow to leave
    private const double TimeToShoot = 0.2; // once it is pressed
    private const double TimeToSetOff = 0.15;
    private const double LongestWay = 1;
    private const float MeetingSpeed = 35; // metres a second: an arrow, before anybody runs towards it
    private const float Low = 0.5f; // of his life
    private const double StillMeant = 0.5; // seconds; the light may go out while the finger is on its way

    private readonly Dictionary<BaseSkill, (BaseCharacterEntity Striker, double At)> _lit = [];

    public override bool IsDue(BaseSkill skill)
    {
        if (PlayingCharacterEntity is not { } character || character.IsDead()
            || !skill.HasStrengthFor(character, character.CachedData.Skills.GetValueOrDefault(skill), out _))
            return false;
        if (!skill.IsForEnemies)
            return skill is Skill { HealsAllies: true } && character.CurrentHp < character.MaxHp * Low;
        if (character.IsInSafeArea || character.IsStunned) // nobody strikes from there, or then
            return false;
        var reach = skill.GetCastDistance(character, 1, false);
        var place = character.EntityTransform.Position;
        var isInMark = FindStriker(place) is not null;
        // Nothing comes before what ends the blow that is about to meet him. Once it's too late for that, any skill would keep him there.
        if (FindWhoIsAnswered(skill, Marked, reach) is { } answered && (!isInMark || skill.CanEnd(answered) && HeavyBlow.IsAimedAt(place, answered)))
        {
            if (skill.CanEnd(answered))
                _lit[skill] = (answered, Time.Now);
            return true;
        }
        if (isInMark || !skill.IsForSeveral)
            return false;
        var foes = 0;
        foreach (var enemy in EnemyEntityDetector.characters)
            foes += enemy.Exists() && IsFoughtBy(enemy) && IsWithin(enemy, reach) && IsHitWithMarked(skill, enemy) ? 1 : 0;
        return foes > 1;
    }

    /// <summary>
    /// Of whom one sees what the skill is for, if it can still come in time: the key is lit for him, and its press means him. The one who is
    /// about to strike him comes first, then his own foe, then whoever is a step away.
    /// </summary>
    private BaseCharacterEntity? FindWhoIsAnswered(BaseSkill skill, BaseCharacterEntity? target, float reach)
    {
        BaseCharacterEntity? found = null;
        foreach (var enemy in EnemyEntityDetector.characters) // from near to far
        {
            if (!enemy.Exists() || !IsAnswerTo(skill, enemy) || !IsFoughtBy(enemy) || enemy != target && IsLeftAlone(enemy))
                continue;
            var isAimed = skill.CanEnd(enemy) && HeavyBlow.IsAimedAt(EntityTransform.Position, enemy);
            if (IsRangeWeapon() ? !IsInReach(enemy, reach) || IsBehindWall(enemy, isForHimAlone: skill.NeedsAmmo) : !isAimed && enemy != target && !IsInReach(enemy, reach + OneStep))
                continue;
            if (!IsInTime(skill, enemy, reach))
                continue;
            if (isAimed)
                return enemy;
            if (found is null || enemy == target)
                found = enemy;
        }
        return found;
    }

    // Too late to break off his blow, it's still for him and for nobody else.
    private BaseCharacterEntity? FindWhoHasJustStruck(BaseSkill skill) =>
        _lit.TryGetValue(skill, out var lit) && Time.Now - lit.At < StillMeant && lit.Striker.Exists() && !lit.Striker.IsHideOrDead() && IsFoughtBy(lit.Striker)
            ? lit.Striker
            : null;

    private static bool IsAnswerTo(BaseSkill skill, BaseCharacterEntity enemy) =>
        skill.isForOpenings && enemy.IsOpen
        || skill.CanEnd(enemy)
        || skill is { IsForSeveral: true, BreaksCover: true } && enemy.TryGet<MonsterActivityComponent>(out var life) && life.IsBehindCover
        || !skill.IsAttack && IsRoused(enemy) && enemy.IndexOfBuff(BuffType.SkillBuff, skill.DataId) < 0;

    // By a howl, a call or its own fury it strikes faster. A curse ends that.
    private static bool IsRoused(BaseCharacterEntity enemy)
    {
        for (var i = 0; i < enemy.Buffs.Count; i++)
        {
            if (enemy.Buffs[i].type == BuffType.SkillBuff && enemy.Buffs[i].GetSkill() is BaseAreaBuffSkill)
                return true;
        }
        return false;
    }

    // He turns to the marked one, and hits nobody behind his back. What falls on that one hits who stands beside him.
    private bool IsHitWithMarked(BaseSkill skill, BaseCharacterEntity enemy) =>
        Marked is not { } marked ? skill is not BaseAreaSkill
        : skill is BaseAreaSkill ? (WayTo(enemy) - WayTo(marked)).Length() < AreaWidth
        : Vector3.Dot(WayTo(enemy), WayTo(marked)) >= 0;

    private Vector3 WayTo(BaseCharacterEntity enemy) => MapPlane.Along(enemy.EntityTransform.Position - EntityTransform.Position);

    // A light that comes too late would tempt him to stay in the mark.
    private bool IsInTime(BaseSkill skill, BaseCharacterEntity enemy, float reach)
    {
        var arrives = skill.NeedsAmmo ? WayTo(enemy).Length() / MeetingSpeed : FindTimeToArrive(enemy, reach);
        if (!skill.CanEnd(enemy))
            return arrives < (enemy.IsOpen ? enemy.FindTimeOpen() + BaseCharacterEntity.WaitsForPress : LongestWay);
        var answers = skill.NeedsAmmo && skill == _queueUsingSkill.skill ? TimeToShoot : TimeToAnswer;
        return enemy.UseSkillComponent is BaseCharacterActionComponent blow && blow.LandsIn > answers + FindTimeToBegin() + arrives;
    }

    // First his last blow or skill lands. An arrow that he still draws stays on the string. Where a roll ends nobody knows yet.
    private double FindTimeToBegin()
    {
        var character = PlayingCharacterEntity!;
        var blow = character.AttackComponent is HittingComponent { IsDrawing: false } swing ? swing.LandsIn : 0;
        var skill = character.IsRolling ? double.PositiveInfinity
            : character.UseSkillComponent is BaseCharacterActionComponent used ? used.LandsIn
            : 0;
        return Math.Max(blow, skill);
    }

    private double FindTimeToArrive(BaseCharacterEntity enemy, float reach) =>
        IsInReach(enemy, reach - StoppingDistance) ? 0
        : IsRangeWeapon() ? double.PositiveInfinity
        : TimeToSetOff + MathF.Max(WayTo(enemy).Length() - reach, 0) / PlayingCharacterEntity!.CachedData.MoveSpeed;
}
