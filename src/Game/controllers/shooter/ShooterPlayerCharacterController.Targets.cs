/*
 * Follows the ray through the middle of the view to find the selected entity and the aim point.
 * ReadAttack first reads the fire buttons and the range of the attack; FindDamageable then looks
 * for something to hit, and FindActivatable for something to use if the player isn't attacking. In
 * build mode the view ray goes to the build controller instead. Both searches share _raycasts, so
 * its contents last only until the next cast.
 */
using Engine.Space;

namespace Torvane;

/// <summary>What lies under the crosshair.</summary>
public partial class ShooterPlayerCharacterController
{
    private const int MaxHits = 100;
    private const int MaxColliders = 200;

    // Seen past the character's own back.
    private const float MaxAimAngle = 115;

    /// <summary>How far beyond the character something can be used.</summary>
    public float findTargetRaycastDistance = 16;

    public bool enableAimAssist;
    public bool enableAimAssistX;
    public bool enableAimAssistY = true;
    public bool aimAssistOnFireOnly = true;
    public float aimAssistRadius = 0.5f;
    public float aimAssistXSpeed = 20;
    public float aimAssistYSpeed = 20;
    public bool aimAssistCharacter = true;
    public bool aimAssistBuilding;
    public bool aimAssistHarvestable;

    private readonly Hit[] _raycasts = new Hit[MaxHits];
    private readonly Collider[] _overlapColliders = new Collider[MaxColliders];
    private Vector3 _aimTargetPosition;

    public virtual void UpdateTarget_BattleMode(bool isBlockController)
    {
        var character = PlayingCharacterEntity!;
        var reach = ReadAttack(character, isBlockController, out var isAttacking);
        // The default aim lies at full range. With a reach of 30 and the camera 4 from the
        // character, it is 34 along the ray; FindDamageable may move it to the hit.
        _aimTargetPosition = _centerOrigin + _centerDirection * (reach + _centerOriginToCharacterDistance);
        FindDamageable(character, reach, isAttacking);
        // An attacker doesn't select things to use, even with nothing to hit in range.
        if (!isAttacking && SelectedEntity is null)
            FindActivatable(character);
        UISceneGameplay?.SetTargetEntity(SelectedGameEntity);
        character.SetTargetEntity(SelectedGameEntity);
        UpdateAimAssist();
    }

    public virtual void UpdateTarget_BuildMode(bool isBlockController)
    {
        CacheGameplayCameraController.EnableAimAssist = false;
        if (BuildAimController is IShooterBuildAimController building)
            building.UpdateCameraLookData(_centerOrigin, _centerDirection, _centerOriginToCharacterDistance, _cameraForward, _cameraRight);
    }

    /// <summary>
    /// The angle is to either side, so 115 also takes in a strip slightly behind the character, but
    /// not what stands straight between it and the camera.
    /// </summary>
    public virtual bool IsInFront(Vector3 position) =>
        Angles.Between(_cameraForward, position - PlayingCharacterEntity!.EntityTransform.Position) < MaxAimAngle;

    /// <summary>Fills the controller's own buffer.</summary>
    public int OverlapObjects(Vector3 position, float distance, int layerMask) =>
        Physics.OverlapSphere(position, distance, _overlapColliders, layerMask);

    public bool FindTarget(GameObject target, float actDistance, int layerMask)
    {
        var count = OverlapObjects(EntityTransform.Position, actDistance, layerMask);
        for (var i = 0; i < count; i++)
        {
            if (_overlapColliders[i].GameObject == target)
                return true;
        }
        return false;
    }

    // How far the attack would go that the player wants, or is under way.
    private float ReadAttack(BasePlayerCharacterEntity character, bool isBlocked, out bool isAttacking)
    {
        // What was pressed for a weapon doesn't count for the next one.
        isAttacking = _tempPressAttackRight = _tempPressAttackLeft = _tempPressWeaponAbility = false;
        if (IsUsingHotkey())
        {
            _mustReleaseFireKey = true;
            return 0;
        }
        _tempPressAttackRight = !isBlocked && GetPrimaryAttackButton();
        // An ability takes the secondary button from a left-hand weapon. It reacts to the press
        // alone, since a held button would switch it on and off in each frame.
        if (WeaponAbility is not null)
            _tempPressWeaponAbility = !isBlocked && GetSecondaryAttackButtonDown();
        else if (HasLeftHandWeapon)
            _tempPressAttackLeft = !isBlocked && GetSecondaryAttackButton();
        isAttacking = _tempPressAttackRight || _tempPressAttackLeft;
        // The hand stays fixed while an animation plays, so the running attack keeps its range and
        // aim. With both buttons down the right hand wins.
        if (isAttacking && !character.IsPlayingAttackOrUseSkillAnimation())
            _isLeftHandAttacking = !_tempPressAttackRight;
        // A skill under way outranks a queued one, and either outranks the weapon, since the aim
        // must fit the attack's own range.
        if (character is { IsUsingSkill: true, UsingSkill: { IsAttack: true } used })
        {
            isAttacking = true;
            return used.GetCastDistance(character, character.UsingSkillLevel, _isLeftHandAttacking);
        }
        if (_queueUsingSkill.skill is { IsAttack: true } queued)
        {
            isAttacking = true;
            return queued.GetCastDistance(character, _queueUsingSkill.level, _isLeftHandAttacking);
        }
        return character.GetAttackDistance(_isLeftHandAttacking);
    }

    private void FindDamageable(BasePlayerCharacterEntity character, float reach, bool isAttacking)
    {
        // Sorted by distance, so the first hit that passes the tests is the nearest; a failed hit
        // is skipped and the search goes on behind it.
        var count = PhysicUtils.SortedRaycastNonAlloc3D(
            _centerOrigin, _centerDirection, _raycasts, reach + _centerOriginToCharacterDistance, Physics.DefaultLayers);
        for (var i = 0; i < count; i++)
        {
            var found = _raycasts[i].GameObject;
            // A dead target is passed over only during an attack; otherwise it can still be
            // selected.
            if (found.Layer is 1 or 2 or 4
                || found.Get<IUnHittable>() is not null
                || found.Get<DamageableHitBox>() is not { } hitBox
                || hitBox.Entity is not { } entity
                || !entity.Exists()
                || hitBox.IsHide()
                || entity.ObjectId == character.ObjectId
                || turnForwardWhileDoingAction && !IsInFront(_raycasts[i].Point)
                || isAttacking && entity is DamageableEntity damageable && damageable.IsDead())
                continue;
            // Something that can't be hurt is still selected, but the aim stays at full range.
            if (hitBox.CanReceiveDamageFrom(character.GetInfo()))
                _aimTargetPosition = _raycasts[i].Point;
            SelectedEntity = entity;
            return;
        }
    }

    private void FindActivatable(BasePlayerCharacterEntity character)
    {
        var count = PhysicUtils.SortedRaycastNonAlloc3D(
            _centerOrigin,
            _centerDirection,
            _raycasts,
            findTargetRaycastDistance + _centerOriginToCharacterDistance,
            CurrentGameInstance.GetTargetLayerMask());
        for (var i = 0; i < count; i++)
        {
            var found = _raycasts[i].GameObject;
            // The ray may reach 16 beyond the character, but each thing sets its own limit,
            // measured from the character: with a limit of 3, one at 3 passes and one at 3.1
            // doesn't.
            if (found.Get<IUnHittable>() is not null
                || found.Get<IGameEntity>()?.Entity is not { } entity
                || !entity.Exists()
                || entity.IsHide()
                || entity.ObjectId == character.ObjectId
                || entity is not IBaseActivatableEntity activatable
                || Vector3.Distance(character.EntityTransform.Position, entity.EntityTransform.Position) > activatable.GetActivatableDistance())
                continue;
            SelectedEntity = entity;
            return;
        }
    }

    private void UpdateAimAssist()
    {
        var camera = CacheGameplayCameraController;
        // Help is given only until the crosshair rests on a damageable entity; after that it would
        // pull at an aim that has already found its target.
        camera.EnableAimAssist = enableAimAssist
            && (_tempPressAttackRight || _tempPressAttackLeft || !aimAssistOnFireOnly)
            && SelectedGameEntity is not DamageableEntity;
        camera.EnableAimAssistX = enableAimAssistX;
        camera.EnableAimAssistY = enableAimAssistY;
        camera.AimAssistPlayer = aimAssistCharacter;
        camera.AimAssistBuilding = aimAssistBuilding;
        camera.AimAssistHarvestable = aimAssistHarvestable;
        camera.AimAssistRadius = aimAssistRadius;
        camera.AimAssistXSpeed = aimAssistXSpeed;
        camera.AimAssistYSpeed = aimAssistYSpeed;
        camera.AimAssistMaxAngleFromFollowingTarget = MaxAimAngle;
    }
}
