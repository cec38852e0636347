namespace Torvane;

public partial struct VehicleSeat
{
    public static readonly VehicleSeat Empty = default;

    /// <summary>Where the passenger is held.</summary>
    public Transform? passengingTransform;

    /// <summary>Where it gets off; beside the vehicle's own place if there is none.</summary>
    public Transform? exitTransform;

    public bool canAttack;
    public bool canUseSkill;
    public VehicleSeatCameraTarget cameraTarget;
}
