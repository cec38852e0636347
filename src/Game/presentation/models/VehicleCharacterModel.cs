namespace Torvane;

/// <summary>How a character looks on each seat of a kind of vehicle.</summary>
public partial struct VehicleCharacterModel
{
    public VehicleType? vehicleType;
    public BaseCharacterModel[]? modelsForEachSeats;
}
