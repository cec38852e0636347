/*
 * Sends a player's building requests from his client to the server methods of the same component.
 * The CallServer methods let BasePlayerCharacterController.Postpones hold a request back, then
 * check locally whether it makes sense, then send it through a static RemoteCall. Each RemoteCall
 * joins a condition on the sender, the server method to run and the answer to a refusal. The local
 * checks merely save useless requests, as the server judges reach and ownership itself.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// What the player asks of buildings. Each call tells whether the request was sent. The answer is how the building, the
/// player's things or a message on the screen change.
/// </summary>
public partial class PlayerCharacterBuildingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    /// <summary>
    /// The calls are static and shared by all players' components, so the one concerned is given to
    /// Send and comes back as the first argument. This call asks for CanMoveItem and answers a
    /// refusal with "not allowed"; those below ask for CanDoActions and answer with "too far".
    /// </summary>
    private static readonly RemoteCall<PlayerCharacterBuildingComponent, int, Vector3, Vector3, uint> serverConstructBuilding = new(
        Sender.CanMoveItem,
        (asked, itemIndex, position, rotation, parentObjectId) => asked.ServerConstructBuilding(itemIndex, position, rotation, parentObjectId))
    {
        Refused = asked => ((PlayerCharacterBuildingComponent)asked).Tell(UITextKeys.UI_ERROR_NOT_ALLOWED),
    };

    /// <summary>
    /// The type arguments, the lambda's parameters and the arguments of Send must agree in number
    /// and order; a new parameter has to be added to each of them and to the server method.
    /// </summary>
    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverRepairBuilding =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerRepairBuilding(objectId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverDestroyBuilding =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerDestroyBuilding(objectId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, string> serverOpenStorage =
        new(Sender.CanDoActions, (asked, objectId, password) => asked.ServerOpenStorage(objectId, password)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, string> serverOpenDoor =
        new(Sender.CanDoActions, (asked, objectId, password) => asked.ServerOpenDoor(objectId, password)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverCloseDoor =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerCloseDoor(objectId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverTurnOnCampFire =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerTurnOnCampFire(objectId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverTurnOffCampFire =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerTurnOffCampFire(objectId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, string> serverSetBuildingPassword =
        new(Sender.CanDoActions, (asked, objectId, password) => asked.ServerSetBuildingPassword(objectId, password)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverLockBuilding =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerLockBuilding(objectId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint> serverUnlockBuilding =
        new(Sender.CanDoActions, (asked, objectId) => asked.ServerUnlockBuilding(objectId)) { Refused = TellTooFar };

    // Each request is over at once.
    public override void EntityOnDeath() { }

    /// <summary>
    /// True means sent or postponed; what becomes of a postponed request isn't reported back. The
    /// item's id is taken now and its index looked up again later: an item at index 3 that has
    /// moved to 2 by then is sent as 2. An index outside the bag isn't postponed but goes on to the
    /// checks below, and Construct refuses it on the server.
    /// </summary>
    public bool CallServerConstructBuilding(int itemIndex, Vector3 position, Vector3 rotation, uint parentObjectId)
    {
        // After the blow it may lie elsewhere in the bag.
        if ((uint)itemIndex < (uint)Entity.NonEquipItems.Count && Entity.NonEquipItems[itemIndex].id is var id
            && BasePlayerCharacterController.Postpones(
                Entity, () => CallServerConstructBuilding(Entity.IndexOfNonEquipItem(id), position, rotation, parentObjectId)))
            return true;
        // Unlike CanInteract, this refuses without a message on the screen.
        if (!Entity.CanDoActions())
            return false;
        serverConstructBuilding.Send(this, itemIndex, position, rotation, parentObjectId);
        return true;
    }

    public bool CallServerRepairBuilding(uint objectId) => Ask(serverRepairBuilding, objectId);

    public bool CallServerDestroyBuilding(uint objectId) => Ask(serverDestroyBuilding, objectId);

    /// <summary>
    /// The password isn't judged here. It travels with the request, and IsOpenFor decides on the
    /// server, where a refusal's message also comes from.
    /// </summary>
    public bool CallServerOpenStorage(uint objectId, string password) => Ask(serverOpenStorage, objectId, password);

    public bool CallServerOpenDoor(uint objectId, string password) => Ask(serverOpenDoor, objectId, password);

    public bool CallServerCloseDoor(uint objectId) => Ask(serverCloseDoor, objectId);

    public bool CallServerTurnOnCampFire(uint objectId) => Ask(serverTurnOnCampFire, objectId);

    public bool CallServerTurnOffCampFire(uint objectId) => Ask(serverTurnOffCampFire, objectId);

    /// <summary>
    /// Whether the player created the building and whether it has a lock is found out on the
    /// server, so true here doesn't mean that the password was changed.
    /// </summary>
    public bool CallServerSetBuildingPassword(uint objectId, string password) => Ask(serverSetBuildingPassword, objectId, password);

    public bool CallServerLockBuilding(uint objectId) => Ask(serverLockBuilding, objectId);

    public bool CallServerUnlockBuilding(uint objectId) => Ask(serverUnlockBuilding, objectId);

    /// <summary>
    /// For requests that need nothing but the building. The overload below does the same with a
    /// password, so a change to the order of steps belongs in both.
    /// </summary>
    private bool Ask(RemoteCall<PlayerCharacterBuildingComponent, uint> request, uint objectId)
    {
        // Comes before the reach check, and the postponed action runs Ask from the start. Reach is
        // thus measured from where the player stands when the request really goes out, not from
        // where he stood when he clicked.
        if (BasePlayerCharacterController.Postpones(Entity, () => Ask(request, objectId)))
            return true;
        if (!CanInteract(objectId))
            return false;
        request.Send(this, objectId);
        return true;
    }

    private bool Ask(RemoteCall<PlayerCharacterBuildingComponent, uint, string> request, uint objectId, string password)
    {
        if (BasePlayerCharacterController.Postpones(Entity, () => Ask(request, objectId, password)))
            return true;
        if (!CanInteract(objectId))
            return false;
        request.Send(this, objectId, password);
        return true;
    }

    /// <summary>
    /// Uses the same CanInteractEntity rule as TryUse on the server, so the player gets the same
    /// message at once, without waiting for an answer. It must not be stricter than the server's,
    /// or requests that would be granted are never sent.
    /// </summary>
    private bool CanInteract(uint objectId)
    {
        if (CurrentGameplayRule.CanInteractEntity(Entity, objectId))
            return true;
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
        return false;
    }
}
