/*
 * Keeps the vehicle and seat of the entity and carries its way in and out. CallServerEnterVehicle
 * leads by ServerEnterVehicle and CanEnterVehicle to EnterVehicle, which has the vehicle take the
 * passenger; SetPassengingVehicle records the seat. ExitVehicle asks the vehicle to free it, and
 * ExitedVehicle, called by the vehicle, clears it through AllOnExitVehicle and teleports the
 * entity to the exit.
 */
using Engine.Net;
using Engine.Space;

namespace Torvane;

// The seat in which it sits.
public abstract partial class BaseGameEntity
{
    private static readonly RemoteCall<BaseGameEntity, uint, byte> serverEnterVehicle =
        new(Sender.IsAlive, (entity, objectId, seatIndex) => entity.ServerEnterVehicle(objectId, seatIndex));

    private static readonly RemoteCall<BaseGameEntity> serverExitVehicle = new(Sender.IsPlayer, entity => entity.ServerExitVehicle());

    private static readonly RemoteCall<BaseGameEntity> allOnExitVehicle = new(CallTarget.All, entity => entity.AllOnExitVehicle());

    private IVehicleEntity? passengingVehicleEntity;

    /// <summary>0 is the driver's.</summary>
    public byte PassengingVehicleSeatIndex { get; set; }

    /// <summary>None again once the vehicle is gone.</summary>
    public virtual IVehicleEntity? PassengingVehicleEntity
    {
        get
        {
            // A destroyed vehicle needn't be null, so Exists is asked as well, and the stale
            // reference is dropped at the next read.
            if (passengingVehicleEntity is not null && !passengingVehicleEntity.Exists())
                passengingVehicleEntity = null;
            return passengingVehicleEntity;
        }
        set => passengingVehicleEntity = value;
    }

    public VehicleSeat PassengingVehicleSeat
    {
        get
        {
            var seats = PassengingVehicleEntity?.Seats;
            // A null count makes the comparison false, so no vehicle gives Empty, as does index 4
            // with 4 seats.
            return PassengingVehicleSeatIndex < seats?.Count ? seats[PassengingVehicleSeatIndex] : VehicleSeat.Empty;
        }
    }

    public VehicleType? PassengingVehicleType => PassengingVehicleEntity?.VehicleType;

    public GameEntityModel? PassengingVehicleModel => PassengingVehicleEntity?.Entity.Model;

    /// <summary>On every peer, when the vehicle's list of passengers names this entity.</summary>
    public virtual void SetPassengingVehicle(byte seatIndex, IVehicleEntity? vehicleEntity)
    {
        // Comes before the vehicle is replaced, so that the pair ignored until now is the one that
        // collides again.
        BumpInto(PassengingVehicleEntity, true);
        PassengingVehicleSeatIndex = seatIndex;
        PassengingVehicleEntity = vehicleEntity;
        BumpInto(vehicleEntity, false);
    }

    public virtual void ClearPassengingVehicle() => SetPassengingVehicle(0, null);

    public virtual bool CanEnterVehicle(IVehicleEntity? vehicleEntity, byte seatIndex, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // The vehicle is checked first, since a missing one can't be asked for its seats.
        if (!vehicleEntity.Exists())
            gameMessage = UITextKeys.UI_ERROR_INVALID_VEHICLE_ENTITY;
        else if (!vehicleEntity.IsSeatAvailable(seatIndex))
            gameMessage = UITextKeys.UI_ERROR_SEAT_NOT_AVAILABLE;
        return gameMessage == UITextKeys.NONE;
    }

    /// <summary>On the server. Whoever drives owns the vehicle, so that its client can steer.</summary>
    public virtual bool EnterVehicle(IVehicleEntity? vehicleEntity, byte seatIndex)
    {
        // Checked here too, because it can be called without CanEnterVehicle.
        if (!IsServer || !vehicleEntity.Exists() || !vehicleEntity.IsSeatAvailable(seatIndex))
            return false;
        if (vehicleEntity.IsDriver(seatIndex))
            vehicleEntity.Entity.Identity.SetOwnerClient(ConnectionId);
        vehicleEntity.SetPassenger(seatIndex, this);
        return true;
    }

    /// <summary>On the server. A vehicle that was called for its driver goes with him.</summary>
    public virtual void ExitVehicle()
    {
        if (!IsServer || PassengingVehicleEntity is not { } vehicle)
            return;
        // Read before the vehicle frees the seat, for ClearPassengingVehicle sets the index to 0,
        // which is the driver's.
        var seatIndex = PassengingVehicleSeatIndex;
        var isDriver = vehicle.IsDriver(seatIndex);
        var isDestroying = vehicle.IsDestroyWhenExit(seatIndex);
        if (isDriver)
            vehicle.Entity.Identity.SetOwnerClient(-1);
        if (isDestroying)
        {
            // Everybody gets off while the vehicle still exists, this entity included, so
            // RemovePassenger isn't called for it.
            vehicle.RemoveAllPassengers();
            vehicle.Entity.NetworkDestroy();
            return;
        }
        vehicle.RemovePassenger(seatIndex);
        // Only the driver's leaving stops the vehicle; when another passenger gets off, its
        // movement is left alone.
        if (isDriver)
            vehicle.Entity.StopMove();
    }

    /// <summary>From the vehicle, when it has freed the seat.</summary>
    public void ExitedVehicle(Vector3 exitPosition, Quaternion exitRotation)
    {
        // The seat is given up before the teleport. While it still counted, Teleport would move
        // the vehicle for seat 0 and call ExitVehicle again for a later seat.
        CallAllOnExitVehicle();
        Teleport(exitPosition, exitRotation, true);
    }

    public void CallServerEnterVehicle(uint objectId, byte seatIndex) => serverEnterVehicle.Send(this, objectId, seatIndex);

    public void CallServerExitVehicle() => serverExitVehicle.Send(this);

    public void CallAllOnExitVehicle() => allOnExitVehicle.Send(this);

    protected virtual void ServerEnterVehicle(uint objectId, byte seatIndex)
    {
        // Whoever sits already or names an unknown vehicle gets no answer; one refused by
        // CanEnterVehicle is sent the reason.
        if (PassengingVehicleEntity is not null || !CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out IVehicleEntity? vehicle))
            return;
        if (CanEnterVehicle(vehicle, seatIndex, out var gameMessage))
            EnterVehicle(vehicle, seatIndex);
        else
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, gameMessage);
    }

    protected virtual void ServerExitVehicle() => ExitVehicle();

    protected virtual void AllOnExitVehicle() => ClearPassengingVehicle();

    // Whoever sits within its bounds would push it along.
    private void BumpInto(IVehicleEntity? vehicle, bool bumps)
    {
        // Unless both have a Mover, nothing changes.
        if (vehicle.Exists() && Get<Mover>() is { } body && vehicle.Entity.Get<Mover>() is { } vehicleBody)
            Physics.IgnorePair(body, vehicleBody, !bumps);
    }
}
