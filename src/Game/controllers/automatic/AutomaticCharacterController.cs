using Engine.Devices;

namespace Torvane;

/// <summary>What the controllers have in common that go on playing when the player lets go.</summary>
public abstract partial class AutomaticCharacterController : PlayerCharacterController
{
    private const float ActionDelay = 0.1f;
    private const double SearchDelay = 0.25;
    private const float OrderAgainDistance = 0.1f;
    private const double OrderAgainDelay = 0.25;
    private const float LongestMeleeCast = 2;

    // Seconds until it looks for a better target.
    public float findEnemyDelayMin = 3;
    public float findEnemyDelayMax = 5;

    protected double _nextSearchTime;
    protected float timer;
    protected float _findEnemyCountDown;
    private double _lastApproachTime;
    private bool _isGoingRound;

    /// <summary>For tools that watch the automatic combat.</summary>
    public NearbyEntityDetector? BotEnemyEntityDetector { get; set; }

    // Without anybody at it the process plays by itself: a test, or a character left on a host.
    protected static bool IsUnattended => !MainLoop.HasWindow && !Keyboard.IsPresent && !Mouse.IsPresent && !InputManager.IsPhone;

    public virtual void CloseNpcDialog() => HideNpcDialog();

    /// <summary>
    /// While the character follows, its orders are repeated, in case something has stopped it; but not each frame, because
    /// each looks for a way.
    /// </summary>
    public override void UpdateTargetEntityPosition(Vector3 sourcePosition, Vector3 targetPosition, float distance)
    {
        var character = PlayingCharacterEntity!;
        if (character.IsPlayingActionAnimation())
            return;
        var destination = FindApproach(sourcePosition, targetPosition, distance);
        if (Vector3.Distance(destination, character.MovementTransform.Position) <= MIN_START_MOVE_DISTANCE)
            return;
        var elapsed = Time.UnscaledNow - _lastApproachTime;
        var isNew = _previousPointClickPosition.X == float.PositiveInfinity;
        var isMoved = Vector3.Distance(destination, _previousPointClickPosition) > OrderAgainDistance;
        if (!isNew && elapsed < (isMoved ? OrderAgainDelay / 2 : OrderAgainDelay))
            return;
        _lastApproachTime = Time.UnscaledNow;
        _previousPointClickPosition = destination;
        // Where something stands between them he gets no nearer by the straight way. The one round it leads up to the target.
        _isGoingRound = !isNew && (_isGoingRound || (character.MovementState & MovementState.Forward) == 0);
        character.PointClickMovement(_isGoingRound ? FindApproach(sourcePosition, targetPosition, StoppingDistance) : destination);
    }

    // It chooses anew.
    protected override bool IsStillOfUse(BaseSkill skill, int level) => !autoCombat && !autoHarvest && base.IsStillOfUse(skill, level);

    protected override bool IsAimedByPlayer(BaseSkill skill) => skill is not TargetAreaAttackSkill && base.IsAimedByPlayer(skill);

    protected override void FollowToCast(IDamageableEntity target, float castDistance)
    {
        if (_queueUsingSkill.skill is TargetAreaAttackSkill)
            _queueUsingSkill.aimPosition = AimPosition.CreatePosition(target.Entity.EntityTransform.Position);
        UseSkillOrMoveToEntity(target, castDistance);
        // Whoever casts from afar doesn't run up afterwards to go on by hand. A skill that still waits is followed up anew.
        if (castDistance > LongestMeleeCast)
            _isFollowingTarget = false;
    }

    protected bool IsFree(BasePlayerCharacterEntity character)
    {
        if (character.CanUseSkill() && character.CanUseItem() && !character.IsWeaponsSheathed)
            return true;
        // Blows follow each other so closely that else it would stay with one target for minutes.
        _findEnemyCountDown -= Time.UnscaledDelta;
        return false;
    }

    protected void CountDownToNextTarget()
    {
        _findEnemyCountDown -= Time.UnscaledDelta;
        if (_findEnemyCountDown > 0 || PlayingCharacterEntity!.IsPlayingActionAnimation())
            return;
        DropTarget();
        _nextSearchTime = 0;
        _findEnemyCountDown = SharedRandom.Range(findEnemyDelayMin, findEnemyDelayMax);
    }

    protected void DropTarget()
    {
        ClearTarget(false);
        _isFollowingTarget = false;
    }

    // Each search looks for ways to everything near.
    protected bool IsSearchDue()
    {
        if (Time.UnscaledNow < _nextSearchTime)
            return false;
        _nextSearchTime = Time.UnscaledNow + SearchDelay;
        return true;
    }

    protected bool IsActionDue()
    {
        if (timer >= ActionDelay)
            return true;
        timer += Time.Delta;
        return false;
    }
}
