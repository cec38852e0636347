namespace Torvane;

/// <summary>Attacks, and skills that wait until the character can use them.</summary>
public partial class PlayerCharacterController
{
    private const float SamePlace = 0.1f;
    private const double LongestFlight = 0.5; // beyond the time that a bow takes to come down

    protected readonly Choice _choice = new();

    // Whom an area skill is to fall on, which may have to wait.
    private (BaseCharacterEntity? Foe, Vector3 Place) _runner;

    protected bool IsLockingTargets => wasdLockAttackTarget || controllerMode == PlayerCharacterControllerMode.PointClick;

    public void RequestAttack()
    {
        if (IsChangingWeapons)
            return;
        var character = PlayingCharacterEntity!;
        if (!GetsOffFirst(character, isForBlow: true) && character.Attack(ref _isLeftHandAttacking))
            _isLeftHandAttacking = !_isLeftHandAttacking;
    }

    /// <summary>Whoever sits where nobody strikes or uses skills gets off before he does.</summary>
    protected static bool GetsOffFirst(BasePlayerCharacterEntity character, bool isForBlow = false)
    {
        if (!character.PassengingVehicleEntity.Exists()
            || character.PassengingVehicleSeat is var seat && (isForBlow ? seat.canAttack : seat.canUseSkill))
            return false;
        if (character.UpdateLastActionTime())
            character.CallServerExitVehicle();
        return true;
    }

    public virtual void UpdateQueuedSkill()
    {
        var character = PlayingCharacterEntity!;
        if (character.IsDead())
        {
            ClearQueueUsingSkill();
            return;
        }
        if (_queueUsingSkill.skill is not { } skill || _queueUsingSkill.level < 1 || IsChangingWeapons || character.IsBusyFor(skill) || GetsOffFirst(character))
            return;
        if (skill.isForOpenings && character.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) >= 0)
        {
            if (!MayBeReadySoon(skill))
                EndWaitingSkill(); // it has hit, if nobody who was open, and its key shows how long it rests
            return;
        }
        _destination = null;
        if (skill is SimpleResurrectionSkill && SelectedGameEntity is not BasePlayerCharacterEntity { CurrentHp: <= 0 })
            SelectedEntity = FindNearestFallen();
        _healed = FindHealed(skill, _queueUsingSkill.level);
        if (_healed is not null && _healed != SelectedGameEntity)
        {
            if (_healed != character)
                TurnCharacterToEntity(_healed);
        }
        else if (IsAimedByPlayer(skill))
        {
            TurnToAim(_queueUsingSkill.aimPosition.position);
        }
        else if (skill.IsForEnemies)
        {
            if (!TryAimAtEnemy(character, skill))
                return;
        }
        else if (skill.RequiredTarget && SelectedGameEntity is { } selected)
        {
            if (selected is not BaseCharacterEntity target)
            {
                EndWaitingSkill();
                ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NO_SKILL_TARGET);
                _isFollowingTarget = false;
                return;
            }
            if (IsLockingTargets)
            {
                FollowToUseSkill(target);
                return;
            }
            if (target != character)
                TurnCharacterToEntity(target);
        }
        if (IsWaitingFor(skill))
            return;
        if (_healed == character && GoesUpToHeal(character))
            return;
        if (_healed == character && IsWastedOnHimself(character))
        {
            EndWaitingSkill();
            return;
        }
        RequestUsePendingSkill();
        _isFollowingTarget = false;
    }

    public override bool MayBeReadySoon(BaseSkill skill) =>
        skill is { isForOpenings: true, NeedsAmmo: true }
        && SelectedGameEntity is BaseCharacterEntity { IsOpen: true }
        && Time.UnscaledNow - PlayingCharacterEntity!.UseSkillComponent.LastUseSkillEndTime < LongestFlight;

    public void RequestUsePendingSkill()
    {
        var character = PlayingCharacterEntity!;
        var healed = _healed;
        _healed = null;
        if (_queueUsingSkill.skill is { } skill
            && !character.IsDead()
            && character.Dealing.DealingState == DealingState.None
            && !character.IsBusyFor(skill))
        {
            // What has its place is for nobody, or it would fail if whom the player has chosen is far away.
            var target = IsAimedByPlayer(skill) ? 0 : healed?.ObjectId ?? SelectedGameEntityObjectId;
            var aim = _queueUsingSkill.aimPosition;
            // He had to go there first, or the foe has run on meanwhile.
            if (skill is BaseAreaSkill { IsForEnemies: true } area
                && (aim.type == AimPositionType.None ? SelectedGameEntity as BaseCharacterEntity : aim.position == _runner.Place ? _runner.Foe : null) is { } foe
                && foe.Exists() && !foe.IsHideOrDead())
                aim = AimPosition.CreatePosition(FindMeetingPlace(area, _queueUsingSkill.level, foe));
            var isUsed = _queueUsingSkill.itemIndex < 0
                ? character.UseSkill(skill.DataId, _isLeftHandAttacking, target, aim)
                : character.UseSkillItem(_queueUsingSkill.itemIndex, _isLeftHandAttacking, target, aim);
            if (isUsed)
            {
                _isLeftHandAttacking = !_isLeftHandAttacking;
                NoteBegin(skill);
            }
            else if (character.IsInSafeArea && !skill.canUseInSafeZone)
                ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA);
            else if (character.CachedData.DisallowUseSkill)
                ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NOT_ALLOWED);
        }
        EndWaitingSkill();
    }

    public override void UseSkill(string id, AimPosition aimPosition)
    {
        base.UseSkill(id, aimPosition);
        var pressed = _nextSkill.skill?.Id == id ? _nextSkill : _queueUsingSkill;
        if (pressed is { skill: BaseAreaSkill { IsForEnemies: true } area, aimPosition.position: var place, level: var level })
            _runner = (EnemyEntityDetector.characters.Find(enemy => enemy.Exists() && Vector3.Distance(FindMeetingPlace(area, level, enemy), place) < SamePlace), place);
    }

    /// <summary>Where it reaches whoever runs on while it is cast, or as near to that as it can fall.</summary>
    protected Vector3 FindMeetingPlace(BaseAreaSkill skill, int level, BaseCharacterEntity foe) =>
        GameplayUtils.ClampPosition(EntityTransform.Position, skill.FindMeetingPlace(foe, level, EntityTransform.Position), skill.castDistance.GetAmount(level));

    /// <summary>Reaches are shortened by the distance at which walking ends, so that the character ends up inside.</summary>
    public void GetAttackDistanceAndFov(bool isLeftHand, out float attackDistance, out float attackFov)
    {
        var character = PlayingCharacterEntity!;
        attackDistance = character.GetAttackDistance(isLeftHand) - character.StoppingDistance;
        attackFov = character.GetAttackFov(isLeftHand);
    }

    public void GetUseSkillDistanceAndFov(bool isLeftHand, out float castDistance, out float castFov)
    {
        var character = PlayingCharacterEntity!;
        (castDistance, castFov) = (CurrentGameInstance.conversationDistance, 360);
        if (_queueUsingSkill.skill is { } skill)
        {
            castDistance = skill.GetCastDistance(character, _queueUsingSkill.level, isLeftHand);
            castFov = skill.GetCastFov(character, _queueUsingSkill.level, isLeftHand);
        }
        castDistance -= character.StoppingDistance;
    }

    /// <summary>A press that comes too early isn't lost.</summary>
    protected bool IsWaitingFor(BaseSkill skill) =>
        PlayingCharacterEntity!.IsBusyFor(skill) || PlayingCharacterEntity.IsStunned || !PlayingCharacterEntity.CanDoNextAction();

    /// <summary>Whether a skill that was pressed for an enemy who is dead by now still has somebody to hit.</summary>
    protected virtual bool IsStillOfUse(BaseSkill skill, int level) =>
        !skill.IsForEnemies || IsAimedByPlayer(skill) || FindOpponent(skill, level) is not null;

    /// <summary>Whether who it was for can't be hurt now.</summary>
    protected virtual bool IsForNobodyElse() => false;

    /// <summary>The player has shown where it shall go.</summary>
    protected virtual bool IsAimedByPlayer(BaseSkill skill) =>
        skill.HasCustomAimControls() && _queueUsingSkill.aimPosition.type == AimPositionType.Position;

    /// <summary>Whom a skill is meant for when the player has chosen nobody.</summary>
    protected virtual BaseCharacterEntity? FindOpponent(float distance) => FindNearestEnemy(distance);

    protected virtual BaseCharacterEntity? FindOpponent(BaseSkill skill, int level) => FindOpponent(GetSearchDistance(skill, level));

    /// <summary>Whom the skill is for instead if its target is too far away to go there; nobody if it waits or isn't used.</summary>
    protected virtual BaseCharacterEntity? FindWithinReach(BaseCharacterEntity target, BaseSkill skill) => target;

    protected virtual void TurnToAim(Vector3 position) => TurnCharacterToPosition(position);

    /// <summary>Within which a skill finds whom it is for.</summary>
    protected float GetSearchDistance(BaseSkill skill, int level) =>
        MathF.Max(skill.GetCastDistance(PlayingCharacterEntity!, level, _isLeftHandAttacking), lockAttackTargetDistance);

    // False if the character goes to a target first.
    private bool TryAimAtEnemy(BasePlayerCharacterEntity character, BaseSkill skill)
    {
        if (!IsLockingTargets)
        {
            SelectedEntity = FindNearestEnemy(skill.GetCastDistance(character, _queueUsingSkill.level, _isLeftHandAttacking));
            TurnCharacterToEntity(SelectedGameEntity);
            return true;
        }
        var hasFallen = TryGetSelectedTargetAsAttackingEntity(out var last) && last.IsDead();
        var target = FindFoe(skill, _queueUsingSkill.level);
        if (target is null && (hasFallen || IsForNobodyElse())) // the one needs no word, and the other has its own
        {
            EndWaitingSkill();
            return false;
        }
        if (target is null || target.IsHideOrDead())
            return true;
        if (FindWithinReach(target, skill) is not { } reachable)
            return false;
        if (target == _choice.Foe)
            _choice.LetStandIn(reachable);
        FollowToUseSkill(reachable);
        return false;
    }

    /// <summary>Whom it is for: whom the player has chosen, or else whoever is found.</summary>
    protected virtual BaseCharacterEntity? FindFoe(BaseSkill skill, int level) =>
        TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead() && chosen == _choice.Foe && !IsOutOfMind(chosen)
            ? chosen
            : FindOpponent(skill, level);

    private void FollowToUseSkill(BaseCharacterEntity target)
    {
        SelectedEntity = target;
        SetTarget(target, TargetActionType.UseSkill, false);
        _isFollowingTarget = true;
    }
}
