namespace Torvane;

public partial class PlayerCharacterController
{
    protected Vector3? _destination;

    protected override void OnFrame()
    {
        if (PlayingCharacterEntity is not { IsOwnerClient: true } character)
            return;
        UpdateCameras(character);
        if (character.IsDead())
            Rest();
        UISceneGameplay?.SetTargetEntity(character.IsDead() ? null : FindShownTarget());
        UpdateDestination(character);
        KeepPresses(character);
        UpdateInputStates(Time.Delta);
        UpdateInput();
        UpdateFollowTarget();
        EndVainWay(character);
        ArriveApart();
        StandApart(character);
        MakeRoomToFight(character);
        UpdateAim(character);
        PlayersFight.Place = IsFighting || Rival is not null ? EntityTransform.Position : null;
        character.SetSmoothTurnSpeed(turnSmoothSpeed);
    }

    // Neither the dead nor what runs home, as nothing can hurt it.
    private bool IsShownAsTarget(BaseGameEntity selected) =>
        selected is not BaseCharacterEntity { CurrentHp: <= 0 } and not BaseMonsterCharacterEntity { IsImmune: true }
        && (selected is not BaseMonsterCharacterEntity beast || IsAround(beast, FarthestShown) && !IsFightOver(beast))
        && (selected is BaseCharacterEntity || IsStillMeant(selected));

    protected override void OnLateFrame()
    {
        _activateInput.OnLateUpdate();
        _pickupItemInput.OnLateUpdate();
        _reloadInput.OnLateUpdate();
        _findEnemyInput.OnLateUpdate();
        _exitVehicleInput.OnLateUpdate();
        _switchEquipWeaponSetInput.OnLateUpdate();
    }

    protected void UpdateInputStates(float deltaTime)
    {
        NotePanelPress();
        _activateInput.OnUpdate(deltaTime);
        _pickupItemInput.OnUpdate(deltaTime);
        _reloadInput.OnUpdate(deltaTime);
        _findEnemyInput.OnUpdate(deltaTime);
        _exitVehicleInput.OnUpdate(deltaTime);
        _switchEquipWeaponSetInput.OnUpdate(deltaTime);
    }

    protected virtual void UpdateCameras(BasePlayerCharacterEntity character)
    {
        CacheGameplayCameraController.FollowingEntityTransform = character.CameraTargetTransform;
        CacheMinimapCameraController.FollowingEntityTransform = character.CameraTargetTransform;
        CacheMinimapCameraController.FollowingGameplayCameraTransform = CacheGameplayCameraController.CameraTransform;
    }

    protected virtual void UpdateAim(BasePlayerCharacterEntity character) =>
        character.AimPosition = character.GetAttackAimPosition(ref _isLeftHandAttacking);

    protected override void Rest()
    {
        base.Rest();
        _isFollowingTarget = false;
        _destination = _placeAfterBlow = _ledTo = null;
    }

    protected void UpdateDestination(BasePlayerCharacterEntity character)
    {
        SetOutAfterBlow(character);
        // No way may lead there: then it ends where the character does.
        var isStanding = (character.MovementState & MovementState.Forward) == 0 && Time.UnscaledNow - _lastHeldOrderTime > SetOutDelay;
        if (_destination is { } destination
            && (isStanding || Vector3.Distance(character.MovementTransform.Position, destination) < character.StoppingDistance + 0.5f))
            _destination = null;
        if (!CacheTargetObject.Exists())
            return;
        if (_destination is { } place)
            CacheTargetObject.Transform.Position = place;
        if (CacheTargetObject.ActiveSelf != _destination.HasValue)
            CacheTargetObject.SetActive(_destination.HasValue);
    }
}
