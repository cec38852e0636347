namespace Torvane;

/// <summary>Goes up to the target and acts on it once it is in reach.</summary>
public partial class PlayerCharacterController
{
    protected static readonly Vector3 Nowhere = new(float.PositiveInfinity);

    private readonly Action _activateTarget;
    private readonly Action _holdActivateTarget;
    private readonly Action _pickupTarget;
    protected bool _isFollowingTarget;
    protected Vector3 _previousPointClickPosition = Nowhere;

    // Made once, because following goes on frame by frame.
    public PlayerCharacterController()
    {
        _activateTarget = ActivateTarget;
        _holdActivateTarget = HoldActivateTarget;
        _pickupTarget = PickupTarget;
    }

    /// <summary>To a place, up to something that is yet to be done, or with another player whom one has turned to.</summary>
    public bool IsOnTheWay => _destination is not null || _isFollowingTarget && !_didActionOnTarget && TargetEntity.Exists();

    public virtual void UpdateFollowTarget()
    {
        _isFollowingTarget &= TargetEntity.Exists(); // it may have vanished
        if (!_isFollowingTarget)
        {
            isCatchingUp = false;
            _approached = null;
            return;
        }
        KeepTarget(PlayingCharacterEntity!);
        if (_targetActionType == TargetActionType.UseSkill && _queueUsingSkill.skill is null)
            _targetActionType = TargetActionType.Attack; // the skill is forgotten, the enemy isn't
        if (TryGetDoActionEntity<IDamageableEntity>(out var gone, TargetActionType.Attack) && (gone.IsHideOrDead() || IsRunningHome(gone)))
        {
            GiveUp();
            OnEnemyGone(gone);
            return;
        }
        if (TryGetAttackingEntity<IDamageableEntity>(out var enemy))
        {
            GetAttackDistanceAndFov(_isLeftHandAttacking, out var attackDistance, out _);
            AttackOrMoveToEntity(enemy, attackDistance, CharacterLayers);
        }
        else if (TryGetUsingSkillEntity<IDamageableEntity>(out var target))
        {
            if (_queueUsingSkill.skill!.IsForEnemies && (target.IsHideOrDead() || IsRunningHome(target)))
            {
                GiveUp();
                OnSkillTargetGone(target);
                return;
            }
            GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var castDistance, out _);
            FollowToCast(target, castDistance);
        }
        else if (TryGetDoActionEntity<IActivatableEntity>(out var activatable))
        {
            if (activatable is BasePlayerCharacterEntity friend)
                GoWith(friend);
            else
                DoActionOrMoveToEntity(activatable, activatable.GetActivatableDistance(), _activateTarget);
        }
        else if (TryGetDoActionEntity<IHoldActivatableEntity>(out var holdActivatable, TargetActionType.HoldClickActivate))
        {
            DoActionOrMoveToEntity(holdActivatable, holdActivatable.GetActivatableDistance(), _holdActivateTarget);
        }
        else if (TryGetDoActionEntity<IPickupActivatableEntity>(out var pickup))
        {
            DoActionOrMoveToEntity(pickup, pickup.GetActivatableDistance(), _pickupTarget);
        }
    }

    // Whoever is put somewhere else loses it, also beside his horse, and would shoot straight ahead.
    private void KeepTarget(BasePlayerCharacterEntity character)
    {
        if (TargetGameEntity is { } target && character.GetTargetEntity() != target)
            character.SetTargetEntity(target);
    }

    public virtual bool OverlappedEntity(ITargetableEntity? entity, Vector3 sourcePosition, Vector3 targetPosition, float distance) =>
        Vector3.Distance(sourcePosition, targetPosition) <= distance
        || entity.Exists() && _physicFunctions.IsGameEntityInDistance(entity, sourcePosition, distance, false);

    public virtual bool OverlappedEntityHitBox<T>(T? entity, Vector3 sourcePosition, Vector3 targetPosition, float distance)
        where T : class, IGameEntity =>
        Vector3.Distance(sourcePosition, targetPosition) <= distance
        || entity.Exists() && _physicFunctions.IsGameEntityHitBoxInDistance(entity, sourcePosition, distance, false);

    public virtual void DoActionOrMoveToEntity(ITargetableEntity? entity, float distance, Action action)
    {
        if (!entity.Exists())
            return;
        var (source, target) = (EntityTransform.Position, entity.EntityTransform.Position);
        if (!OverlappedEntity(entity, source, target, distance) && !IsReachingOver(entity, source, target, distance))
        {
            GoUpTo(entity, distance, LongArm);
            return;
        }
        if (action == _activateTarget && _didActionOnTarget)
            return; // whoever talks may step aside meanwhile
        // Nobody waits for others before he picks something up.
        if (action == _activateTarget && !_didActionOnTarget && StepAside(source, target))
            return;
        Stop();
        action();
        OnDoActionOnEntity();
    }

    public virtual void AttackOrMoveToEntity(IDamageableEntity entity, float distance, int layerMask)
    {
        var character = PlayingCharacterEntity!;
        var isLeftHand = _isLeftHandAttacking;
        var damageInfo = character.GetWeaponDamageInfo(ref isLeftHand);
        var source = (damageInfo.GetDamageTransform(character, isLeftHand) ?? character.EntityTransform).Position;
        var target = entity.OpponentAimTransform.Position;
        distance = FindSureReach(entity, damageInfo, distance);
        if (!OverlappedEntityHitBox(entity, source, target, distance + FindLastBit(character)))
        {
            if (entity.Entity is HarvestableEntity plant)
                GoUpTo(plant, distance, 0);
            else
                GoUpToFoe(entity, source, target, distance);
            return;
        }
        if (entity.Entity is BaseCharacterEntity foe && MakesRoomBeside(foe))
            return;
        Stop();
        TurnCharacterToEntity(entity.Entity);
        RequestAttack();
        OnAttackOnEntity();
    }

    public virtual void UseSkillOrMoveToEntity(IDamageableEntity entity, float distance)
    {
        if (_queueUsingSkill.skill is not { } skill)
        {
            _targetActionType = TargetActionType.ClickActivate;
            ClearQueueUsingSkill();
            return;
        }
        var character = PlayingCharacterEntity!;
        var source = (skill.GetApplyTransform(character, _isLeftHandAttacking) ?? character.EntityTransform).Position;
        var target = entity.OpponentAimTransform.Position;
        if (skill.IsAttack && skill.TryGetDamageInfo(character, _isLeftHandAttacking, out var damageInfo))
            distance = FindSureReach(entity, damageInfo, distance);
        if (entity.GetObjectId() != character.ObjectId && !OverlappedEntityHitBox(entity, source, target, distance + FindLastBit(character)))
        {
            UpdateTargetEntityPosition(source, target, distance);
            return;
        }
        if (IsWaitingFor(skill))
            return;
        // Then the character goes on attacking.
        _targetActionType = skill.IsForEnemies ? TargetActionType.Attack : TargetActionType.ClickActivate;
        Stop();
        TurnCharacterToEntity(entity.Entity);
        RequestUsePendingSkill();
        OnUseSkillOnEntity();
    }

    // Up to the whole reach, if something keeps the character from coming any nearer.
    private float FindLastBit(BasePlayerCharacterEntity character) => character.MovementState.HasFlag(MovementState.Forward) ? 0 : StoppingDistance;

    public virtual void UpdateTargetEntityPosition(Vector3 sourcePosition, Vector3 targetPosition, float distance)
    {
        var character = PlayingCharacterEntity!;
        // An order that can't be followed yet would be taken for one that was given.
        if (character.IsPlayingActionAnimation() || !character.CanMove())
            return;
        var destination = FindApproach(sourcePosition, targetPosition, distance);
        if (Vector3.Distance(destination, character.MovementTransform.Position) <= MIN_START_MOVE_DISTANCE
            || Vector3.Distance(destination, _previousPointClickPosition) <= MIN_START_MOVE_DISTANCE)
            return;
        _previousPointClickPosition = destination;
        character.PointClickMovement(destination);
    }

    public virtual void OnDoActionOnEntity() { }

    public virtual void OnAttackOnEntity() { }

    public virtual void OnUseSkillOnEntity() { }

    // Friends who have just arrived can't be hurt either, but one goes up to them.
    private static bool IsRunningHome(IDamageableEntity enemy) => enemy.Entity is BaseMonsterCharacterEntity { IsImmune: true };

    /// <summary>Whom the character fought is dead, or can't be seen or hurt any more.</summary>
    protected virtual void OnEnemyGone(IDamageableEntity enemy) { }

    /// <summary>The same with whom a skill was for.</summary>
    protected virtual void OnSkillTargetGone(IDamageableEntity enemy) { }

    /// <summary>From how near it hits, if that is nearer than it reaches.</summary>
    protected virtual float FindSureReach(IDamageableEntity target, DamageInfo damageInfo, float reach) => reach;

    protected virtual void FollowToCast(IDamageableEntity target, float castDistance) => UseSkillOrMoveToEntity(target, castDistance);

    protected override void PlaceBuilding()
    {
        _destination = null;
        Stop();
        base.PlaceBuilding();
    }

    /// <summary>On the ground: on a slope the walkable place nearest to a point in the air lies uphill.</summary>
    protected Vector3 FindApproach(Vector3 sourcePosition, Vector3 targetPosition, float distance)
    {
        var height = MapPlane.IsFlat ? 0 : sourcePosition.Y - PlayingCharacterEntity!.MovementTransform.Position.Y;
        return targetPosition - (targetPosition - sourcePosition).Normalized() * (distance - StoppingDistance) - new Vector3(0, height, 0);
    }

    protected void Stop()
    {
        PlayingCharacterEntity?.StopMove();
        // The next way there may be the same one.
        _previousPointClickPosition = Nowhere;
    }

    private void GiveUp()
    {
        if (_queueUsingSkill.skill is { } skill && !IsStillOfUse(skill, _queueUsingSkill.level))
            EndWaitingSkill(); // nobody needs to read that he has won, and who runs home has a word of its own
        Stop();
        ClearTarget(false);
    }

    // In the middle of a blow nothing can be used yet.
    private void ActivateTarget()
    {
        if (_didActionOnTarget || !IsFreeToAct || !TryGetDoActionEntity<IActivatableEntity>(out var entity) || entity.ShouldNotActivateAfterFollowed())
            return;
        _didActionOnTarget = true;
        if (entity.CanActivate())
            entity.OnActivate();
        ClearIfDone(entity);
    }

    private void HoldActivateTarget()
    {
        if (_didActionOnTarget || !TryGetDoActionEntity<IHoldActivatableEntity>(out var entity, TargetActionType.HoldClickActivate))
            return;
        _didActionOnTarget = true;
        if (entity.CanHoldActivate())
            entity.OnHoldActivate();
        ClearIfDone(entity);
    }

    private void PickupTarget()
    {
        if (_didActionOnTarget || !TryGetDoActionEntity<IPickupActivatableEntity>(out var entity))
            return;
        _didActionOnTarget = true;
        if (entity.CanPickupActivate())
            PickUp(entity);
        ClearIfDone(entity);
    }

    protected virtual void PickUp(IPickupActivatableEntity entity) => PickUpHeap(entity);

    private void ClearIfDone(IBaseActivatableEntity entity)
    {
        if (entity.ShouldClearTargetAfterActivated())
            ClearTarget(false);
    }
}
