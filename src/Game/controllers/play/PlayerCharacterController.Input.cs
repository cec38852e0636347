using Engine.Widgets;

namespace Torvane;

/// <summary>Buttons that work however the character is steered.</summary>
public partial class PlayerCharacterController
{
    protected bool _isBlockControllerLastFrame;
    protected bool _isSprinting;
    protected bool _isWalking;
    protected int _findingEnemyIndex = -1;
    private BaseCharacterEntity? _foundEnemy;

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

    protected void UpdateFindEnemyInput()
    {
        if (!_findEnemyInput.IsPress)
            return;
        // The search begins with the nearest again when the player has turned away from the last one.
        if (_foundEnemy is not null && _foundEnemy != SelectedGameEntity)
            _findingEnemyIndex = -1;
        _foundEnemy = null;
        var enemies = EnemyEntityDetector.characters;
        if (++_findingEnemyIndex >= enemies.Count)
            _findingEnemyIndex = 0;
        if (enemies.Count == 0)
            return;
        SetTarget(null, TargetActionType.Attack, true);
        if (enemies[_findingEnemyIndex] is not { } enemy || enemy.IsHideOrDead() || !IsAttackable(enemy))
            return;
        _foundEnemy = enemy;
        SetTarget(enemy, TargetActionType.Attack, true);
        TurnCharacterToEntity(SelectedGameEntity);
    }

    /// <summary>The same button gets on and off.</summary>
    protected void UpdateExitVehicleInput()
    {
        if (!_exitVehicleInput.IsPress)
            return;
        if (PlayingCharacterEntity!.PassengingVehicleEntity is null)
            FindNearestVehicle()?.OnActivate();
        else
            PlayingCharacterEntity.CallServerExitVehicle();
    }

    protected void UpdateSwitchEquipWeaponSetInput()
    {
        if (_switchEquipWeaponSetInput.IsPress)
            SwitchEquipWeaponSet();
    }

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
        if (_pickupItemInput.IsPress)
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
