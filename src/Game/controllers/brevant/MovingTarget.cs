namespace Torvane;

/// <summary>An arrow takes its time, so it is aimed at where its target will be by then.</summary>
internal sealed class MovingTarget
{
    private const float Steadying = 12;
    private const float Fastest = 12; // whoever is faster has just been put somewhere else

    private Vector3 _place;
    private Vector3 _course;

    public DamageableEntity? Entity { get; private set; }

    /// <summary>In each frame with whom the weapon aims at.</summary>
    public void Watch(DamageableEntity? target)
    {
        if (target is null || target != Entity)
            _course = Vector3.Zero;
        else if (Time.Delta > 0)
            _course = FindCourse((target.EntityTransform.Position - _place) / Time.Delta);
        (Entity, _place) = (target, target?.EntityTransform.Position ?? default);
    }

    /// <param name="point">Of the target.</param>
    /// <param name="soon">So many seconds from now the arrow leaves.</param>
    public Vector3 FindMeetingPlace(BaseCharacterEntity archer, bool isLeftHand, Vector3 point, float soon = 0)
    {
        point += _course * soon;
        if (archer.GetWeaponDamageInfo(ref isLeftHand) is not { damageType: DamageType.Missile, missileSpeed: > 0 } weapon)
            return point;
        var hand = weapon.GetDamageTransform(archer, isLeftHand)!.Position;
        var rtt = archer.IsServer ? 0 : archer.CurrentGameManager.Rtt; // a guest's arrow starts slowly
        var met = point;
        for (var i = 0; i < 3; i++)
            met = point + _course * EntityMovementFunctions.FindDuration(Vector3.Distance(hand, met) / weapon.missileSpeed, rtt);
        return met;
    }

    private Vector3 FindCourse(Vector3 now) => now.Length() > Fastest ? Vector3.Zero : Vector3.Lerp(_course, now, MathF.Min(Time.Delta * Steadying, 1));
}
