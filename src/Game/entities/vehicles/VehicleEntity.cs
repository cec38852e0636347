using Engine.Net;

namespace Torvane;

/// <summary>
/// Something to sit in or on. Whoever has the first seat drives. One that a map has placed stays where it is left and
/// comes back after it was destroyed; one that was called for a driver goes with him.
/// </summary>
public partial class VehicleEntity : DamageableEntity, IVehicleEntity, IActivatableEntity
{
    private static readonly RemoteCall<VehicleEntity> allOnVehicleDestroy = new(CallTarget.All, vehicle => vehicle.AllOnVehicleDestroy());

    /// <summary>By this, skills know their vehicles and riders how to sit.</summary>
    [Authored] protected VehicleType? vehicleType;

    [Authored] protected VehicleMoveSpeedType moveSpeedType;
    [Authored] protected float moveSpeed = 5;

    /// <summary>Times the driver's own speed.</summary>
    [Authored] protected float driverMoveSpeedRate = 1.5f;

    /// <summary>Metres. Where it is led there is room for all of that; 0 for what stands wherever its rider could.</summary>
    [Authored] protected float length;

    /// <summary>The first one is the driver's.</summary>
    [Authored] protected List<VehicleSeat> seats = [];

    [Authored] protected bool canBeAttacked;
    [Authored] protected int level;
    [Authored] protected IncrementalInt hp;
    [Authored] protected ResistanceIncremental[] resistances = [];
    [Authored] protected ArmorIncremental[] armors = [];

    /// <summary>For everybody who sits in it.</summary>
    [Authored] protected Buff buff;

    /// <summary>Seconds that its wreck lies there.</summary>
    [Authored] protected float destroyDelay = 2;

    /// <summary>Further seconds until it stands where the map has placed it.</summary>
    [Authored] protected float destroyRespawnDelay = 5;

    public AuthoredEvent onVehicleDestroy = new();

    private readonly CalculatedBuff _cacheBuff = new();
    private int _dirtyLevel = int.MinValue;
    private bool _isDestroyed;

    public virtual VehicleType? VehicleType => vehicleType;

    public virtual List<VehicleSeat> Seats => seats;

    public float DestroyDelay => destroyDelay;

    public float DestroyRespawnDelay => destroyRespawnDelay;

    public float Length => length;

    public Vector3 SpawnPosition { get; set; }

    public virtual bool IsDestroyWhenDriverExit => false;

    public CalculatedBuff GetBuff()
    {
        if (_dirtyLevel != level)
        {
            _dirtyLevel = level;
            _cacheBuff.Build(buff, level);
        }
        return _cacheBuff;
    }

    public override float GetMoveSpeed(MovementState movementState, ExtraMovementState extraMovementState)
    {
        if (moveSpeedType == VehicleMoveSpeedType.FixedMovedSpeed)
            return moveSpeed;
        return Driver is { } driver ? driver.GetMoveSpeed(movementState, extraMovementState) * driverMoveSpeedRate : 0;
    }

    protected override bool CanMove_Implementation() => Driver is { } driver && driver.CanMove();

    protected override bool CanJump_Implementation() => true;

    protected override bool CanTurn_Implementation() => true;

    protected override void EntityAwake()
    {
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.vehicleTag;
        GameObject.Layer = CurrentGameInstance.vehicleLayer;
        _isDestroyed = false;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        InitStats();
        SpawnPosition = EntityTransform.Position;
        SetupSeats();
        Identity.doNotDestroyWhenDisconnect = true;
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        DesetupSeats();
    }
}
