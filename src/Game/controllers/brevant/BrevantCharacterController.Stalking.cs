namespace Torvane;

/// <summary>
/// Whoever is led to beasts stops where he can begin: an archer where his bow reaches the first of them, anybody else some steps
/// before they would notice him. Who is that near already when he sets out knows of them, and goes on.
/// </summary>
public partial class BrevantCharacterController
{
    /// <summary>Metres from where they would notice him.</summary>
    public const float RespectfulDistance = 3;

    private const float SureShot = 2; // metres less than the bow reaches, or the first step of his prey would be too much
    private const int WorthAFight = 1; // level more than one's own; stronger ones stop everybody

    private Predicate<BaseGameEntity>? _prey;
    private bool _stopsAtBowshot;

    /// <summary>After <see cref="MoveTo"/>, if the way leads to whoever is wanted there.</summary>
    public void StopBefore(Predicate<BaseGameEntity> isWanted)
    {
        (_prey, _stopsAtBowshot) = (isWanted, IsRangeWeapon());
        if (_stopsAtBowshot && FindPrey() is not null)
            _stopsAtBowshot = false;
        if (!_stopsAtBowshot && FindPrey() is not null)
            _prey = null;
    }

    private BaseMonsterCharacterEntity? FindPrey()
    {
        if (_prey is null)
            return null;
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        var (nearest, least) = ((BaseMonsterCharacterEntity?)null, float.PositiveInfinity);
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, MathF.Max(reach, FarthestThreat), 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is not BaseMonsterCharacterEntity beast
                || beast.IsHideOrDead()
                || beast.Level > PlayingCharacterEntity!.Level + WorthAFight
                || !IsAttackable(beast)
                || !_prey(beast))
                continue;
            var distance = Vector3.Distance(beast.EntityTransform.Position, EntityTransform.Position);
            if (distance < least
                && (!IsHarmless(beast) && distance < beast.CharacterDatabase.VisualRange + RespectfulDistance
                    || _stopsAtBowshot && distance < reach - SureShot && !IsBehindWall(beast)))
                (nearest, least) = (beast, distance);
        }
        return nearest;
    }
}
