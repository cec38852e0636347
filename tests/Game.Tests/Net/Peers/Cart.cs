/*
 * Keeps two passengers in a fixed array indexed by seat number, with seat 0 as the driver's.
 * Seating fills the slot and then tells the entity its vehicle and seat; leaving tells the entity
 * first and empties the slot after.
 */
namespace Net;

/// <summary>The smallest vehicle: two seats.</summary>
public sealed class Cart : BaseGameEntity, IVehicleEntity
{
    private readonly BaseGameEntity?[] passengers = new BaseGameEntity?[2];

    public VehicleType? VehicleType => null;

    public List<VehicleSeat> Seats { get; } = [new() { cameraTarget = VehicleSeatCameraTarget.Vehicle },
        new() { cameraTarget = VehicleSeatCameraTarget.Passenger }];

    public bool HasDriver => passengers[0] is not null;

    public override void InitialRequiredComponents()
    {
        GameObject.GetOrAdd<Gliding>();
        base.InitialRequiredComponents();
    }

    public bool IsAttackable(byte seatIndex) => false;

    public BaseGameEntity GetPassenger(byte seatIndex) => passengers[seatIndex]!;

    public List<BaseGameEntity> GetAllPassengers() => [.. passengers.OfType<BaseGameEntity>()];

    public void SetPassenger(byte seatIndex, BaseGameEntity gameEntity)
    {
        passengers[seatIndex] = gameEntity;
        gameEntity.SetPassengingVehicle(seatIndex, this);
    }

    public bool RemovePassenger(byte seatIndex)
    {
        passengers[seatIndex]?.ExitedVehicle(new Vector3(9, 0, 0), Quaternion.Identity);
        passengers[seatIndex] = null;
        return true;
    }

    public void RemoveAllPassengers()
    {
        for (byte i = 0; i < passengers.Length; i++)
            RemovePassenger(i);
    }

    /// <summary>
    /// The length check runs first, so seat 2 or above answers false instead of throwing;
    /// SetPassenger and GetPassenger have no such check and need 0 or 1.
    /// </summary>
    public bool IsSeatAvailable(byte seatIndex) => seatIndex < passengers.Length && passengers[seatIndex] is null;

    public bool GetAvailableSeat(out byte seatIndex)
    {
        // With both seats taken this still yields 1 but returns false, so the seat counts only
        // when the result is true.
        seatIndex = HasDriver ? (byte)1 : (byte)0;
        return IsSeatAvailable(seatIndex);
    }

    public CalculatedBuff GetBuff() => new();
}
