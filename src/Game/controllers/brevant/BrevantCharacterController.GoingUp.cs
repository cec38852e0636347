namespace Torvane;

/// <summary>
/// Who strikes with a blade while nobody is in reach goes up to the nearest whom he sees. If he runs there himself, the blow waits until
/// he has arrived or lets go of the keys, and is forgotten when he turns away.
/// </summary>
public partial class BrevantCharacterController
{
    private const float ToGame = 10; // metres; farther off it isn't what he means
    private const float Towards = 0.8f; // of 1: some 35 degrees to each side

    private bool _waitsUntilThere;

    private BaseCharacterEntity? FindFoeToGoTo(Vector3 direction) =>
        !IsRangeWeapon()
        && !IsShoulderViewEnabled
        && !IsBeforeWork(out _)
        && FindThreat(FarthestFoe, Breath, direction) is { } foe
        && (IsHuntingFriend(foe) || IsWithin(foe, IsHarmless(foe) ? ToGame : HostileGround) && !IsTooStrongToSeek(foe))
            ? foe
            : null;

    private bool IsTooStrongToSeek(BaseCharacterEntity foe) =>
        foe is BaseMonsterCharacterEntity beast && !IsHarmless(beast) && IsTooStrong(beast) && !IsWithin(beast, CloseFight);

    // The blow was for him, but nobody runs to his death for one press.
    private bool TellOfStronger()
    {
        if (IsRangeWeapon() || IsBeforeWork(out _) || FindThreat(HostileGround, Breath) is not BaseMonsterCharacterEntity beast || !IsTooStrongToSeek(beast))
            return false;
        TellOfStronger(beast);
        return true;
    }

    private bool IsRunningUp()
    {
        var direction = ReadMoveDirection();
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (direction == Vector3.Zero || FindMark() is { } foe && IsWithinReach(foe, reach))
            return _waitsUntilThere = false;
        var wasRunningUp = _waitsUntilThere;
        _waitsUntilThere = FindFoeToGoTo(direction) is not null;
        _strikesUntil = _waitsUntilThere ? Time.UnscaledNow + PressLasts : double.NegativeInfinity;
        return _waitsUntilThere || wasRunningUp;
    }
}
