/*
 * Describes a damageable entity that carries others. Passengers are placed, looked up and removed
 * by seat index, while the type, the seats, the driver state and the maximum health can be
 * overridden by derived vehicles.
 */
namespace Torvane;

public partial class VehicleEntity : DamageableEntity, IVehicleEntity
{
    /// <summary>
    /// May be null, so callers must check before reading from it.
    /// </summary>
    public virtual VehicleType? VehicleType => throw new NotImplementedException();

    public virtual List<VehicleSeat> Seats => throw new NotImplementedException();

    public virtual bool HasDriver => throw new NotImplementedException();

    /// <summary>
    /// Seat indexes are bytes throughout, which limits a vehicle to 256 addressable seats.
    /// </summary>
    public bool IsAttackable(byte seatIndex) => throw new NotImplementedException();

    public BaseGameEntity GetPassenger(byte seatIndex) => throw new NotImplementedException();

    public List<BaseGameEntity> GetAllPassengers() => throw new NotImplementedException();

    public void SetPassenger(byte seatIndex, BaseGameEntity gameEntity) => throw new NotImplementedException();

    public bool RemovePassenger(byte seatIndex) => throw new NotImplementedException();

    public void RemoveAllPassengers() => throw new NotImplementedException();

    public bool IsSeatAvailable(byte seatIndex) => throw new NotImplementedException();

    /// <summary>
    /// The out index is assigned on every normal return, so test the result before using it.
    /// </summary>
    public bool GetAvailableSeat(out byte seatIndex) => throw new NotImplementedException();

    public CalculatedBuff GetBuff() => throw new NotImplementedException();

    public override int MaxHp => throw new NotImplementedException();

    /// <summary>
    /// Overrides must assign combatAmountType and totalDamage on every path that returns;
    /// damageAmounts, weapon and skill may be null.
    /// </summary>
    protected override void ApplyReceiveDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out CombatAmountType combatAmountType,
        out int totalDamage
    ) => throw new NotImplementedException();
}
