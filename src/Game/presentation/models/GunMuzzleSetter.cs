namespace Torvane;

/// <summary>For tools that put a flash at the muzzles of several weapons.</summary>
public partial class GunMuzzleSetter : Component
{
    public GameEffect? effect;
    public Vector3 effectAngles;
    public BaseEquipmentEntity[] equipmentEntities = [];
}
