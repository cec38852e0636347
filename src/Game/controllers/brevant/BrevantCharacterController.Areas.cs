namespace Torvane;

/// <summary>Skills that fall on a place.</summary>
public partial class BrevantCharacterController
{
    private const float AreaWidth = 2.5f; // from its middle; the narrowest

    // Whom the player points at, for whom the key is lit, or whom he has chosen, else whom an arrow would be for. If that one is out of
    // reach, only who fights the character or a friend takes his place.
    public override Vector3? FindPlaceOfFoe(BaseAreaSkill skill, int level)
    {
        var reach = skill.castDistance.GetAmount(level);
        var meant = FindPointedEnemy() ?? FindWhoIsAnswered(skill, Marked, reach) ?? FindChosen() ?? FindMarked();
        var foe = meant is not null && IsReached(meant) ? meant : FindForSkill(reach, 0);
        if (foe is null || !IsReached(foe) || meant is not null && foe != meant && !IsFoughtBy(foe) && !IsHuntingFriend(foe))
            return null;
        return FindMeetingPlace(skill, level, foe);

        // Now, or as it comes down.
        bool IsReached(BaseCharacterEntity enemy) =>
            IsWithin(enemy, reach)
            || Vector3.Distance(skill.FindMeetingPlace(enemy, level, EntityTransform.Position), EntityTransform.Position) < reach;
    }

    public override bool IsFoeAt(Vector3 place, bool mustBePointedAt = false)
    {
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (enemy.Exists()
                && !enemy.IsHideOrDead()
                && IsAttackable(enemy)
                && !IsGameInFight(enemy)
                && (!mustBePointedAt || IsPointedAt(enemy))
                && MapPlane.Along(enemy.EntityTransform.Position - place).Length() < AreaWidth)
                return true;
        }
        return false;
    }
}
