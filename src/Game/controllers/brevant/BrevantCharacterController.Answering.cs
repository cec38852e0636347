namespace Torvane;

// Each skill is for something that one sees: its key is lit as long as that lasts.
public partial class BrevantCharacterController
{
    private const double TimeToAnswer = 0.35; // to press the key, and for the blow to land

    public override bool IsDue(BaseSkill skill)
    {
        if (!skill.IsAttack || PlayingCharacterEntity is not { } character || character.IsDead())
            return false;
        var hitReach = skill.GetCastDistance(character, 1, false);
        var reach = MathF.Max(CloseFight, hitReach);
        var foes = 0;
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (!enemy.Exists() || !IsFoughtBy(enemy) || !IsWithin(enemy, reach))
                continue;
            if (skill.isForOpenings && enemy.IsOpen || skill.Stuns && enemy.Intent is { offBalance: not null } && CanStillStop(enemy))
                return true;
            foes += IsWithin(enemy, hitReach) && IsBesideMarked(enemy) ? 1 : 0;
        }
        return foes > 1 && skill.IsForSeveral;
    }

    // He turns to the marked one, and hits nobody behind his back.
    private bool IsBesideMarked(BaseCharacterEntity enemy) => Marked is not { } marked || Vector3.Dot(WayTo(enemy), WayTo(marked)) >= 0;

    private Vector3 WayTo(BaseCharacterEntity enemy) => MapPlane.Along(enemy.EntityTransform.Position - EntityTransform.Position);

    // A light that comes too late would tempt him to stay in the mark.
    private static bool CanStillStop(BaseCharacterEntity enemy) =>
        enemy.UseSkillComponent is BaseCharacterActionComponent { LandsIn: > TimeToAnswer };
}
