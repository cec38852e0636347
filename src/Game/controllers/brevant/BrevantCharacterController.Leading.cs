namespace Torvane;

/// <summary>An arrow takes its time, so it is aimed at where its target will be by then.</summary>
public partial class BrevantCharacterController
{
    private const float Steadying = 12;
    private const float Fastest = 12; // whoever is faster has just been put somewhere else

    private const float AreaWidth = 2.5f; // from its middle; the narrowest

    private DamageableEntity? _led;
    private Vector3 _ledPlace;
    private Vector3 _course;

    /// <summary>Called in each frame with whom the weapon aims at.</summary>
    private void Watch(DamageableEntity? target)
    {
        if (target is null || target != _led)
            _course = Vector3.Zero;
        else if (Time.Delta > 0)
            _course = FindCourse((target.EntityTransform.Position - _ledPlace) / Time.Delta);
        (_led, _ledPlace) = (target, target?.EntityTransform.Position ?? default);
    }

    private Vector3 FindCourse(Vector3 now) => now.Length() > Fastest ? Vector3.Zero : Vector3.Lerp(_course, now, MathF.Min(Time.Delta * Steadying, 1));

    // Whom the player points at or has chosen, else whom an arrow would be for. If that one is out of reach, only who fights the character
    // takes his place.
    public override Vector3? FindPlaceOfFoe(BaseAreaSkill skill, int level)
    {
        var reach = skill.castDistance.GetAmount(level);
        var meant = FindPointedEnemy() ?? FindChosen() ?? FindMarked();
        var foe = meant is not null && IsWithin(meant, reach) ? meant : FindForSkill(reach, 0);
        if (foe is null || !IsWithin(foe, reach) || meant is not null && foe != meant && !IsFoughtBy(foe))
            return null;
        return FindMeetingPlace(skill, level, foe);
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

    private Vector3 FindMeetingPlace(BaseCharacterEntity archer, Vector3 point)
    {
        if (archer.GetWeaponDamageInfo(ref _isLeftHandAttacking) is not { damageType: DamageType.Missile, missileSpeed: > 0 } weapon)
            return point;
        var hand = weapon.GetDamageTransform(archer, _isLeftHandAttacking)!.Position;
        var met = point;
        for (var i = 0; i < 3; i++)
            met = point + _course * (Vector3.Distance(hand, met) / weapon.missileSpeed);
        return met;
    }
}
