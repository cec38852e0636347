namespace Torvane;

/// <summary>
/// Whoever is led to beasts stops where he can begin: an archer where his bow reaches the first of them, anybody else some steps
/// before they would notice him, or a few steps before one that is no match for him. Who is that near already when he sets out knows of them, and goes up to them, as to people and to game.
/// </summary>
public partial class BrevantCharacterController
{
    /// <summary>Metres from where they would notice him. Those who stroll farther come nearer while he waits for a friend.</summary>
    private const float RespectfulDistance = 3;
    private const float StepsBack = 3; // metres that he may have gone since he stopped there

    private const float TwoSteps = 2.6f; // metres; from there one sees both
    private const float AcrossTable = 4;
    private const float RightThere = 0.25f;
    private const float LifeOfEasy = 1.5f; // of one's own; a wolf is a fight
    private const float LifeOfGreat = 3.5f; // common foes have two or three
    private const float SureShot = 2; // metres less than the bow reaches, or the first step of his prey would be too much

    private Predicate<BaseGameEntity>? _prey;
    private bool _stopsAtBowshot;
    private bool _goesUp;
    private Vector3? _meeting;
    private Vector3? _front;

    /// <summary>After <see cref="MoveTo"/>, if somebody stands there whom he is to talk to.</summary>
    /// <param name="front">Where he is to stand; none: wherever he comes near.</param>
    public void StopBefore(Vector3 person, Vector3? front = null) => (_meeting, _front) = (person, front);

    /// <summary>After <see cref="MoveTo"/>, if the way leads to whoever or whatever is wanted there.</summary>
    public void StopBefore(Predicate<BaseGameEntity> isWanted)
    {
        (_prey, _thing, _stopsAtBowshot, _goesUp) = (isWanted, null, IsRangeWeapon(), false);
        _keptWithin = ItemDropSpawnArea.FindKeptWithin(_sentTo);
        if (_stopsAtBowshot && FindPrey(StepsBack) is not null)
            _stopsAtBowshot = false;
        _goesUp = !_stopsAtBowshot && FindPrey(StepsBack) is not null;
    }

    // Some stand behind a table, where no way leads.
    private void Meet()
    {
        if (!_isLed || _meeting is not { } person || PlayingCharacterEntity is not { } character)
            return;
        _host = person;
        var distance = MapPlane.Along((_front ?? person) - character.EntityTransform.Position).Length();
        if (distance > (_front is null ? TwoSteps : RightThere) && (distance > AcrossTable || Errand.IsOnTheWay))
            return;
        Arrive();
        TurnCharacterToPosition(person);
    }

    // He has come for that one, so nobody else who turns up takes its place.
    private void Choose(BaseMonsterCharacterEntity beast)
    {
        SetTarget(null, TargetActionType.Attack, true);
        SetTarget(beast, TargetActionType.Attack, true);
        _choice.Make(beast, isPlayers: false, hasBegun: false);
    }

    // Nobody stops far off for what he fells in a few blows.
    private bool IsEasy(BaseMonsterCharacterEntity beast) =>
        PlayingCharacterEntity is { } character && beast.Level <= character.Level && !beast.IsBoss && beast.MaxHp <= character.MaxHp * LifeOfEasy && !IsOneOfMany(beast, out _);

    // Levels alone don't tell who has a name.
    private bool IsGreat(BaseMonsterCharacterEntity beast) => beast.IsBoss || beast.MaxHp > PlayingCharacterEntity!.MaxHp * LifeOfGreat;

    private BaseMonsterCharacterEntity? FindPrey(float farther = 0)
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
                || !IsAttackable(beast)
                || !_prey(beast))
                continue;
            var distance = Vector3.Distance(beast.EntityTransform.Position, EntityTransform.Position);
            var noticed = beast.CharacterDatabase.VisualRange + MathF.Max(RespectfulDistance, FindStroll(beast) + 1) + farther;
            if (distance < least
                && (distance < (_goesUp || IsHarmless(beast) && !IsTooStrong(beast) ? TwoSteps
                        : IsEasy(beast) || IsHuntingFriend(beast) ? MathF.Min(FewSteps, noticed)
                        : noticed)
                    || _stopsAtBowshot && distance < reach - SureShot
                        && !IsBehindWall(beast, mustBeSeen: true) && !DailyLife.IsBetween(EntityTransform.Position, beast.EntityTransform.Position)))
                (nearest, least) = (beast, distance);
        }
        return nearest;
    }
}
