using Engine.Devices;

namespace Torvane;

/// <summary>Attacks by key and mouse, and skills.</summary>
public partial class BrevantCharacterController
{
    internal const int AttackKey = 'v';
    private const float CloseFight = WUQFollowCameraControls.CloseFight;

    private bool _isMouseAttack;
    private bool _isAmmoMissed;
    private bool _isHeldForNobody; // and the player knows
    private double _strikesUntil = double.NegativeInfinity;
    private double _pressedAt = double.NegativeInfinity;
    private double _rowBegunAt = double.NegativeInfinity; // of presses without a pause

    // Else a click says where to go, or whom to fight.
    private bool IsMouseForAttack =>
        (controllerMode == PlayerCharacterControllerMode.WASD || IsShoulderViewEnabled) && !UICharacterHotkeys.UsingHotkey.Exists();

    public override void UpdateWASDAttack()
    {
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var distance, out _);
        var enemy = FindMark();
        if (IsRangeWeapon() && enemy is not null && !IsWithinReach(enemy, distance))
            enemy = FindThreat(distance, Breath);
        // Nobody strikes the air or a tree beside whom he fights. Whoever steers decides himself how near he goes.
        if (enemy is not null && !IsRangeWeapon() && (!IsWithinReach(enemy, distance) || IsSheltered(enemy)) && ReadMoveDirection() == Vector3.Zero)
        {
            FollowMark(enemy);
            return;
        }
        if (!IsShoulderViewEnabled && (enemy is null && IsForNobodyElse() || GoForChosen(enemy)))
            return;
        if (enemy is null && IsRangeWeapon() && !IsShoulderViewEnabled)
        {
            if (!HasJustFelled) // else the press came with the last hit, and has its answer
                TellOfNobody();
            return;
        }
        _destination = null;
        _isLed = false; // it's the blow that ends his way
        // A tree takes many blows, and one press is for all of them, as a click is.
        if (enemy is null && !IsShoulderViewEnabled && ReadMoveDirection() == Vector3.Zero && (FindWorkBefore(out _) ?? FindWorkForTool()) is { } work)
        {
            SelectedEntity = work;
            Follow(work, TargetActionType.Attack);
            return;
        }
        Stop();
        if (enemy is null)
        {
            if (!IsShoulderViewEnabled && (TellOfStronger() || FindLeftInPeace(distance + StoppingDistance) is not null))
                return; // a blow at the air would wake him, too
            if (!AdviseOnBlow() && !IsShoulderViewEnabled)
                TellOfNobody(Breath);
        }
        else
        {
            if (PutToolAway(enemy))
            {
                _strikesUntil = PressTime + PressLasts; // the blow is meant for the weapon
                return;
            }
            if (!IsShoulderViewEnabled)
            {
                Mark(enemy); // arrows fly at it
                TurnCharacterToEntity(enemy);
            }
        }
        RequestAttack();
    }

    public bool IsInSafeArea()
    {
        if (PlayingCharacterEntity is not { IsInSafeArea: true })
            return false;
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA);
        return true;
    }

    /// <summary>Whoever has nothing left to shoot doesn't go on trying: it would be told so each time.</summary>
    public override void OnAttackOnEntity()
    {
        _isFollowingTarget &= !IsOutOfAmmo();
        if (TryGetSelectedTargetAsAttackingEntity(out var foe))
            PutToolAway(foe);
    }

    protected override bool CanStrike() => !IsOutOfAmmo();

    protected override bool IsStrengthening(BaseSkill skill) =>
        base.IsStrengthening(skill) || skill is InstantCastAreaBuffSkill { UseInAutoCombat: true };

    /// <summary>Whoever aims over the shoulder shoots from where he stands at what he has in the cross, whomever he chose before.</summary>
    protected override bool IsAimedByPlayer(BaseSkill skill) =>
        base.IsAimedByPlayer(skill)
        || IsShoulderViewEnabled && !IsFightingByItself && skill is { IsForEnemies: true, RequiredTarget: false } && !skill.HasCustomAimControls();

    protected override void TurnToAim(Vector3 position) { }

    private bool IsOutOfAmmo()
    {
        var isLeftHand = _isLeftHandAttacking;
        var character = PlayingCharacterEntity!;
        var isMissing = !character.ValidateAmmo(character.GetAvailableWeapon(ref isLeftHand), 1, true);
        if (isMissing && !_isAmmoMissed)
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NO_AMMO);
        return _isAmmoMissed = isMissing;
    }

    private void UpdateAttack()
    {
        if (UICharacterHotkeys.IsAimedByAttack)
            return;
        var isMouseDown = IsMouseForAttack && Mouse.WentDown(MouseButton.Left) && !IsPressForPanel();
        var isDrawn = IsRangeWeapon(); // an arrow flies when the string is let go, a sword strikes at once
        NoteArrow();
        if (isMouseDown || InputManager.GetKeyDown(AttackKey) || InputManager.GetButtonDown("Attack"))
        {
            _isMouseAttack |= isMouseDown;
            if (!PressAttack(isDrawn))
                return;
        }
        else
        {
            // A button that went down over a panel isn't meant for the weapon.
            var isMouseUp = _isMouseAttack && Mouse.WentUp(MouseButton.Left);
            _isMouseAttack &= Mouse.IsHeld(MouseButton.Left);
            if (isDrawn
                && (isMouseUp || InputManager.GetKeyUp(AttackKey) || InputManager.GetButtonUp("Attack"))
                && _owesArrow && !IsAfterFoe
                && !_isHeldForNobody
                && !IsInSafeArea())
                _strikesUntil = PressTime + PressLasts;
        }
        var isHeld = IsAttackHeld && !IsLeavingFight && !(isDrawn && IsFleeing());
        PlayingCharacterEntity!.ShootsOn = isDrawn && (isHeld || PressTime < _strikesUntil);
        if (PressTime >= _strikesUntil)
        {
            _sought = null;
            if (!IsShoulderViewEnabled && isHeld)
                HoldOn();
            return;
        }
        // A skill that was pressed since may answer a blow, so it comes first.
        if (IsChangingWeapons || _queueUsingSkill.skill is not null || IsBeginningSkill
            || PlayingCharacterEntity!.IsBusyFor(null) || PlayingCharacterEntity.IsStunned || !PlayingCharacterEntity.CanDoNextAction())
        {
            // In a fight it waits for its turn, however long that takes, unless he is sent away meanwhile.
            if (_placeAfterBlow is null && IsHunted())
                _strikesUntil = PressTime + PressLasts;
            return;
        }
        if (!isDrawn && IsRunningUp())
            return;
        _strikesUntil = double.NegativeInfinity;
        UpdateWASDAttack();
        (_sought, _isForOneArrow) = (null, isDrawn);
    }

    // False if it is for nobody, or not yet.
    private bool PressAttack(bool isDrawn)
    {
        var isOneOfMany = Time.Now - _pressedAt < Breath;
        if (Time.Now - _pressedAt >= LongBreath)
            _rowBegunAt = Time.Now;
        _pressedAt = _tookPartAt = Time.Now;
        (_strikesUntil, _isHeldForNobody) = (double.NegativeInfinity, false);
        if (StepsOutToHelp(() => PressAttack(IsRangeWeapon())) || IsInSafeArea() || TakeWhatHeCameFor())
            return false;
        var mark = IsShoulderViewEnabled ? null : TakeAim(isForSkill: false);
        if (mark is not null && !isDrawn && isOneOfMany && HasJustFelled && !IsWithinReach(mark, FindReachInFight()))
            return false; // one press too many sends nobody to an archer far off
        if (mark is not null)
            ChooseByPress(mark);
        if (!isDrawn)
        {
            (_strikesUntil, _placeAfterBlow) = (PressTime + PressLasts, null);
        }
        else
        {
            OweArrow(mark);
            if (mark is not null)
                FollowMark(mark);
        }
        return true;
    }

    // The key was down already when the player sent him away.
    private bool IsLeavingFight => _isLed && _pressedAt < _ledAt;

    protected override void ForgetFight()
    {
        base.ForgetFight();
        (_strikesUntil, _owesArrow) = (double.NegativeInfinity, false);
    }

    // Not with a friend, nor beside what he has picked up.
    private bool IsAfterFoe => _isFollowingTarget && (_targetActionType == TargetActionType.UseSkill || TryGetAttackingEntity<IDamageableEntity>(out _));

    // Steps, a roll, a skill or a fall come between blows, but don't end what is held. It goes on to whoever fights him or a friend, and to those
    // who live with whom he has just felled. Any other fight takes a press.
    private void HoldOn()
    {
        if (IsAfterFoe || _isRolling || _isRollWanted || _destination is not null || _queueUsingSkill.skill is not null || PlayingCharacterEntity!.IsInSafeArea || !CanStrike())
            return;
        var isDrawn = IsRangeWeapon();
        // The press is still without an arrow: it's for whoever is marked meanwhile.
        var late = isDrawn && _owesArrow ? Marked : null;
        // A press in a fight or right after it wasn't for somebody who does nothing, however long it is held.
        if (late is not null && (_pressedAt - _lastHunted < Breath || IsHarmless(late) && HasFoughtSince(_pressedAt - PeaceForGame)))
            (_owesArrow, late) = (false, null);
        if ((FindChosen() ?? FindFighting() ?? FindNextOfGroup() ?? late) is not { } foe)
        {
            if (!isDrawn)
                WorkOn();
            else if (!_isHeldForNobody && Marked is null)
                _isHeldForNobody = TellOfNobody(ShortBreath);
            return;
        }
        _isHeldForNobody = false;
        if (!IsSteering)
            FollowMark(foe);
        else if (IsRangeWeapon() && !PlayingCharacterEntity.IsBusyFor(null) && IsWithinReach(foe, EnemyEntityDetector.detectingRadius))
            _strikesUntil = PressTime + PressLasts;
    }

    private BaseCharacterEntity? FindNextOfGroup()
    {
        if (_lastStruck is not BaseMonsterCharacterEntity felled || !felled.Exists() || !felled.IsDead())
            return null;
        foreach (var enemy in EnemyEntityDetector.monsters) // from near to far
        {
            if (enemy.Exists() && !enemy.IsHideOrDead() && IsAttackable(enemy) && Guards.AreTogether(felled, enemy) && !IsLeftInPeace(enemy) && !IsGameInFight(enemy) && IsSeen(enemy))
                return enemy;
        }
        return null;
    }

    // After steps the held key goes on with it.
    private void WorkOn()
    {
        if (!PlayingCharacterEntity!.IsBusyFor(null) && ReadMoveDirection() == Vector3.Zero && IsBeforeWork(out _))
            _strikesUntil = PressTime + PressLasts;
    }

    // What is meant for him would hit whatever stands before the character. Who backs off doesn't run back for it.
    private bool GoForChosen(BaseCharacterEntity? enemy)
    {
        if (!IsRangeWeapon() || !TryGetSelectedTargetAsAttackingEntity(out var chosen) || chosen.IsHideOrDead() || IsOutOfMind(chosen))
            return false;
        var isSteering = ReadMoveDirection() != Vector3.Zero;
        if (enemy is not null && (enemy != chosen || isSteering || !IsBehindWall(chosen)))
            return false;
        if (isSteering)
            TellTooFar();
        else
            FollowMark(chosen);
        return true;
    }

    private void UpdateReloadAmmo()
    {
        ReloadEmptyWeapons();
        if (_reloadInput.IsPress)
            ReloadAmmo();
    }
}
