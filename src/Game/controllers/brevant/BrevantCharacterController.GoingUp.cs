namespace Torvane;

/// <summary>
/// Who strikes with a blade while nobody is in reach goes up to the nearest whom he sees. If he runs there himself, the blow waits until
/// he has arrived or lets go of the keys, and is forgotten when he turns away.
/// </summary>
public partial class BrevantCharacterController
{
    private const float ToGame = 6; // metres; farther off it isn't what he means
    private const float Towards = 0.8f; // of 1: some 35 degrees to each side

    private bool _waitsUntilThere;

    private BaseMonsterCharacterEntity? FindFoeToGoTo(Vector3 direction)
    {
        BaseMonsterCharacterEntity? nearest = null;
        if (IsRangeWeapon() || IsShoulderViewEnabled || IsBeforeWork(out _))
            return nearest;
        var least = HostileGround;
        foreach (var beast in EnemyEntityDetector.monsters)
        {
            if (!beast.Exists() || beast.IsHideOrDead() || !IsAttackable(beast) || IsGameInFight(beast) || !IsHunting(beast) && !IsMeant(beast, Breath))
                continue;
            var way = MapPlane.Along(beast.EntityTransform.Position - EntityTransform.Position);
            var distance = way.Length();
            if (distance < least && (distance < ToGame || !IsHarmless(beast)) && (direction == Vector3.Zero || Vector3.Dot(way, direction.Normalized()) > distance * Towards))
                (nearest, least) = (beast, distance);
        }
        return nearest;
    }

    private bool IsRunningUp()
    {
        var direction = ReadMoveDirection();
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (direction == Vector3.Zero || FindEnemyInReach(reach) is not null)
            return _waitsUntilThere = false;
        var wasRunningUp = _waitsUntilThere;
        _waitsUntilThere = FindFoeToGoTo(direction) is not null;
        _strikesUntil = _waitsUntilThere ? Time.UnscaledNow + PressLasts : double.NegativeInfinity;
        return _waitsUntilThere || wasRunningUp;
    }
}
