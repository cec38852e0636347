/*
 * Names what a seat's camera looks at; VehicleSeat.Empty, being all defaults, has Vehicle.
 */
namespace Torvane;

public enum VehicleSeatCameraTarget
{
    Vehicle = 0,
    Passenger = 1,
}
