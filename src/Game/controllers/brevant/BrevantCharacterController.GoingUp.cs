using Engine.Space;

namespace Torvane;

/// <summary>
/// Who strikes with a blade while nobody is in reach goes up to the nearest whom he sees. If he runs there himself, the blow waits until
/// he has arrived or lets go of the keys, and is forgotten when he turns away.
/// </summary>
public partial class BrevantCharacterController
{
    private const float ToGame = 16; // metres; farther off it isn't what he means
    private const float Towards = 0.8f; // of 1: some 35 degrees to each side

    private BaseCharacterEntity? _sought; // by who runs there himself

    private BaseCharacterEntity? FindFoeToGoTo(Vector3 direction) =>
        !IsRangeWeapon()
        && !IsShoulderViewEnabled
        && !IsBeforeWork(out _)
        && FindThreat(FarthestToGo, Breath, direction) is { } foe
        && (!IsAtWork || IsFoughtBy(foe) || IsHuntingFriend(foe)) // a press for the rock wakes no wolf
        && (IsHuntingFriend(foe) || IsWithin(foe, IsHarmless(foe) ? ToGame : FarthestFoe) && (IsFoughtBy(foe) || FindLeftInPeace(WayTo(foe).Length()) is null))
            ? foe
            : null;

    private bool IsTooStrongToSeek(BaseCharacterEntity foe) =>
        foe is BaseMonsterCharacterEntity beast && IsTooStrong(beast) && (!IsHarmless(beast) || beast.MaxHp > PlayingCharacterEntity!.MaxHp * LifeOfEasy)
        && !IsWithin(beast, CloseFight); // whoever strikes right beside him means him

    /// <summary>Who fights nobody and would kill him, alone or with all who live there: no press alone wakes that one, only a choice.</summary>
    private bool IsLeftInPeace(BaseCharacterEntity foe) =>
        !autoCombat && !IsFoughtBy(foe) && !IsHuntingFriend(foe) && (foe != _choice.Foe || _choice.IsOver) && (IsTooStrongToSeek(foe) || IsAmongTooMany(foe));

    // Whoever has felled the first before a camp would be led into its midst by the next press.
    private bool IsAmongTooMany(BaseCharacterEntity foe) =>
        foe is BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive } beast && !IsWithin(beast, CloseFight) && IsOneOfCrowd(beast);

    private BaseCharacterEntity? FindLeftInPeace(float within)
    {
        foreach (var enemy in EnemyEntityDetector.characters) // from near to far
        {
            if (enemy.Exists() && !enemy.IsHideOrDead() && IsAttackable(enemy) && IsLeftInPeace(enemy) && IsWithin(enemy, within) && IsAhead(enemy) && IsSeen(enemy))
                return enemy;
        }
        return null;
    }

    private bool TellOfStronger()
    {
        if (Time.Now - _lastHunted < Breath || IsBeforeWork(out _)
            || FindLeftInPeace(IsRangeWeapon() ? EnemyEntityDetector.detectingRadius : HostileGround) is not { } foe)
            return false;
        _remarks.TellWhile(() => !IsHunted(), IsTooStrongToSeek(foe)
            ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TOO_STRONG_FOR_PRESS"), foe.Title, foe.Level)
            : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TOO_MANY_FOR_PRESS"), foe.Title, CountCrowd((BaseMonsterCharacterEntity)foe)));
        return true;
    }

    // Also if somebody else comes into view meanwhile, but whoever bites on the way is struck first.
    private BaseCharacterEntity? FindSought(float reach) =>
        _sought.Exists() && !_sought.IsHideOrDead() && IsAttackable(_sought) && (IsWithin(_sought, StillAtHand) || FindFighter(reach) is null) ? _sought : null;

    private bool IsRunningUp()
    {
        var direction = ReadMoveDirection();
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (direction == Vector3.Zero || FindMark() is { } foe && IsWithinReach(foe, reach))
            return false;
        var wasRunningUp = _sought is not null;
        if (!wasRunningUp)
            _sought = FindFoeToGoTo(direction);
        else if (FindSought(reach) is null || !IsTowards(_sought!, direction, IsWithin(_sought!, CloseFight) ? 0 : Towards))
            _sought = null;
        _strikesUntil = _sought is null ? double.NegativeInfinity : PressTime + PressLasts;
        return _sought is not null || wasRunningUp;
    }

    // The last steps lead straight to him: nobody means to run past.
    private Vector3 LeadUp(Vector3 direction) =>
        _sought.Exists() && direction != Vector3.Zero && IsWithin(_sought, CloseFight) && IsTowards(_sought, direction)
            ? MapPlane.Along(_sought.EntityTransform.Position - EntityTransform.Position).Normalized()
            : direction;
}
