/*
 * Turns buttons into shots, skills, activations, reloads and weapon changes. OnFrame starts
 * UpdateInputs_BattleMode or UpdateInputs_BuildMode when no earlier call is still running; the
 * battle one may wait across frames in Aimming until the character faces its aim and can act.
 * Meanwhile OnFrame goes on refreshing the _tempPress flags and SelectedEntity, so a target that
 * must outlast the wait is kept in a field. _mustReleaseFireKey holds back further shots until the
 * button is let go, which is also what fires a charged weapon.
 */
namespace Torvane;

/// <summary>
/// What the buttons do. The character turns to the aim first, which may take frames; until then no other input is read.
/// </summary>
public partial class ShooterPlayerCharacterController
{
    /// <summary>Seconds for which the character goes on looking at what it shot at.</summary>
    public float durationBeforeStopAimming = 0.5f;

    /// <summary>
    /// Negative infinity makes the elapsed time infinite, so nobody starts out aiming.
    /// </summary>
    private double _lastAimmingTime = double.NegativeInfinity;
    /// <summary>
    /// Set while UpdateInputs_BattleMode runs or waits; OnFrame starts no second call meanwhile, or
    /// two could act on the same press.
    /// </summary>
    private bool _updatingInputs;
    private bool _isAimming;
    private bool _isCharging;
    /// <summary>
    /// Set once a reload was accepted or there was nothing to load, and cleared when neither hand
    /// is empty; it keeps an empty weapon from asking again in each frame.
    /// </summary>
    private bool _isAlreadyReloaded;
    private bool _mustReleaseFireKey;
    /// <summary>
    /// Frames in which attacks, charging and skills are ignored; OnFrame counts them down.
    /// </summary>
    private byte _pauseFireInputFrames;
    private bool _isLeftHandAttacking;
    private bool _tempPressAttackRight;
    private bool _tempPressAttackLeft;
    private bool _tempPressWeaponAbility;
    private IActivatableEntity? _activatableEntity;
    private IHoldActivatableEntity? _holdActivatableEntity;

    private bool HasLeftHandWeapon => PlayingCharacterEntity!.EquipWeapons.GetLeftHandWeaponItem() is not null;

    private bool IsFirePressed => _tempPressAttackRight || _tempPressAttackLeft;

    public virtual bool GetPrimaryAttackButton() => InputManager.GetButton("Fire1") || InputManager.GetButton("Attack");

    public virtual bool GetPrimaryAttackButtonDown() => InputManager.GetButtonDown("Fire1") || InputManager.GetButtonDown("Attack");

    public virtual bool GetPrimaryAttackButtonUp() => InputManager.GetButtonUp("Fire1") || InputManager.GetButtonUp("Attack");

    public virtual bool GetSecondaryAttackButton() => InputManager.GetButton("Fire2");

    public virtual bool GetSecondaryAttackButtonDown() => InputManager.GetButtonDown("Fire2");

    public virtual bool GetSecondaryAttackButtonUp() => InputManager.GetButtonUp("Fire2");

    /// <summary>The mouse shows where a skill or an item goes.</summary>
    public bool IsUsingHotkey() => !InputManager.UseMobileInput() && UICharacterHotkeys.UsingHotkey.Exists();

    public virtual async Task UpdateInputs_BattleMode(bool isBlockController)
    {
        _updatingInputs = true;
        try
        {
            // Runs before the block check, because a panel that opens counts as letting go and
            // must end a charge.
            if (_mustReleaseFireKey)
            {
                // Clearing the presses keeps IsActing and the check below from seeing a button
                // that is still held.
                _tempPressAttackRight = _tempPressAttackLeft = false;
                if (IsFireReleased(isBlockController))
                {
                    _mustReleaseFireKey = false;
                    await Aimming();
                    if (GetFireType(_isLeftHandAttacking) == FireType.FireOnRelease)
                        Attack(ref _isLeftHandAttacking);
                    _isCharging = false;
                }
            }
            if (isBlockController)
                return;
            var isAnyKeyPressed = IsActing();
            if (isAnyKeyPressed)
                await Act();
            // The operator |= evaluates its right side even when the left is already true, so
            // these buttons are read after an action too.
            isAnyKeyPressed |= UpdateOtherButtons();
            // A weapon that isn't automatic fires once per press; an automatic one sets nothing
            // here and can fire again in later frames while the button is held.
            _mustReleaseFireKey |= _tempPressAttackRight && GetFireType(false) != FireType.Automatic
                || _tempPressAttackLeft && GetFireType(true) != FireType.Automatic;
            ReloadEmptyWeapons();
            if (isAnyKeyPressed)
                return;
            // The character keeps facing the aim for a while after its last frame of waiting in
            // Aimming; with 0.5 it turns to its walking direction again once half a second has
            // passed.
            if (Time.UnscaledNow - _lastAimmingTime < durationBeforeStopAimming)
                await Aimming();
            else
                SetTargetLookDirectionWhileMoving();
        }
        finally
        {
            // Also reached when Aimming throws; otherwise OnFrame would never start the inputs
            // again.
            _updatingInputs = false;
        }
    }

    public virtual Task UpdateInputs_BuildMode(bool isBlockController)
    {
        SetTargetLookDirectionWhileMoving();
        return Task.CompletedTask;
    }

    public virtual void Attack(ref bool isLeftHand)
    {
        if (_pauseFireInputFrames == 0 && PlayingCharacterEntity!.Attack(ref isLeftHand))
            _updateAttackingCrosshair = true;
    }

    public virtual void WeaponCharge(ref bool isLeftHand)
    {
        if (_pauseFireInputFrames == 0)
            PlayingCharacterEntity!.StartCharge(ref isLeftHand);
    }

    public virtual void UseSkill(bool isLeftHand)
    {
        // Returning here leaves the queued skill in place, so a later frame tries it again.
        if (_pauseFireInputFrames > 0)
            return;
        var (character, queued) = (PlayingCharacterEntity!, _queueUsingSkill);
        if (queued.skill is { } skill)
        {
            if (queued.itemIndex < 0)
                character.UseSkill(skill.DataId, isLeftHand, SelectedGameEntityObjectId, queued.aimPosition);
            else
                character.UseSkillItem(queued.itemIndex, isLeftHand, SelectedGameEntityObjectId, queued.aimPosition);
        }
        EndWaitingSkill();
    }

    /// <summary>An empty weapon is loaded once by itself; the button always tries.</summary>
    public virtual void Reload(bool forceReload)
    {
        if (_isAlreadyReloaded && !forceReload)
            return;
        if (WeaponAbility is { ShouldDeactivateWhenReload: true })
            ForceWeaponAbilityOff();
        var character = PlayingCharacterEntity!;
        // The right hand goes first. A refused reload leaves the flag false and can be tried
        // again, while having nothing to load counts as done.
        var weapons = character.EquipWeapons;
        // Whoever is still busy with the last shot does it afterwards.
        _isAlreadyReloaded = IsLoadable(weapons.rightHand) ? character.Reload(false)
            : !IsLoadable(weapons.leftHand) || character.Reload(true);

        bool IsLoadable(CharacterItem weapon) => !weapon.IsAmmoFull() && weapon.HasAmmoToReload(character);
    }

    public virtual void HoldActivate()
    {
        // Checked again, since the entity may have gone or changed while the character was
        // turning.
        if (CanHoldActivate(_holdActivatableEntity))
            _holdActivatableEntity!.OnHoldActivate();
    }

    public virtual void Activate()
    {
        if (CanActivate(_activatableEntity))
            _activatableEntity!.OnActivate();
    }

    public override void ConfirmBuild()
    {
        base.ConfirmBuild();
        // Without the pause the click that confirmed the building could also fire.
        _pauseFireInputFrames = PAUSE_FIRE_INPUT_FRAMES_AFTER_CONFIRM_BUILD;
    }

    protected override void PlaceBuilding()
    {
        if (showConfirmConstructionUI)
            ShowConstructBuildingDialog();
        else
            ConfirmBuild();
        // The press that placed the building must end before the button can shoot.
        _mustReleaseFireKey = true;
    }

    /// <summary>Ends when the character looks at its aim and can act.</summary>
    public virtual async Task Aimming()
    {
        while (!SetTargetLookDirectionWhileDoingAction())
        {
            _isAimming = true;
            _lastAimmingTime = Time.UnscaledNow;
            await Wait.Frame;
            // The character may vanish during the wait; the exception unwinds the whole input
            // call, so no action follows.
            if (!this.Exists() || PlayingCharacterEntity is null)
                throw new OperationCanceledException();
        }
    }

    private bool IsActing() =>
        _isCharging
        || _queueUsingSkill.skill is not null
        || IsFirePressed
        || _activateInput.IsPress
        || _activateInput.IsRelease
        || _activateInput.IsHold
        || PlayingCharacterEntity!.IsPlayingAttackOrUseSkillAnimation();

    private async Task Act()
    {
        // Copied now because these inputs move on during the waits below.
        var (isHeld, isReleased) = (_activateInput.IsHold, _activateInput.IsRelease);
        // SelectedEntity is cleared and sought anew in each frame, so the target is remembered
        // before turning. Firing outranks holding, and holding outranks releasing.
        if (!IsFirePressed && isHeld)
            _holdActivatableEntity = SelectedEntity as IHoldActivatableEntity;
        else if (!IsFirePressed && isReleased)
            _activatableEntity = SelectedEntity is null ? FindWarpPortal() : SelectedEntity as IActivatableEntity;

        // During a charge or an attack the character only keeps turning; nothing new begins.
        if (_isCharging || PlayingCharacterEntity!.IsPlayingAttackOrUseSkillAnimation())
        {
            await Aimming();
        }
        else if (_queueUsingSkill.skill is not null)
        {
            await Aimming();
            UseSkill(_isLeftHandAttacking);
        }
        else if (IsFirePressed)
        {
            await Aimming();
            Fire();
        }
        else if (isHeld)
        {
            if (!CanHoldActivate(_holdActivatableEntity))
                return;
            await Aimming();
            HoldActivate();
        }
        else if (isReleased && CanActivate(_activatableEntity))
        {
            await Aimming();
            Activate();
        }
    }

    private void Fire()
    {
        // A weapon that fires on release only starts its charge here; the shot comes from
        // UpdateInputs_BattleMode once the button is up.
        _isCharging = GetFireType(_isLeftHandAttacking) == FireType.FireOnRelease;
        // He may have let go while he was still turning.
        _mustReleaseFireKey |= _isCharging;
        if (_isCharging)
            WeaponCharge(ref _isLeftHandAttacking);
        else
            Attack(ref _isLeftHandAttacking);
    }

    private WarpPortalEntity? FindWarpPortal() =>
        _warpPortalEntityDetector.warpPortals is [var nearest, ..] ? nearest : null;

    private bool UpdateOtherButtons()
    {
        var isAny = _tempPressWeaponAbility;
        if (_tempPressWeaponAbility)
            SwitchWeaponAbility();
        if (_pickupItemInput.IsPress)
        {
            isAny = true;
            if (SelectedEntity is IPickupActivatableEntity found && CanPickupActivate(found))
                found.OnPickupActivate();
        }
        if (_reloadInput.IsPress)
        {
            isAny = true;
            Reload(true);
        }
        if (_exitVehicleInput.IsPress)
        {
            isAny = true;
            PlayingCharacterEntity!.CallServerExitVehicle();
        }
        if (_switchEquipWeaponSetInput.IsPress)
        {
            isAny = true;
            TakeNextInHand();
        }
        return isAny;
    }

    private void ReloadEmptyWeapons()
    {
        var weapons = PlayingCharacterEntity!.EquipWeapons;
        if (!weapons.rightHand.IsAmmoEmpty() && !weapons.leftHand.IsAmmoEmpty())
        {
            _isAlreadyReloaded = false;
            return;
        }
        if (emptyAmmoAutoReload == EmptyAmmoAutoReload.ReloadImmediately
            || emptyAmmoAutoReload == EmptyAmmoAutoReload.ReloadOnKeysReleased
                && !GetPrimaryAttackButton() && !GetSecondaryAttackButton() && !_reloadInput.IsPress)
            Reload(false);
    }

    private FireType GetFireType(bool isLeftHand) => (isLeftHand ? _leftHandWeapon : _rightHandWeapon)?.FireType ?? FireType.SingleFire;

    /// <summary>
    /// The held state is tested besides the release event, which lasts one frame and may pass while
    /// Aimming waits.
    /// </summary>
    private bool IsFireReleased(bool isBlocked) =>
        isBlocked || (_isLeftHandAttacking
            ? GetSecondaryAttackButtonUp() || !GetSecondaryAttackButton()
            : GetPrimaryAttackButtonUp() || !GetPrimaryAttackButton());
}
