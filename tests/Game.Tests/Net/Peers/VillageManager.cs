/*
 * Supplies a network manager whose database and message handlers can be plugged in from outside,
 * and whose warps do nothing. Make builds the surroundings it needs and returns it without
 * starting it, so the caller chooses between server, client and host.
 */
namespace Net;

/// <summary>The smallest network manager: one village, no players' characters.</summary>
public sealed class VillageManager : BaseGameNetworkManager
{
    public IDatabaseClient? Bank { get; set; }

    public override IDatabaseClient? DatabaseClient => Bank;

    /// <summary>
    /// Loads the Lantern and Keeper prefabs, so an asset folder that holds both must be open before
    /// this is called.
    /// </summary>
    public static VillageManager Make()
    {
        new GameObject("Main").Add<MainController>();
        GameInstance.AddMapInfos([new MapInfo { Name = "Village", sceneName = "Village" }]);
        // The lantern gets a network identity if it has none, while the keeper below must already
        // carry its NpcEntity.
        GameInstance.AddOtherNetworkObjects([Engine.Assets.Load<GameObject>("Lantern")!.GetOrAdd<Engine.Net.NetworkIdentity>()]);
        GameInstance.AddNpcEntities([Engine.Assets.Load<GameObject>("Keeper")!.Get<NpcEntity>()]);
        var network = new GameObject("Network");
        // The gate goes on the object first, so it is already there when the manager is added.
        network.Add<Gate>();
        return network.Add<VillageManager>();
    }

    public override void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    { }

    public override void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    { }

    public override bool IsInstanceMap() => false;

    public int OnlinePasses { get; private set; }

    public void Use(IServerChatHandlers chat, IServerUserHandlers users) =>
        (ServerChatHandlers, ServerUserHandlers) = (chat, users);

    public void Use(IClientGameMessageHandlers messages) => ClientGameMessageHandlers = messages;

    protected override void UpdateOnlineCharacters()
    {
        // Counted before the base call, so a pass is counted even if the base throws.
        OnlinePasses++;
        base.UpdateOnlineCharacters();
    }
}
