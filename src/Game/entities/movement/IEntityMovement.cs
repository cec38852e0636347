/*
 * Lets other code steer an entity and ask how it moves without knowing what moves it. The network
 * writers take the states, the flat direction and the entity's transform from here, and the gait
 * check asks the entity what it can do.
 */
namespace Torvane;

/// <summary>How an entity is moved, whatever moves it.</summary>
public partial interface IEntityMovement
{
    BaseGameEntity Entity { get; }

    /// <summary>So near a point counts as reached.</summary>
    float StoppingDistance { get; }

    MovementState MovementState { get; }

    ExtraMovementState ExtraMovementState { get; }

    /// <summary>
    /// The flat sync message carries this in two signed bytes, so other peers read it in
    /// hundredths.
    /// </summary>
    Vector2 Direction2D { get; set; }

    float CurrentMoveSpeed { get; }

    void StopMove();

    void KeyMovement(Vector3 moveDirection, MovementState movementState);

    void PointClickMovement(Vector3 position);

    void SetExtraMovementState(ExtraMovementState extraMovementState);

    void SetLookRotation(Quaternion rotation);

    Quaternion GetLookRotation();

    void SetSmoothTurnSpeed(float speed);

    float GetSmoothTurnSpeed();

    void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport);

    bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result);
}
