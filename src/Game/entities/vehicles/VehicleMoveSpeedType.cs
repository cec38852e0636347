/*
 * Names two sources for a vehicle's move speed; a default value is the fixed one.
 */
namespace Torvane;

public enum VehicleMoveSpeedType
{
    FixedMovedSpeed = 0,
    BasedOnDriverMoveSpeed = 1,
}
