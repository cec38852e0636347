/*
 * Adapts the automatic controller by overriding its frame, input and combat steps. OnFrame settles
 * how the character moves, UpdateInput chooses between the queued skill and the normal input, and
 * OnLateFrame runs the automatic combat, which finds an enemy and then attacks it.
 */
namespace Torvane;

/// <summary>
/// A second way to play the same game: the keys lead step by step like clicks, nobody sprints or jumps, and the automatic
/// combat fights only.
/// </summary>
public partial class VYDCharacterController : AutomaticCharacterController
{
    protected override void OnFrame()
    {
        base.OnFrame();
        // Comes after the base call, so it overrules any movement state chosen there.
        if (PlayingCharacterEntity is { IsOwnerClient: true } character)
            character.SetExtraMovementState(character.CachedData.IsOverweight ? ExtraMovementState.IsWalking : ExtraMovementState.None);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!autoCombat || PlayingCharacterEntity is not { IsOwnerClient: true } character)
            return;
        if (SelectedGameEntity is null)
            ClearTarget(false);
        // A target that is gone has been cleared by now, even where the fight itself must wait.
        if (character.IsInSafeArea || !IsFree(character))
            return;
        UpdateFindEnemy();
        UpdateAttackEnemy();
    }

    public override void UpdateInput()
    {
        if (IsUnattended)
            UpdateQueuedSkill();
        else
            base.UpdateInput();
    }

    /// <summary>
    /// The keys order a walk to a point one direction vector ahead, renewed while they are held.
    /// Older orders are dropped even during an action animation, though the step itself waits for
    /// its end.
    /// </summary>
    public override void UpdateWASDInput()
    {
        if (controllerMode == PlayerCharacterControllerMode.PointClick)
            return;
        var character = PlayingCharacterEntity!;
        var direction = ReadMoveDirection();
        if (direction != Vector3.Zero)
        {
            ForgetOrders(character);
            if (!character.IsPlayingActionAnimation())
            {
                character.SetLookRotation(Angles.LookRotation(direction));
                character.PointClickMovement(character.EntityTransform.Position + direction);
            }
        }
        if (InputManager.GetButton("Attack"))
            UpdateWASDAttack();
    }

    public override void UpdateWASDAttack()
    {
        Stop();
        base.UpdateWASDAttack();
    }

    /// <summary>
    /// Keeps a living monster as the target. A dead or hidden one is dropped and the search time
    /// set to 0, so that the next search needn't wait out its interval.
    /// </summary>
    public void UpdateFindEnemy()
    {
        CountDownToNextTarget();
        if (SelectedGameEntity is BaseMonsterCharacterEntity monster)
        {
            if (!monster.IsHideOrDead())
                return;
            DropTarget();
            _nextSearchTime = 0;
        }
        if (!IsSearchDue())
            return;
        SelectedEntity = FindNearestAliveMonster<BaseCharacterEntity>(SearchDistance, 0);
        TurnCharacterToEntity(SelectedGameEntity);
    }

    /// <summary>
    /// Switches automatic combat off first, together with its toggle if there is one, so that the
    /// fight doesn't start again during the rest.
    /// </summary>
    protected override void Rest()
    {
        SetAutoCombat(false, UIAutoCombatManager.Instance?.ToggleAutoCombat);
        base.Rest();
    }

    protected override void UpdateSprinting() { }
}
