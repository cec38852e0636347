/*
 * Shapes for callbacks about entities: some hand over a value, the Can ones pass an answer by ref
 * for handlers to change.
 */
namespace Torvane;

public delegate void IsUpdateEntityComponentsDelegate(bool isUpdate);

public delegate void NetworkDestroyDelegate(byte reasons);

public delegate void JumpForceAppliedDelegate(float verticalVelocity);

/// <summary>
/// Handlers of one delegate share the variable in turn, so the last write stands; one that only
/// forbids must never write true.
/// </summary>
public delegate void CanMoveDelegate(ref bool canMove);

public delegate void CanSprintDelegate(ref bool canSprint);

public delegate void CanWalkDelegate(ref bool canWalk);

public delegate void CanCrouchDelegate(ref bool canCrouch);

public delegate void CanCrawlDelegate(ref bool canCrawl);

public delegate void CanJumpDelegate(ref bool canJump);

public delegate void CanTurnDelegate(ref bool canTurn);
