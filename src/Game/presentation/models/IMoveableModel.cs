/*
 * Passes a model its movement states, direction and animation speed, and whether to freeze.
 */
namespace Torvane;

public partial interface IMoveableModel
{
    void SetMoveAnimationSpeedMultiplier(float moveAnimationSpeedMultiplier);

    void SetMovementState(MovementState movementState, ExtraMovementState extraMovementState, Vector2 direction2D, bool isFreezeAnimation);
}
