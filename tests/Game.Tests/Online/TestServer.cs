/*
 * Stands in for a map server or a spawn server towards the central server, using a real
 * ClusterClient. Start fills in what the client reports about its server and connects it, and the
 * central server's reply ends up in Answer. StartMachine adds a handler that starts one more such
 * server for each map requested. The link is served from OnFrame, so nothing arrives unless the
 * test lets frames pass.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

/// <summary>Introduces itself to the central server, and does no more than that.</summary>
public sealed class TestServer : Component, IAppServer
{
    private CentralNetworkManager central = null!;

    public string ClusterServerAddress => "127.0.0.1";

    public int ClusterServerPort => central.ClusterServer.Port;

    public string AppAddress => "127.0.0.1";

    public int AppPort { get; private set; }

    public string ChannelId { get; private set; } = "";

    public string RefId { get; private set; } = "";

    public CentralServerPeerType PeerType { get; private set; }

    public ClusterClient Link { get; private set; } = null!;

    /// <summary>
    /// Null until the central server has replied; NONE then means accepted, and any other key is
    /// the reason for a refusal.
    /// </summary>
    public UITextKeys? Answer { get; private set; }

    public static TestServer Start(CentralNetworkManager central, CentralServerPeerType type, string channel = "", string map = "", int port = 0)
    {
        // The properties are filled before the client gets the server, and Registered is attached
        // before OnAppStart, so that neither the introduction nor its answer comes too early.
        var server = new GameObject($"{type} {map}").Add<TestServer>();
        (server.central, server.PeerType, server.ChannelId, server.RefId, server.AppPort) = (central, type, channel, map, port);
        server.Link = new ClusterClient(server);
        server.Link.Registered += (_, message) => server.Answer = message;
        server.Link.OnAppStart();
        return server;
    }

    /// <summary>Starts such a server for every map that it is asked for.</summary>
    public static TestServer StartMachine(CentralNetworkManager central, List<TestServer> maps)
    {
        var machine = Start(central, CentralServerPeerType.MapSpawnServer);
        machine.Link.RegisterRequest<RequestSpawnMapMessage, ResponseSpawnMapMessage>(MMORequestTypes.RequestSpawnMap, async (_, request, answer) =>
        {
            // The port follows from the length of the list: 8000 for the first map, 8001 for the
            // second. Maps that are gone must stay in the list, or a port would be given out
            // twice.
            var map = Start(central, CentralServerPeerType.MapServer, request.channelId, request.mapName, 8000 + maps.Count);
            maps.Add(map);
            // The request is answered only once the new map has its own reply from the central
            // server, even if that is a refusal.
            await Wait.Until(() => map.Answer is not null);
            answer(ResponseCode.Success,
                new() { peerInfo = new() { networkAddress = map.AppAddress, networkPort = map.AppPort, channelId = map.ChannelId, refId = map.RefId } });
        });
        return machine;
    }

    public void Tell(UpdateUserCharacterMessage.UpdateType type, string userId, string characterId) => Link.Send(
        MMOMessageTypes.UpdateMapUser,
        new UpdateUserCharacterMessage { type = type, character = new SocialCharacterData { id = characterId, userId = userId } });

    protected override void OnFrame()
    {
        Link.Poll();
        Link.Flush();
    }

    /// <summary>
    /// Destroying the object ends the link, which is how a test makes a server disappear.
    /// </summary>
    protected override void OnDestroyed() => Link.OnAppStop();
}
