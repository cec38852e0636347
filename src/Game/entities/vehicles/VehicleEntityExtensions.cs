namespace Torvane;

public static partial class VehicleEntityExtensions
{
    public static bool IsDriver(this IVehicleEntity? vehicle, byte seatIndex) => vehicle.Exists() && seatIndex == 0;

    /// <summary>A vehicle that no scene has placed is there for its driver alone.</summary>
    public static bool IsDestroyWhenExit(this IVehicleEntity? vehicle, byte seatIndex) =>
        vehicle.IsDriver(seatIndex) && !vehicle!.Entity.IsSceneObject;
}
