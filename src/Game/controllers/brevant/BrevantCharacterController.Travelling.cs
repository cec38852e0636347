using Brevant;
using Engine.Space;

namespace Torvane;

/// <summary>
/// A way that leads by itself ends as soon as a foe is upon the player, and he strikes back. Who sets out during the fight runs, whatever
/// that costs him. It leads around the homes of beasts that are too strong or too many, or else ends before them: whoever goes on from there
/// knows, and runs past them. Nobody is stopped who is attacked already, or who leaves them behind, or for a rooster that he outgrew.
/// </summary>
public partial class BrevantCharacterController
{
    private const double TimeBetweenLooks = 0.2;
    private const int TooStrong = 2; // levels more than one's own
    private const int TooWeak = 5; // levels less
    private const int TooMany = 2; // as strong as he is, or a little weaker with more life
    private const int LittleWeaker = 2; // levels less
    private const int Crowd = 5; // of whom each alone is weak
    private const int WeakestOfCrowd = 4; // levels less
    private const int Seasoned = 8; // before that one level is as much as two are later
    private const int MuchStronger = 5; // than those whom he was told of, as the chief behind his guards
    private const float LifeOfPest = 0.5f; // of one's own
    private const float LifeLeft = 0.5f;
    private const float NearWarning = 12;
    private const double LongestLull = 8; // seconds in which nobody is after who runs
    private const double TimeToInsist = 60; // on going on, by setting out again; he may read on his map what is there
    private const float Neighbourhood = 40; // in which those live
    private const float FarClick = 20; // nearer, the player sees himself who stands there

    // Metres that one rather walks than one among them.
    private const float CostOfDeath = 6;
    private const float CostOfFight = 2;

    private static readonly List<ShunnedPlace> homes = [];

    private double _runsUntil = double.NegativeInfinity; // from whoever is after him
    private bool _isLed;
    private bool _isClicked; // there, on the ground
    private Vector3 _sentTo;
    private int _knownLevel; // of the strongest whom he knows to be there; none: 0
    private int _passedLevel; // of the strongest whom he was told of since, without being stopped
    private int _warnedLevel;
    private Vector3? _warnedAt;
    private double _answersUntil;
    private ItemDropEntity? _fetched; // for which he was sent, far off
    private Predicate<BaseMonsterCharacterEntity>? _seesWay; // made once, as the next
    private Predicate<BaseMonsterCharacterEntity>? _mayKill;
    private Predicate<BaseMonsterCharacterEntity>? _keeps;
    private Predicate<BaseMonsterCharacterEntity>? _isIdle;
    private IGoal? _goal;
    private Vector3 _goalAt;
    private int _work;
    private double _nextLook;
    private float _keptWithin; // metres around what he goes for
    private bool _knowsKeeper; // of that
    private double _lastHit = double.NegativeInfinity;
    private int _hunted; // the last kind; no lesson has to teach that
    private bool _comesToHelp; // a friend who fought already when the player set out to him

    private bool IsBeingLed => _isLed && (_isClicked ? _destination == _sentTo : _destination is null)
        && (_fetched is not null ? _fetched.Exists() && SelectedGameEntity == _fetched && _isFollowingTarget
            : TargetEntity is null || TryGetDoActionEntity<BasePlayerCharacterEntity>(out _));

    /// <summary>Where the player has sent him by his map or a sign, as long as he goes there by himself.</summary>
    internal Vector3? SentTo => _isLed && !_isClicked && _fetched is null ? _sentTo : null;

    private void BeLed(Vector3 place)
    {
        (_isLed, _isClicked, _sentTo, _sentFor, _prey, _meeting, _fetched) = (true, false, place, place, null, null, null);
        (_ledAt, _playersFoe) = (Time.Now, null);
        (_knownLevel, _passedLevel) = (FindToldLevel(), 0);
        (_keptWithin, _knowsKeeper) = (0, _knowsKeeper && _knownLevel > 0);
        _runsUntil = (IsHuntedFromAfar || IsHunted()) && IsFlight(place) ? Time.Now + LongestLull : _lastHit + PeaceAfterFight;
    }

    // In a fight he goes wherever the player clicks.
    protected override void OnSentByClick(Vector3 place)
    {
        if (MapPlane.Along(place - EntityTransform.Position).Length() < FarClick
            || _isInFight || IsHunted() || IsHuntedFromAfar || autoCombat || autoHarvest)
            return;
        BeLed(place);
        (_isClicked, _sentFor, _goal) = (true, null, null);
        GoAroundFoes(PlayingCharacterEntity!);
    }

    // A key leads there, and the player may not see who stands beside it.
    private void BeLedTo(ItemDropEntity loot)
    {
        var place = loot.EntityTransform.Position;
        (_isLed, _isClicked, _sentTo, _sentFor, _prey, _meeting, _fetched, _goal) = (true, false, place, null, null, null, loot, null);
        (_knownLevel, _passedLevel, _runsUntil) = (FindToldLevel(), 0, double.NegativeInfinity);
        (_keptWithin, _knowsKeeper) = (loot.KeptWithin, _knowsKeeper && _knownLevel > 0);
    }

    private bool IsGettingAway => Time.Now < _runsUntil;

    // Who has gone on although he was told of them. A weak one that comes besides is worth a blow.
    private bool IsGoingPastThem => _knownLevel > 0 && !(FindHunter() is { } hunter && hunter.Level <= PlayingCharacterEntity!.Level - TooWeak);

    // Who fights them knows what he does. Nobody else flees right into their arms.
    private bool IsFlight(Vector3 place) =>
        _isInFight
        || FindHunter() is not { } hunter
        || Vector3.Dot(MapPlane.Along(place - EntityTransform.Position), MapPlane.Along(hunter.EntityTransform.Position - EntityTransform.Position)) < 0;

    /// <summary>After <see cref="MoveTo"/>, if what he goes for may be somewhere else by then.</summary>
    internal void Follow(IGoal goal, Vector3 place) => (_goal, _goalAt, _work) = (goal, place, goal.Work);

    private void KeepToGoal(BasePlayerCharacterEntity character)
    {
        if (_goal?.Place is not { } place)
            return;
        // A friend was there first. Where it goes on may lie behind him, and nobody turns round without being asked.
        if (_goal.Work != _work)
        {
            EndWay();
            return;
        }
        if (_thing is not null || MapPlane.Along(place - _goalAt).Length() < FewSteps)
            return;
        _goalAt = _sentTo = place;
        _sentFor = place;
        character.PointClickMovement(_meeting is null ? Errand.FindOwnSpot(place) : Errand.FindGround(place));
        GoAroundFoes(character);
    }

    // They may have gone a few steps since. Who only stands before them may not have seen them, and who has done something else since doesn't
    // mean them any more.
    private int FindToldLevel() =>
        Time.Now < _answersUntil && _warnedAt is { } place && Vector3.Distance(EntityTransform.Position, place) < NearWarning ? _warnedLevel : 0;

    /// <summary>If he sets out again, he goes past those of whom he was warned.</summary>
    internal bool GoesOnAnyway => FindToldLevel() > 0;

    private void ForgetWarning()
    {
        if (CharacterPopup.Instance is not null)
            _answersUntil = double.NegativeInfinity;
    }

    // Who is led around the first of them to what they guard isn't past them yet.
    private bool IsPastThem(BasePlayerCharacterEntity character) =>
        (_warnedAt is not { } place
            || Vector3.Distance(character.EntityTransform.Position, place) > Neighbourhood && Vector3.Distance(_sentTo, place) > Neighbourhood + Guards.Company)
        && FindWatcher(character, character.Level + TooStrong) is null;

    private bool IsTooStrong(BaseMonsterCharacterEntity beast) => beast.Level >= PlayingCharacterEntity!.Level + TooStrong;

    private static void GoAroundFoes(BasePlayerCharacterEntity character)
    {
        if (character.ActiveMovement is not CharacterControllerEntityMovement movement)
            return;
        homes.Clear();
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
        {
            var isDeadly = area.FindSight(character.Level + TooStrong) > 0
                || area.FullAmount >= TooMany && area.FindSight(character.Level - LittleWeaker) > 0;
            if (area.FindSight(character.Level + 1 - TooWeak) is not (> 0 and var sight))
                continue;
            // A way that ends in their sight still keeps out of their home, unless it leads right there.
            var (home, toEnd) = (area.Bounds.Size.X / 2, MapPlane.Along(movement.Functions.EndOfWay - area.Transform.Position).Length() - 1);
            if (toEnd > home)
                homes.Add(new(area.Transform.Position, MathF.Min(home + sight + FewSteps, toEnd), isDeadly ? CostOfDeath : CostOfFight));
        }
        // Whoever is sent past one doesn't mean to leave the land.
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>())
            homes.Add(new(portal.EntityTransform.Position, WarpPortalEntity.Width, CostOfDeath));
        movement.Functions.GoAround(homes);
    }

    private bool IsFriendBeset => TryGetDoActionEntity<BasePlayerCharacterEntity>(out var friend) && IsBeset(friend);

    private void LookOut()
    {
        if (!_isLed || Time.Now < _nextLook || PlayingCharacterEntity is not { } character || !character.MovementState.HasFlag(MovementState.Forward))
            return;
        _nextLook = Time.Now + TimeBetweenLooks;
        KeepToGoal(character);
        if (!_isLed)
            return;
        if (IsGettingAway || IsGoingPastThem)
        {
            if (IsHunted())
                _runsUntil = Time.Now + LongestLull;
        }
        else if (FindHunter(Bite) is { } hunter && !IsHarmless(hunter) && !IsPest(hunter) && _prey?.Invoke(hunter) != true)
        {
            StopToFight();
            return;
        }
        // A friend who fights needs him there, but only who has set out since then knows with whom.
        var isFriendBeset = IsFriendBeset;
        var mayBeStopped = !IsGettingAway && !IsHuntedFromAfar && !(isFriendBeset && _comesToHelp);
        // Whoever sets out again gets past them all.
        var stronger = !mayBeStopped ? null
            : _knownLevel > 0 ? FindWatcher(character, Math.Max(character.Level + TooStrong, _knownLevel + MuchStronger), way: character.EntityTransform.Forward)
            : isFriendBeset ? FindWatcher(character, character.Level + TooStrong, way: character.EntityTransform.Forward, isMeant: _isIdle ??= IsIdle)
            : FindDanger(character);
        if (mayBeStopped)
            stronger ??= FindKeeper(character);
        if (_knownLevel > 0 && IsPastThem(character))
            _knownLevel = 0;
        if (stronger is null && _knownLevel > 0 && mayBeStopped)
            TellOfOthers(character);
        if ((stronger ?? FindPrey()) is not { } beast)
        {
            GoUpToThing(character);
            return;
        }
        var onward = RememberWay();
        Arrive();
        _onward = onward;
        if (stronger is null)
            Choose(beast);
        TurnCharacterToEntity(beast);
        // A deer harms nobody, and he has come for it.
        if (stronger is not null || !_goesUp && IsTooStrong(beast) && !IsHarmless(beast))
            TellOfDanger(beast);
        else if (!_goesUp && !IsHarmless(beast) && !IsWithin(beast, FewSteps)) // there he sees it himself
            WarnOf(beast, IsGreat(beast) && CountCompany(beast) == 1 ? TellLife(beast) : NameAhead(beast, "TEXT_PREY_AHEAD", "TEXT_PREY_AND_OTHERS_AHEAD"), TellKey("TEXT_PRESS_TO_ATTACK", "Attack", "V"));
    }

    // The guard before a camp may be no match for him alone, but behind him stand those who aren't. Whoever is sent to a guard isn't stopped
    // for his mates, and nobody is for a single one of his own strength: if that one bites, he strikes back.
    private BaseMonsterCharacterEntity? FindDanger(BasePlayerCharacterEntity character)
    {
        var (way, tooStrong) = (character.EntityTransform.Forward, character.Level + TooStrong);
        _seesWay ??= SeesWay;
        if (FindWatcher(character, character.Level + 1, way: way, isMeant: _seesWay) is { } stronger
            && (stronger.Level >= tooStrong || _prey?.Invoke(stronger) != true && Guards.FindStrongest(stronger, tooStrong) is not null))
            return stronger;
        return FindWatcher(character, character.Level - WeakestOfCrowd, way: way, isMeant: _mayKill ??= MayKill)
            ?? FindWatcher(character, tooStrong, way: way, isMeant: _seesWay);
    }

    // However strong he is: nobody takes it from him without a fight, and whoever was told of others on the way doesn't know of him.
    private BaseMonsterCharacterEntity? FindKeeper(BasePlayerCharacterEntity character) =>
        _keptWithin <= 0 || _knowsKeeper ? null
        : FindWatcher(character, character.Level + 1 - TooWeak, way: character.EntityTransform.Forward, isMeant: _keeps ??= Keeps);

    private bool Keeps(BaseMonsterCharacterEntity foe) =>
        MapPlane.Along(foe.EntityTransform.Position - _sentTo).Length() < _keptWithin && _prey?.Invoke(foe) != true && !IsEasy(foe);

    private bool SeesWay(BaseMonsterCharacterEntity foe) =>
        PlayingCharacterEntity?.ActiveMovement is not CharacterControllerEntityMovement movement
        || movement.Functions.PassesWithin(foe.EntityTransform.Position, foe.CharacterDatabase.VisualRange)
        || IsTooStrong(foe) && IsFriendNearing(foe);

    // The way to him ends beside him, and he walks on. Whom both can fight they fight together.
    private bool IsFriendNearing(BaseMonsterCharacterEntity foe) =>
        TryGetDoActionEntity<BasePlayerCharacterEntity>(out var friend)
        && friend.MovementState.HasFlag(MovementState.Forward)
        && Vector3.Distance(friend.EntityTransform.Position + friend.EntityTransform.Forward * FewSteps, foe.EntityTransform.Position) < foe.CharacterDatabase.VisualRange;

    private bool MayKill(BaseMonsterCharacterEntity foe) =>
        _prey?.Invoke(foe) != true
        && (foe.Level >= FindWeakestMatch(PlayingCharacterEntity!.Level) && (IsGreat(foe) || IsOneOfMany(foe, out _)) || IsOneOfCrowd(foe))
        && SeesWay(foe) && !IsFriendAmong(foe);

    private bool IsOneOfCrowd(BaseMonsterCharacterEntity foe) => CountCrowd(foe) >= Crowd;

    private int CountCrowd(BaseMonsterCharacterEntity foe) => Guards.CountCrowd(foe, PlayingCharacterEntity!.Level - WeakestOfCrowd);

    // They are busy with him, and he needs help.
    private bool IsFriendAmong(BaseMonsterCharacterEntity foe)
    {
        for (var i = 0; i < FoesOfFriends.Count; i++)
        {
            if (FoesOfFriends[i] is var mate && mate.Exists() && !mate.IsDead() && Vector3.Distance(mate.EntityTransform.Position, foe.EntityTransform.Position) < Guards.Company)
                return true;
        }
        return false;
    }

    // Whoever stands with those who fight a friend belongs to that fight.
    private bool IsIdle(BaseMonsterCharacterEntity foe)
    {
        for (var i = 0; i < FoesOfFriends.Count; i++)
        {
            if (FoesOfFriends[i] is var mate && mate.Exists() && !mate.IsDead() && (mate == foe || Guards.AreTogether(mate, foe)))
                return false;
        }
        return true;
    }

    private static int FindWeakestMatch(int level) => level - (level < Seasoned ? 1 : LittleWeaker);

    private static bool IsOneOfMany(BaseMonsterCharacterEntity beast, out int count) =>
        (count = Guards.Count(beast, FindWeakestMatch(GameInstance.PlayingCharacterEntity!.Level))) >= TooMany;

    internal void TellOfDanger(BaseMonsterCharacterEntity beast)
    {
        _knowsKeeper = Keeps(beast);
        // The first of them may be no stronger than he, and their chief sits behind them.
        if (!IsTooStrong(beast))
            beast = Guards.FindStrongest(beast, PlayingCharacterEntity!.Level + TooStrong) ?? beast;
        (_warnedAt, _warnedLevel, _answersUntil) = (EntityTransform.Position, beast.Level, Time.Now + TimeToInsist);
        var danger = !IsTooStrong(beast) && IsOneOfMany(beast, out var count) && count >= CountCompany(beast)
            ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_MANY_AHEAD"), count)
            : NameAhead(beast, "TEXT_STRONGER_AHEAD", "TEXT_STRONGER_AND_OTHERS_AHEAD");
        // The same key talks to whoever is there.
        WarnOf(beast, danger, (FindAddressed() is null ? TellKey("TEXT_PRESS_TO_GO_ON", "Activate", "E") : null) ?? LocalizeManager.Instance.GetText("TEXT_SET_OUT_AGAIN"));
    }

    // Nobody is to find out in the fight how many come to help.
    private static string NameAhead(BaseMonsterCharacterEntity beast, string alone, string withOthers)
    {
        var count = CountCompany(beast);
        return TextFormat.Format(LocalizeManager.Instance.GetText(count > 1 ? withOthers : alone), beast.Title, beast.Level, count);
    }

    // A low level would sound like a common guard.
    private string TellLife(BaseMonsterCharacterEntity beast) => TextFormat.Format(
        LocalizeManager.Instance.GetText("TEXT_GREAT_AHEAD"), beast.Title, beast.Level, (int)MathF.Round((float)beast.MaxHp / PlayingCharacterEntity!.MaxHp));

    private static int CountCompany(BaseMonsterCharacterEntity beast) => beast.Get<MonsterActivityComponent>()?.CountCompany() ?? 1;

    // Who means to pass some guards may not know of the camp behind them, and among them it's too late to turn.
    private void TellOfOthers(BasePlayerCharacterEntity character)
    {
        var least = Math.Max(character.Level, Math.Max(_knownLevel, _passedLevel)) + TooStrong;
        var way = character.EntityTransform.Forward;
        var guard = FindWatcher(character, character.Level + 1, way: way);
        if (((guard is null ? null : Guards.FindStrongest(guard, least)) ?? FindWatcher(character, least, way: way)) is not { } beast)
            return;
        _passedLevel = beast.Level;
        _remarks.TellWhile(() => _isLed && !IsHunted(), TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_STRONGER_STILL"), beast.Title, beast.Level));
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
            (_lastStruck, _lastTurnedTo) = (struck as BaseCharacterEntity, Time.Now);
        if (struck is HarvestableEntity obstacle && amount == 0)
            TellOfObstacle(obstacle);
        if (struck != PlayingCharacterEntity)
            return;
        (_lastHit, _isInFight) = (Time.Now, true);
        if (IsGettingAway || IsGoingPastThem)
            _runsUntil = Time.Now + LongestLull;
        else if (IsBeingLed && !IsOnlyPestered())
            StopToFight();
    }

    // He has somewhere to go, and they cost him little. Once they have taken half of his life they count.
    private bool IsPest(BaseMonsterCharacterEntity beast) =>
        PlayingCharacterEntity is { } character
        && !beast.IsBoss
        && beast.Level < character.Level
        && (beast.Level <= character.Level - LittleWeaker && character.CurrentHp > character.MaxHp * LifeLeft || beast.MaxHp < character.MaxHp * LifeOfPest);

    private bool IsOnlyPestered()
    {
        var isPestered = false;
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (!monster.Exists() || monster.IsDead() || !IsHunting(monster))
                continue;
            if (!IsPest(monster))
                return false;
            isPestered = true;
        }
        return isPestered;
    }

    private void StopToFight()
    {
        var isRunning = PlayingCharacterEntity!.MovementState.HasFlag(MovementState.Forward);
        EndWay();
        if (!IsHunted())
            return;
        (_isInFight, _sentElsewhereAt) = (true, double.NegativeInfinity);
        if (isRunning)
            _remarks.TellWhile(() => !_isLed && IsHunted(), LocalizeManager.Instance.GetText("TEXT_BITTEN_ON_THE_WAY"));
    }

    private static BaseGameData? FindKind(DamageableEntity struck) => struck switch
    {
        BaseMonsterCharacterEntity prey => prey.CharacterDatabase,
        HarvestableEntity plant => plant.Harvestable,
        _ => null,
    };

    private void Arrive()
    {
        EndWay();
        ArriveHere();
    }

    internal void EndWay()
    {
        TakeOver();
        Stop();
    }
}
