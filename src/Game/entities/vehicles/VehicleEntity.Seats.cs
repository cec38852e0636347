/*
 * Seats passengers by a synced list of object ids, which only the server changes. SetPassenger and
 * RemovePassenger write an id or 0; OnPassengerChange follows the list and keeps _passengers, the
 * entities that this peer has found for those ids. An id whose entity isn't spawned here yet is
 * left until SeatLateComer sees it appear. SetupSeats attaches both handlers and makes the list as
 * long as the seats, and DesetupSeats detaches them.
 */
using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>Who sits where. The server's list names them; every peer seats those whom it knows.</summary>
public partial class VehicleEntity
{
    /// <summary>An object id for each seat; 0 is a free one.</summary>
    protected readonly SyncList<uint> syncPassengerIds = new();

    private readonly Dictionary<byte, BaseGameEntity> _passengers = [];

    public virtual bool HasDriver => _passengers.ContainsKey(0);

    /// <summary>
    /// Null too when the entity noted for the first seat is gone, so speed and movement never ask a
    /// destroyed driver.
    /// </summary>
    private BaseGameEntity? Driver => _passengers.TryGetValue(0, out var driver) && driver.Exists() ? driver : null;

    /// <summary>Metres from its middle within which all sit.</summary>
    public float FindReachOfSeats()
    {
        var reach = 0f;
        // The farthest seat decides: seats at 1 and 2.5 metres give 2.5. One without a place of
        // its own counts as 0.
        foreach (var seat in seats)
            reach = MathF.Max(reach, seat.passengingTransform is { } place ? MapPlane.Along(place.Position - EntityTransform.Position).Length() : 0);
        return reach;
    }

    public bool IsAttackable(byte seatIndex) => Seats[seatIndex].canAttack;

    /// <summary>
    /// Ask only for a seat whose passenger is known here; any other index throws.
    /// </summary>
    public BaseGameEntity GetPassenger(byte seatIndex) => _passengers[seatIndex];

    public List<BaseGameEntity> GetAllPassengers() => [.. _passengers.Values.Where(passenger => passenger.Exists())];

    public bool IsSeatAvailable(byte seatIndex) =>
        !_isDestroyed && seatIndex < syncPassengerIds.Count && syncPassengerIds[seatIndex] == 0;

    public bool GetAvailableSeat(out byte seatIndex)
    {
        for (seatIndex = 0; seatIndex < Seats.Count; seatIndex++)
        {
            if (IsSeatAvailable(seatIndex))
                return true;
        }
        // 0 is also the driver's seat, so callers must go by the result and not by the index.
        seatIndex = 0;
        return false;
    }

    public void SetPassenger(byte seatIndex, BaseGameEntity gameEntity)
    {
        if (IsServer)
            syncPassengerIds[seatIndex] = gameEntity.ObjectId;
    }

    public bool RemovePassenger(byte seatIndex)
    {
        if (!IsServer || seatIndex >= syncPassengerIds.Count)
            return false;
        var passengerId = syncPassengerIds[seatIndex];
        // Freed before the passenger is looked up, so a seat doesn't stay taken by somebody who is
        // no longer spawned. Such a seat still returns true.
        syncPassengerIds[seatIndex] = 0;
        if (!CurrentGameManager.Assets.TryGetSpawnedObject(passengerId, out BaseGameEntity? passenger))
            return true;
        var exit = seatIndex < Seats.Count && Seats[seatIndex].exitTransform is { } place && place.GameObject.Exists() ? place : MovementTransform;
        var side = exit.Position;
        // A blocked exit is mirrored through the vehicle's position: from 10, an exit at 12
        // becomes 8.
        if (IsWalledOff(side))
            side = MovementTransform.Position * 2 - side;
        passenger.ExitedVehicle(side, exit.Rotation);
        return true;
    }

    public void RemoveAllPassengers()
    {
        // Seats are set to 0 and not taken out of the list, so the count holds during the loop.
        for (byte i = 0; i < syncPassengerIds.Count; i++)
            RemovePassenger(i);
    }

    // Nobody gets off into the house beside which the horse stands.
    private bool IsWalledOff(Vector3 place)
    {
        const float Body = 0.4f;
        var way = (place - MovementTransform.Position) with { Y = 0 };
        // The ray starts a metre up and goes a body's width beyond the exit: 2.4 metres for one 2
        // metres away. An exit at the vehicle's own position has no direction to test and counts
        // as open.
        return way != Vector3.Zero && Physics.Raycast(
            MovementTransform.Position + Vector3.UnitY, way.Normalized(), way.Length() + Body, out _,
            CurrentGameInstance.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore);
    }

    private void SetupSeats()
    {
        // Detaching first keeps a repeated setup from seating everyone twice.
        DesetupSeats();
        syncPassengerIds.Changed += OnPassengerChange;
        CurrentGameManager.Assets.ObjectSpawned += SeatLateComer;
        while (IsServer && syncPassengerIds.Count < Seats.Count)
            syncPassengerIds.Add(0);
    }

    private void DesetupSeats()
    {
        syncPassengerIds.Changed -= OnPassengerChange;
        // The manager may be gone before the vehicle is.
        if (BaseGameNetworkManager.Singleton is { } manager && manager.Exists())
            manager.Assets.ObjectSpawned -= SeatLateComer;
    }

    private void OnPassengerChange(SyncListOperation operation, int index)
    {
        // An operation can name an index that isn't in the list, and a negative one becomes a huge
        // uint. Past this check the list has an entry, so StandInTheWay can read the first.
        if ((uint)index >= (uint)syncPassengerIds.Count)
            return;
        if (syncPassengerIds[index] is var passengerId and not 0)
            Seat((byte)index, passengerId);
        else
            _passengers.Remove((byte)index);
        StandInTheWay();
    }

    /// <summary>People walk around it as long as nobody drives it. One that was called for a driver never stands alone.</summary>
    private void StandInTheWay()
    {
        if (IsSceneObject)
            GetOrAdd<RouteObstacle>().IsEnabled = syncPassengerIds[0] == 0;
    }

    // A client can hear of a passenger before it sees him, and see him again after he was out of sight.
    private void SeatLateComer(NetworkIdentity identity)
    {
        var index = syncPassengerIds.IndexOf(identity.ObjectId);
        if (index >= 0)
            Seat((byte)index, identity.ObjectId);
    }

    private void Seat(byte index, uint passengerId)
    {
        if (!CurrentGameManager.Assets.TryGetSpawnedObject(passengerId, out BaseGameEntity? passenger))
            return;
        // Both sides are told: the passenger knows its vehicle and seat, and _passengers answers
        // for the driver and the others.
        passenger.SetPassengingVehicle(index, this);
        _passengers[index] = passenger;
    }
}
