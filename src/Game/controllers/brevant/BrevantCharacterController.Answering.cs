namespace Torvane;

// Each skill is for something that one sees: its key is lit as long as that lasts.
public partial class BrevantCharacterController
{
    private const double TimeToAnswer = 0.35; // to press the key, and for the blow to land or the arrow to leave
    private const double TimeToSetOff = 0.15;
    private const float MeetingSpeed = 50; // metres a second: an arrow, and whoever runs towards it
    private const float Low = 0.5f; // of his life

    public override bool IsDue(BaseSkill skill)
    {
        if (PlayingCharacterEntity is not { } character || character.IsDead())
            return false;
        if (!skill.IsForEnemies)
            return skill is Skill { HealsAllies: true } && character.CurrentHp < character.MaxHp * Low;
        if (character.IsInSafeArea) // nobody strikes from there
            return false;
        var hitReach = skill.GetCastDistance(character, 1, false);
        var reach = MathF.Max(CloseFight, hitReach);
        var foes = 0;
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (!enemy.Exists() || !IsFoughtBy(enemy) || !IsWithin(enemy, reach))
                continue;
            if (IsAnswerTo(skill, enemy) && (!skill.CanEnd(enemy) || IsInTime(skill, enemy, hitReach)))
                return true;
            foes += IsWithin(enemy, hitReach) && IsHitWithMarked(skill, enemy) ? 1 : 0;
        }
        return foes > 1 && skill.IsForSeveral;
    }

    private static bool IsAnswerTo(BaseSkill skill, BaseCharacterEntity enemy) =>
        skill.isForOpenings && enemy.IsOpen
        || skill.CanEnd(enemy)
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
    private bool IsInTime(BaseSkill skill, BaseCharacterEntity enemy, float reach) =>
        enemy.UseSkillComponent is BaseCharacterActionComponent blow
        && blow.LandsIn > TimeToAnswer + (skill.NeedsAmmo ? WayTo(enemy).Length() / MeetingSpeed : FindTimeToStrike(enemy, reach));

    // First his last blow lands. Nobody goes up to another one than who is marked.
    private double FindTimeToStrike(BaseCharacterEntity enemy, float reach)
    {
        var character = PlayingCharacterEntity!;
        var swing = character.AttackComponent is BaseCharacterActionComponent blow ? blow.LandsIn : 0;
        return IsInReach(enemy, reach - StoppingDistance) ? swing
            : enemy == Marked ? swing + TimeToSetOff + (WayTo(enemy).Length() - reach) / character.CachedData.MoveSpeed
            : double.PositiveInfinity;
    }
}
