using Engine.Widgets;

namespace Torvane;

/// <summary>Buttons that work however the character is steered.</summary>
public partial class PlayerCharacterController
{
    protected bool _isBlockControllerLastFrame;
    protected bool _isSprinting;
    protected bool _isWalking;

    public bool IsSprinting => _isSprinting;

    public virtual void UpdateInput()
    {
        var character = PlayingCharacterEntity!;
        var isBlocked = !IsUiIgnored() && UISceneGameplay?.IsBlockController() == true;
        var isResting = Focus.IsTyping || isBlocked || _isBlockControllerLastFrame;
        var camera = CacheGameplayCameraController;
        camera.UpdateRotationX = camera.UpdateRotationY = false;
        camera.UpdateZoom = !isResting && UISceneGameplay?.IsPointerOverUIObject() != true;
        camera.UpdateRotation = camera.UpdateZoom && InputManager.GetButton("CameraRotate");
        _isBlockControllerLastFrame = isBlocked;
        if (isResting || character.IsDead())
        {
            character.KeyMovement(Vector3.Zero, MovementState.None);
            return;
        }
        if (!ConstructingBuildingEntity.Exists())
            UpdateButtons();
        EnemyEntityDetector.detectingRadius = MathF.Max(lockAttackTargetDistance, character.GetAttackDistance(false));
        UpdateQueuedSkill();
        UpdatePointClickInput();
        UpdateWASDInput();
        character.SetExtraMovementState(
            _isSprinting ? ExtraMovementState.IsSprinting : _isWalking ? ExtraMovementState.IsWalking : ExtraMovementState.None);
    }

    /// <summary>Loads what is empty: the right hand first.</summary>
    public void ReloadAmmo()
    {
        if (PlayingCharacterEntity is not { } character)
            return;
        if (!character.EquipWeapons.rightHand.IsAmmoFull())
            character.Reload(false);
        else if (!character.EquipWeapons.leftHand.IsAmmoFull())
            character.Reload(true);
    }

    /// <summary>The same button gets on and off.</summary>
    protected void UpdateExitVehicleInput()
    {
        if (!_exitVehicleInput.IsDue(IsFreeToAct, PressTime))
            return;
        if (PlayingCharacterEntity!.PassengingVehicleEntity is null)
            FindNearestVehicle()?.OnActivate();
        else
            PlayingCharacterEntity.CallServerExitVehicle();
    }

    protected void UpdateSwitchEquipWeaponSetInput()
    {
        if (_switchEquipWeaponSetInput.IsPress)
            TakeNextInHand();
    }

    /// <summary>The server refuses what is asked in the middle of a blow.</summary>
    protected bool IsFreeToAct => !PlayingCharacterEntity!.IsBusyFor(null);

    protected void ReloadEmptyWeapons()
    {
        var weapons = PlayingCharacterEntity!.EquipWeapons;
        if (weapons.rightHand.IsAmmoEmpty() || weapons.leftHand.IsAmmoEmpty())
            ReloadAmmo();
    }

    protected virtual void UpdateSprinting()
    {
        if (InputManager.GetButtonDown("Sprint"))
            (_isSprinting, _isWalking) = (!_isSprinting, false);
        else if (InputManager.GetButtonDown("Walk"))
            (_isSprinting, _isWalking) = (false, !_isWalking);
    }

    private void UpdateButtons()
    {
        if (_activateInput.IsHold)
            HoldActivateNearest();
        else if (_activateInput.IsRelease)
            ActivateNearest();
        if (_pickupItemInput.IsDue(IsFreeToAct, PressTime))
            PickUpNearest();
        if (_reloadInput.IsPress)
            ReloadAmmo();
        UpdateFindEnemyInput();
        UpdateExitVehicleInput();
        UpdateSwitchEquipWeaponSetInput();
        UpdateSprinting();
        ReloadEmptyWeapons();
    }

    private bool IsUiIgnored() => InputManager.IsPhone ? uiNotBlockForMobile : uiNotBlockForStandalone;
}
