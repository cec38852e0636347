namespace Torvane;

/// <summary>An entity in which others sit. Only the server seats and unseats them.</summary>
public partial interface IVehicleEntity : IGameEntity
{
    VehicleType? VehicleType { get; }

    List<VehicleSeat> Seats { get; }

    bool HasDriver { get; }

    bool IsAttackable(byte seatIndex);

    BaseGameEntity GetPassenger(byte seatIndex);

    List<BaseGameEntity> GetAllPassengers();

    void SetPassenger(byte seatIndex, BaseGameEntity gameEntity);

    bool RemovePassenger(byte seatIndex);

    void RemoveAllPassengers();

    bool IsSeatAvailable(byte seatIndex);

    bool GetAvailableSeat(out byte seatIndex);

    CalculatedBuff GetBuff();
}
