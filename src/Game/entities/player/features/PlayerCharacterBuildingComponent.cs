using Engine.Net;

namespace Torvane;

/// <summary>
/// What the player asks of buildings. Each call tells whether the request was sent. The answer is how the building, the
/// player's things or a message on the screen change.
/// </summary>
public partial class PlayerCharacterBuildingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    private static readonly RemoteCall<PlayerCharacterBuildingComponent, int, Vector3, Vector3, uint> serverConstructBuilding = new(
        CallTarget.Server,
        (asked, itemIndex, position, rotation, parentObjectId) => asked.ServerConstructBuilding(itemIndex, position, rotation, parentObjectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverRepairBuilding =
        new(CallTarget.Server, (asked, objectId) => asked.ServerRepairBuilding(objectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverDestroyBuilding =
        new(CallTarget.Server, (asked, objectId) => asked.ServerDestroyBuilding(objectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, string> serverOpenStorage =
        new(CallTarget.Server, (asked, objectId, password) => asked.ServerOpenStorage(objectId, password));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, string> serverOpenDoor =
        new(CallTarget.Server, (asked, objectId, password) => asked.ServerOpenDoor(objectId, password));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverCloseDoor =
        new(CallTarget.Server, (asked, objectId) => asked.ServerCloseDoor(objectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverTurnOnCampFire =
        new(CallTarget.Server, (asked, objectId) => asked.ServerTurnOnCampFire(objectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverTurnOffCampFire =
        new(CallTarget.Server, (asked, objectId) => asked.ServerTurnOffCampFire(objectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, string> serverSetBuildingPassword =
        new(CallTarget.Server, (asked, objectId, password) => asked.ServerSetBuildingPassword(objectId, password));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverLockBuilding =
        new(CallTarget.Server, (asked, objectId) => asked.ServerLockBuilding(objectId));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverUnlockBuilding =
        new(CallTarget.Server, (asked, objectId) => asked.ServerUnlockBuilding(objectId));

    // Each request is over at once.
    public override void EntityOnDeath() { }

    public bool CallServerConstructBuilding(int itemIndex, Vector3 position, Vector3 rotation, uint parentObjectId)
    {
        if (!Entity.CanDoActions())
            return false;
        serverConstructBuilding.Send(this, itemIndex, position, rotation, parentObjectId);
        return true;
    }

    public bool CallServerRepairBuilding(uint objectId) => Ask(serverRepairBuilding, objectId);

    public bool CallServerDestroyBuilding(uint objectId) => Ask(serverDestroyBuilding, objectId);

    public bool CallServerOpenStorage(uint objectId, string password) => Ask(serverOpenStorage, objectId, password);

    public bool CallServerOpenDoor(uint objectId, string password) => Ask(serverOpenDoor, objectId, password);

    public bool CallServerCloseDoor(uint objectId) => Ask(serverCloseDoor, objectId);

    public bool CallServerTurnOnCampFire(uint objectId) => Ask(serverTurnOnCampFire, objectId);

    public bool CallServerTurnOffCampFire(uint objectId) => Ask(serverTurnOffCampFire, objectId);

    public bool CallServerSetBuildingPassword(uint objectId, string password) => Ask(serverSetBuildingPassword, objectId, password);

    public bool CallServerLockBuilding(uint objectId) => Ask(serverLockBuilding, objectId);

    public bool CallServerUnlockBuilding(uint objectId) => Ask(serverUnlockBuilding, objectId);

    private bool Ask(RemoteCall<PlayerCharacterBuildingComponent, uint> request, uint objectId)
    {
        if (!CanInteract(objectId))
            return false;
        request.Send(this, objectId);
        return true;
    }

    private bool Ask(RemoteCall<PlayerCharacterBuildingComponent, uint, string> request, uint objectId, string password)
    {
        if (!CanInteract(objectId))
            return false;
        request.Send(this, objectId, password);
        return true;
    }

    private bool CanInteract(uint objectId)
    {
        if (CurrentGameplayRule.CanInteractEntity(Entity, objectId))
            return true;
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
        return false;
    }
}
