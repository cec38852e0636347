using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Plays by itself while the player lets go: chooses what to fight or gather, and keeps to it for a few seconds.
/// </summary>
public partial class BrevantCharacterController
{
    private const double PickUpAgainDelay = 3;
    private const double WalkAgainDelay = 30;
    private const double LongestWayToSee = 5;
    private const double LongestVainFight = 10;
    private const double LongestFightAtWall = 3;

    // In one frame.
    private const float LongestStep = 5;

    private readonly AskedDrops _askedDrops = new();
    private Vector3 _lastPlace;
    private Vector3? _lastPlaceOutside;
    private Vector3? _placeToSee;
    private double _placeToSeeUntil;
    private readonly VainHunts _vainHunts = new();
    private bool _isIdlenessTold;
    private bool _isNothingToFight;
    private bool _isStrongerNear;
    private bool _isNothingToGather;

    /// <summary>Why the character does nothing by itself just now.</summary>
    public RestReason RestReason
    {
        get
        {
            if (IsAtShore)
                return RestReason.Water;
            if (!autoCombat && !autoHarvest || PlayingCharacterEntity is not { } character || character.IsDead())
                return RestReason.None;
            if (character.IsInSafeArea)
                return _lastPlaceOutside is null ? RestReason.SafeArea : RestReason.None;
            if (character.IsWeaponsSheathed)
                return RestReason.Sheathed;
            if (autoCombat && _quiver.IsDisarmed)
                return RestReason.NoAmmo;
            if (autoCombat && !_isNothingToFight || autoHarvest && !_isNothingToGather)
                return RestReason.None;
            if (autoCombat)
                return _isStrongerNear ? RestReason.TooStrong : RestReason.NothingNear;
            return !_isToolInHand ? RestReason.NoTool : _isToolFitting ? RestReason.NothingNear : RestReason.OtherTool;
        }
    }

    public override void SetAutoCombat(bool isActive, Toggle? toggle = null)
    {
        _isIdlenessTold = _isNothingToFight = false;
        StayIfSafe(isActive && !autoCombat);
        if (!isActive)
        {
            (targetMob, _placeToSee) = (null, null);
            _quiver.Forget();
        }
        if (isActive && !autoCombat)
            (_findEnemyCountDown, _workPutDown) = (0, null);
        // What it had in mind interests nobody any more, unless they are at it.
        if (!isActive && autoCombat)
        {
            if (SelectedGameEntity is not BaseCharacterEntity enemy || !IsHunting(enemy))
                GiveUpHunt();
        }
        base.SetAutoCombat(isActive, toggle);
    }

    public override void SetAutoHarvest(bool isActive, Toggle? toggle = null)
    {
        _isIdlenessTold = _isNothingToGather = false;
        StayIfSafe(isActive && !autoHarvest);
        if (isActive && !autoHarvest)
            BeginWork();
        else if (!isActive)
            EndWork();
        if (!isActive && autoHarvest && SelectedGameEntity is HarvestableEntity or ItemDropEntity)
            GiveUpHunt();
        base.SetAutoHarvest(isActive, toggle);
    }

    public void UpdateFindEnemy()
    {
        CountDownToNextTarget();
        if (SelectedGameEntity is MonsterCharacterEntity monster)
        {
            if (monster.IsHideOrDead())
            {
                // What an arrow has felled leaves its loot too far off to be picked up from here.
                GoThereFirst(monster);
            }
            else if (!IsTooStrongToHunt(monster) && !IsBehindStronger(monster))
            {
                GiveUpInVain(monster);
                return;
            }
            else
            {
                Stop();
            }
            DropTarget();
            _nextSearchTime = 0;
        }
        if (!IsSearchDue())
        {
            SelectedEntity = null;
            return;
        }
        _isStrongerNear = false;
        SelectedEntity = FindNextMonster();
        _isNothingToFight = SelectedEntity is null;
        if (SelectedEntity is not null)
        {
            (_nextSearchTime, _isIdlenessTold) = (0, true);
        }
        else
        {
            _vainHunts.Rest();
            if (!_isStrongerNear) // that is said as long as he stands there
                TellOfIdleness();
        }
        TurnCharacterToEntity(SelectedGameEntity);
    }

    public void UpdateFindHarvestable()
    {
        CountDownToNextTarget();
        // The fighting has its target.
        if (SelectedGameEntity is MonsterCharacterEntity)
            return;
        if (IsSearchDue() || IsSelectionGone())
        {
            SelectedEntity = FindNextToGather();
            _isNothingToGather = SelectedEntity is null;
        }
        if (SelectedGameEntity is not { } selected)
            return;
        TurnCharacterToEntity(selected);
        ActOnSelection(selected is ItemDropEntity ? TargetActionType.ClickActivate : TargetActionType.Attack);
    }

    public void UpdateAttackHavest() => ActOnSelection(TargetActionType.Attack);

    public void UpdatePickupItemDrop() => ActOnSelection(TargetActionType.ClickActivate);

    private void UpdateAutomaticModes()
    {
        if (!autoCombat && !autoHarvest)
        {
            _lastPlaceOutside = null;
            showMessageCanHarvest = false;
            return;
        }
        var character = PlayingCharacterEntity!;
        var place = character.EntityTransform.Position;
        // It wasn't the hunt that led here, but death or a scroll.
        if (Vector3.Distance(place, _lastPlace) > LongestStep)
            (_lastPlaceOutside, _workPlace) = (null, place);
        _lastPlace = place;
        if (character.IsInSafeArea)
        {
            LeaveSafeArea(character);
            return;
        }
        _lastPlaceOutside = place;
        if (IsEvading(character) || !IsFree(character))
            return;
        if (autoCombat && IsArmed(character) && !IsOnWayToSee(character))
        {
            UpdateFindEnemy();
            UpdateAttackEnemy();
        }
        if (!autoHarvest)
            showMessageCanHarvest = false;
        else if (!IsDefendingHimself(character))
            UpdateFindHarvestable();
        PickUpDrops();
    }

    // A tree or a wall stands between them. Archers come closer then, once; if that doesn't help, they hunt something else
    // meanwhile. Whoever walks on the spot is caught in something, and hops.
    private void GiveUpInVain(MonsterCharacterEntity monster)
    {
        var character = PlayingCharacterEntity!;
        var place = character.EntityTransform.Position;
        var isWalking = (character.MovementState & MovementState.Forward) != 0;
        var vainFor = _vainHunts.Count(monster, place, isWalking);
        if (vainFor < LongestFightAtWall || vainFor < LongestVainFight && (isWalking || !IsBehindWall(monster)))
            return;
        if (isWalking)
            character.KeyMovement(Vector3.Zero, MovementState.Forward | MovementState.IsJump); // and goes on along its way
        if (Vector3.Distance(place, monster.EntityTransform.Position) > autoPickUpRadius / 2 && _vainHunts.MayComeCloser(monster))
        {
            GoThereFirst(monster);
        }
        else
        {
            _vainHunts.GiveUp(monster);
            _nextSearchTime = 0;
        }
        DropTarget();
    }

    private void GoThereFirst(MonsterCharacterEntity monster) =>
        (_placeToSee, _placeToSeeUntil) = (monster.EntityTransform.Position, Time.UnscaledNow + LongestWayToSee);

    private bool IsOnWayToSee(BasePlayerCharacterEntity character)
    {
        if (_placeToSee is not { } place)
            return false;
        if (Vector3.Distance(character.EntityTransform.Position, place) < autoPickUpRadius / 2
            || Time.UnscaledNow > _placeToSeeUntil
            || IsHunted(CloseFight))
        {
            _placeToSee = null;
            return false;
        }
        if (IsSearchDue())
            character.PointClickMovement(place);
        return true;
    }

    /// <summary>
    /// Here the modes rest. But if the hunt itself led here, it goes on to an enemy outside, or back to where it came from.
    /// </summary>
    private void LeaveSafeArea(BasePlayerCharacterEntity character)
    {
        if (_lastPlaceOutside is not { } place || !IsSearchDue())
            return;
        if (autoCombat && (SelectedGameEntity is not BaseMonsterCharacterEntity enemy || enemy.IsHideOrDead() || enemy.IsInSafeArea))
        {
            DropTarget();
            SelectedEntity = FindNextMonster();
        }
        if (autoHarvest && IsSelectionGone())
        {
            DropTarget();
            SelectedEntity = FindNextToGather();
        }
        // The place alone wouldn't do: it is so near the edge that whoever stops there may still be inside.
        character.PointClickMovement(SelectedGameEntity?.EntityTransform.Position ?? place);
    }

    // The way there may still be long.
    private void GiveUpHunt()
    {
        DropTarget();
        Stop();
    }

    /// <summary>Whoever lets go here hasn't been led here by the hunt.</summary>
    private void StayIfSafe(bool hasLetGo)
    {
        if (hasLetGo && PlayingCharacterEntity is { IsInSafeArea: true })
            _lastPlaceOutside = null;
    }

    // Whoever has just let go wonders why nothing happens. Later lulls explain themselves.
    private void TellOfIdleness()
    {
        if (_isIdlenessTold)
            return;
        _isIdlenessTold = true;
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NO_SKILL_TARGET);
    }

    protected override bool IsWorthHunting(BaseCharacterEntity monster)
    {
        if (IsHunting(monster))
            return !monster.IsInSafeArea && (!_vainHunts.IsHopeless(monster) || IsBiting(monster));
        if (SafeArea.Shelters(monster) || IsGameInFight(monster, 2 * TimeBetweenLooksForFights) || _vainHunts.IsHopeless(monster))
            return false;
        if (!IsTooStrongToHunt(monster) && !IsGuardedByStronger(monster))
            return true;
        _isStrongerNear = true;
        return false;
    }

    // Nobody dies of letting go for a moment. Whoever wants to fight them does it himself, or with a friend who has begun.
    private bool IsTooStrongToHunt(BaseCharacterEntity monster) =>
        monster is BaseMonsterCharacterEntity beast && IsTooStrong(beast) && !IsHunting(beast) && !IsHuntingFriend(beast);

    // They would come to its help.
    private bool IsGuardedByStronger(BaseCharacterEntity monster) =>
        monster is BaseMonsterCharacterEntity beast
        && !IsHuntingFriend(beast)
        && Guards.FindStrongest(beast, PlayingCharacterEntity!.Level + TooStrong) is not null;

    // The way there would lead into somebody else's sight.
    private bool IsBehindStronger(BaseCharacterEntity monster)
    {
        var character = PlayingCharacterEntity!;
        if (!character.MovementState.HasFlag(MovementState.Forward) || !IsSearchDue() || IsHunted()
            || FindWatcher(character, character.Level + TooStrong, way: character.EntityTransform.Forward, isMeant: _seesWay ??= SeesWay) is null)
            return false;
        _vainHunts.GiveUp(monster);
        return true;
    }

    // Nobody can leave that alone.
    private bool IsBiting(BaseCharacterEntity monster) =>
        IsHunting(monster) && Vector3.Distance(monster.EntityTransform.Position, EntityTransform.Position) < CloseFight;

    private MonsterCharacterEntity? FindNextMonster()
    {
        var wanted = targetMob.Exists() ? FindNearestAliveMonster<MonsterCharacterEntity>(SearchDistance, targetMob.DataId) : null;
        return wanted ?? FindNearestAliveMonster<MonsterCharacterEntity>(SearchDistance, 0);
    }

    private bool IsSelectionGone() => SelectedGameEntity is null or DamageableEntity { CurrentHp: < 1 };

    private void ActOnSelection(TargetActionType targetActionType)
    {
        if (SelectedEntity is null || !IsActionDue())
            return;
        CloseNpcDialog();
        SetTarget(SelectedEntity, targetActionType, false);
        timer = 0;
        _isFollowingTarget = true;
    }

    private void PickUpDrops()
    {
        foreach (var drop in ItemDropEntityDetector.pickupActivatableEntities)
        {
            if (!drop.Exists() || !drop.CanPickupActivate() || _askedDrops.Contain(drop, PickUpAgainDelay))
                continue;
            if (drop is ItemDropEntity item && PlayingCharacterEntity!.HasThrownAway(item.ItemDropData.dataId))
                continue;
            _askedDrops.Note(drop);
            PickUp(drop);
            return;
        }
    }

    protected override void PickUp(IPickupActivatableEntity entity)
    {
        if ((autoCombat || autoHarvest) && entity is BaseGameEntity drop)
            PlayingCharacterEntity?.CallServerPickupInPassing(drop.ObjectId);
        else
        {
            NoteTaken(entity);
            base.PickUp(entity);
        }
    }
}
