namespace Torvane;

/// <summary>Steering by keys or a stick.</summary>
public partial class PlayerCharacterController
{
    public virtual void UpdateWASDInput()
    {
        if (controllerMode == PlayerCharacterControllerMode.PointClick)
            return;
        var character = PlayingCharacterEntity!;
        var direction = ReadMoveDirection();
        if (direction != Vector3.Zero)
        {
            ForgetOrders(character);
            if (!character.IsPlayingActionAnimation())
                character.SetLookRotation(Angles.LookRotation(direction));
        }
        if (InputManager.GetButton("Attack"))
            UpdateWASDAttack();
        character.KeyMovement(
            direction, InputManager.GetButtonDown("Jump") ? MovementState.Forward | MovementState.IsJump : MovementState.Forward);
    }

    public virtual void UpdateWASDAttack()
    {
        _destination = null;
        var character = PlayingCharacterEntity!;
        if (TryGetSelectedTargetAsAttackingEntity(out var selected))
            SetTarget(selected, TargetActionType.Attack, false);
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var attackDistance, out _);
        if (wasdLockAttackTarget)
        {
            if (!TryGetAttackingEntity<BaseCharacterEntity>(out var target) || target.IsHideOrDead())
                target = FindNearestEnemy(MathF.Max(attackDistance, lockAttackTargetDistance));
            if (target is not null)
            {
                SelectedEntity = target;
                SetTarget(target, TargetActionType.Attack, false);
                _isFollowingTarget = true;
                return;
            }
        }
        else
        {
            SelectedEntity = FindNearestEnemy(attackDistance);
            TurnCharacterToEntity(SelectedGameEntity);
        }
        RequestAttack();
        _isFollowingTarget = false;
    }

    /// <summary>Whoever steers does nothing else by itself.</summary>
    protected void ForgetOrders(BasePlayerCharacterEntity character)
    {
        HideNpcDialog();
        ClearQueueUsingSkill();
        _destination = null;
        _isFollowingTarget = false;
        if (TargetGameEntity is { } target
            && Vector3.Distance(character.EntityTransform.Position, target.EntityTransform.Position) >= wasdClearTargetDistance)
            ClearTarget(false);
    }

    /// <summary>Any tilt goes at full speed.</summary>
    protected Vector3 ReadMoveDirection()
    {
        var isRaw = !InputManager.AimsByStick();
        return GetMoveDirection(InputManager.GetAxis("Horizontal", isRaw), InputManager.GetAxis("Vertical", isRaw)).Normalized();
    }

    /// <summary>As the player sees it: up is away from the camera.</summary>
    protected Vector3 GetMoveDirection(float horizontalInput, float verticalInput) =>
        CacheGameplayCameraController.CameraTransform is { } camera
            ? GameplayUtils.GetDirectionByAxes(camera, horizontalInput, verticalInput)
            : MapPlane.Across(horizontalInput, verticalInput);

    protected BaseCharacterEntity? FindNearestEnemy(float distance) =>
        PlayingCharacterEntity!.FindNearestAliveEntity<BaseCharacterEntity>(distance, false, true, false, CharacterLayers);

    protected int CharacterLayers => 1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.monsterLayer;
}
