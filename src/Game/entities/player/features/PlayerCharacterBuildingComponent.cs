namespace Torvane;

/// <summary>What the player builds.</summary>
public partial class PlayerCharacterBuildingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    public bool CallServerConstructBuilding(int itemIndex, Vector3 position, Vector3 rotation, uint parentObjectId) => throw new NotImplementedException();

    public bool CallServerRepairBuilding(uint objectId) => throw new NotImplementedException();

    public bool CallServerDestroyBuilding(uint objectId) => throw new NotImplementedException();

    public bool CallServerLockBuilding(uint objectId) => throw new NotImplementedException();

    public bool CallServerUnlockBuilding(uint objectId) => throw new NotImplementedException();

    public bool CallServerSetBuildingPassword(uint objectId, string password) => throw new NotImplementedException();
}
