using Engine.Space;

namespace Torvane;

/// <summary>
/// A way that leads by itself ends with the first hit, so that the player can fight. Who sets out again during the fight
/// gets away. It leads around the homes of beasts that are too strong, or else ends before them: whoever goes on from there knows.
/// Nobody is stopped who is attacked already, or who leaves them behind.
/// </summary>
public partial class BrevantCharacterController
{
    private const double LongestLull = 8;
    private const double TimeBetweenLooks = 0.2;
    private const int TooStrong = 2; // levels more than one's own
    private const float NearWarning = 6;

    private static readonly List<ShunnedPlace> homes = [];

    private bool _isLed;
    private bool _looksOut;
    private bool _isWarned;
    private Vector3? _warnedAt;
    private double _nextLook;
    private double _lastHit = double.NegativeInfinity;
    private double _fleesUntil;
    private int _hunted; // the last kind; no lesson has to teach that

    private bool IsBeingLed => _isLed && _destination is null && (TargetEntity is null || TryGetDoActionEntity<BasePlayerCharacterEntity>(out _));

    private void BeLed()
    {
        (_isLed, _prey, _meeting) = (true, null, null);
        _fleesUntil = IsHuntedFromAfar || IsHunted() || Time.Now - _lastHit < PeaceAfterFight ? Time.Now + LongestLull : double.NegativeInfinity;
        FollowingCamera?.GoAlong();
    }

    // Until he is past them. They may have gone a few steps since he was told.
    private bool IsWarned(BasePlayerCharacterEntity character) =>
        _warnedAt is { } place && Vector3.Distance(character.EntityTransform.Position, place) < NearWarning
        || FindWatcher(character, character.Level + TooStrong) is not null;

    private static void GoAroundStronger(BasePlayerCharacterEntity character)
    {
        if (character.ActiveMovement is not CharacterControllerEntityMovement movement)
            return;
        homes.Clear();
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
        {
            if (area.FindSight(character.Level + TooStrong) is var sight and > 0)
                homes.Add(new ShunnedPlace(area.Transform.Position, area.Bounds.Size.X / 2 + sight + FewSteps));
        }
        movement.Functions.GoAround(homes);
    }

    private void LookOut()
    {
        if (!_isLed || !_looksOut && _prey is null || Time.Now < _nextLook || PlayingCharacterEntity is not { } character || !character.MovementState.HasFlag(MovementState.Forward))
            return;
        _nextLook = Time.Now + TimeBetweenLooks;
        var mayBeStopped = _looksOut && !_isWarned && Time.Now >= _fleesUntil && !IsHuntedFromAfar;
        var stronger = mayBeStopped ? FindWatcher(character, character.Level + TooStrong, way: character.EntityTransform.Forward) : null;
        _isWarned = _isWarned && IsWarned(character);
        if ((stronger ?? FindPrey()) is not { } beast)
        {
            GoUpToThing(character);
            return;
        }
        Arrive();
        if (stronger is not null)
            _warnedAt = character.EntityTransform.Position;
        else
            (SelectedEntity, _foundForPlayer) = (beast, null); // whom he went for
        TurnCharacterToEntity(beast);
        if (stronger is not null || !_goesUp && !IsHarmless(beast))
            Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_STRONGER_AHEAD"), character.Level, beast.Title, beast.Level));
    }

    private void NoteHit(DamageableEntity struck, CombatAmountType type, int amount)
    {
        if (type is not (CombatAmountType.NormalDamage or CombatAmountType.CriticalDamage or CombatAmountType.BlockedDamage))
            return;
        if (struck == SelectedGameEntity && FindKind(struck) is { } kind && kind.DataId != _hunted)
        {
            _hunted = kind.DataId;
            FoundOut.Note(kind.Id);
        }
        if (struck == SelectedGameEntity)
            _lastStruck = struck as BaseCharacterEntity;
        if (!autoCombat && _lastStruck is not null && _lastStruck == _foundForPlayer && IsFoughtBy(_lastStruck))
            _foundForPlayer = null; // from now on the player means him
        if (struck != PlayingCharacterEntity)
            return;
        _lastHit = Time.Now;
        if (Time.Now < _fleesUntil)
            _fleesUntil = Time.Now + LongestLull;
        else if (IsBeingLed)
        {
            var isRunning = PlayingCharacterEntity.MovementState.HasFlag(MovementState.Forward);
            EndWay();
            if (isRunning && IsHunted())
                TellOfEnd();
        }
    }

    // The first time only: after that he knows.
    private static void TellOfEnd()
    {
        const string Deed = "Bitten";
        if (FoundOut.Knows(Deed))
            return;
        FoundOut.Note(Deed);
        Tell(LocalizeManager.Instance.GetText("TEXT_BITTEN_ON_THE_WAY"));
    }

    private static BaseGameData? FindKind(DamageableEntity struck) => struck switch
    {
        BaseMonsterCharacterEntity prey => prey.CharacterDatabase,
        HarvestableEntity plant => plant.Harvestable,
        _ => null,
    };

    // Others may have come the same way.
    private void Arrive()
    {
        EndWay();
        _ledTo = EntityTransform.Position;
    }

    private void EndWay()
    {
        TakeOver();
        Stop();
    }
}
