/*
 * Keeps the registered servers by connection, and finds or starts the one that serves a map.
 * FindMapServer looks among the known servers first, then joins or begins a start for the key, in
 * which StartMapServer tries waiting servers and after them the machines one by one. Registration
 * adds entries, Forget takes them out, and a waiting server that accepts a map has its entry
 * replaced. Entries can change during each await, so what was found before one has to be checked
 * again after it.
 */
using Engine.Net;

namespace Torvane.MMO;

// Which servers there are, and how one comes to be.
public partial class ClusterServer
{
    // In seconds. Servers that ran on without the central one are back by then.
    private const double ReturnTime = 3;

    // In milliseconds. It has everything but its inhabitants.
    private const int RunMapTimeout = 4000;

    private readonly Dictionary<long, CentralServerPeerInfo> appServers = [];
    /// <summary>
    /// Connections with a RequestRunMap under way, so that one waiting server isn't given two maps
    /// at once.
    /// </summary>
    private readonly HashSet<long> asked = [];
    private readonly double startedAt = Time.RealNow;

    // By key. Players who want to go to the same map wait for the same server.
    private readonly Dictionary<string, Task<ResponseSpawnMapMessage>> starting = [];

    public bool TryGetMapServer(string channelId, string refId, out CentralServerPeerInfo server)
    {
        var key = PeerInfoExtensions.GetPeerInfoKey(channelId, refId);
        foreach (var known in appServers.Values)
        {
            // A waiting server also has a map's name as its refId, but it serves nobody yet and
            // must not be found here.
            if (IsMap(known) && known.GetPeerInfoKey() == key)
            {
                server = known;
                return true;
            }
        }
        server = default;
        return false;
    }

    /// <summary>Who serves the map. If nobody does, somebody is started.</summary>
    public async Task<ResponseSpawnMapMessage> FindMapServer(RequestSpawnMapMessage request)
    {
        // An instance goes by its id, any other map by its name: Town without an instance id gives
        // Town, Cave with the id i7 gives i7.
        var refId = string.IsNullOrEmpty(request.instanceId) ? request.mapName : request.instanceId;
        CentralServerPeerInfo server = default;
        // Only a young central server really waits here. Once it has run for more than 3 seconds,
        // the second condition holds from the start and a missing map is started without delay.
        await Wait.Until(() => TryGetMapServer(request.channelId, refId, out server) || Time.RealNow - startedAt > ReturnTime);
        // The lookup leaves a default struct when it finds nothing, and that has no refId.
        if (server.refId is not null)
            return new() { peerInfo = server };
        var key = PeerInfoExtensions.GetPeerInfoKey(request.channelId, refId);
        // The task itself is kept, so whoever asks for the same key before it ends awaits the same
        // start and no second server comes up.
        if (!starting.TryGetValue(key, out var start))
            starting[key] = start = StartMapServer(request, key);
        try
        {
            var answer = await start;
            // The one that was there before may have come back meanwhile.
            return answer.message != UITextKeys.NONE && TryGetMapServer(request.channelId, refId, out server) ? new() { peerInfo = server } : answer;
        }
        finally
        {
            // Done after a failure too, otherwise later requests would get the old refusal instead
            // of a new try.
            starting.Remove(key);
        }
    }

    /// <summary>Has a server started by the machine at that connection.</summary>
    public async Task RequestSpawnMap(
        long mapSpawnConnectionId, RequestSpawnMapMessage request, string key, RequestAnswer<ResponseSpawnMapMessage> resultForMapServer)
    {
        // StartMapServer judges by the message alone, so a timeout is given one here; that sends
        // it on to the next machine.
        Log.Info($"{LogTag}: {key} is started by {GetAddress(mapSpawnConnectionId)}");
        var result = await Ask<RequestSpawnMapMessage, ResponseSpawnMapMessage>(
            mapSpawnConnectionId, MMORequestTypes.RequestSpawnMap, request, _centralNetworkManager.MapSpawnTimeout);
        if (result.Code == ResponseCode.Timeout)
            result.Response.message = UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY;
        resultForMapServer(result.Code, result.Response);
    }

    protected async Task HandleRequestSpawnMap(RequestContext requestHandler, RequestSpawnMapMessage request, RequestAnswer<ResponseSpawnMapMessage> result)
    {
        // Only registered servers may have maps started.
        if (!appServers.ContainsKey(requestHandler.ConnectionId))
        {
            result(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_NOT_ALLOWED });
            return;
        }
        var found = await FindMapServer(request);
        result(found.message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, found);
    }

    protected void HandleEndOrphans(MessageContext context, EmptyMessage message)
    {
        // Only a machine that starts maps may send this, and it reaches just the servers that gave
        // exactly the same address text as the machine did.
        if (!appServers.TryGetValue(context.ConnectionId, out var machine) || machine.peerType != CentralServerPeerType.MapSpawnServer)
            return;
        foreach (var server in appServers.Values)
        {
            if (server.peerType != CentralServerPeerType.MapSpawnServer && server.networkAddress == machine.networkAddress)
                Send(server.connectionId, MMOMessageTypes.EndOrphans, message);
        }
    }

    protected Task HandleRequestAppServerAddress(
        RequestContext requestHandler, RequestAppServerAddressMessage request, RequestAnswer<ResponseAppServerAddressMessage> result)
    {
        // This only looks. A map that nobody serves is reported as not found and isn't started,
        // unlike with RequestSpawnMap.
        if (appServers.ContainsKey(requestHandler.ConnectionId) && TryGetMapServer(request.channelId, request.refId, out var server))
            result(ResponseCode.Success, new() { peerInfo = server });
        else
            result(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_SERVER_NOT_FOUND });
        return Task.CompletedTask;
    }

    protected Task HandleRequestAppServerRegister(
        RequestContext requestHandler, RequestAppServerRegisterMessage request, RequestAnswer<ResponseAppServerRegisterMessage> result)
    {
        // The id comes from the connection, whatever the message says, because it is the key in
        // appServers and the target of each Send.
        var server = request.peerInfo with { connectionId = requestHandler.ConnectionId };
        var message = UITextKeys.NONE;
        // Stays default unless a map with the same key is known, so for machines and waiting
        // servers the last branch below is never taken.
        CentralServerPeerInfo other = default;
        // Suppose connection 4 serves a map at port 6001. If connection 9 brings the same map at
        // the same address but port 6002, it is refused; with port 6001 it takes the place of 4.
        // If 4 registers again, its entry is just overwritten.
        if (!request.ValidateHash() || !Enum.IsDefined(server.peerType))
            message = UITextKeys.UI_ERROR_INVALID_DATA;
        else if (IsMap(server)
            && TryGetMapServer(server.channelId, server.refId, out other) && other.connectionId != server.connectionId
            && (other.networkAddress, other.networkPort) != (server.networkAddress, server.networkPort))
            message = UITextKeys.UI_ERROR_MAP_EXISTED;
        // It died without a word if somebody else has its port.
        else if (other.refId is not null && other.connectionId != server.connectionId)
        {
            // Forgotten first, so that the old entry and its players are gone before the new one
            // is added. When the disconnect is reported later, Forget finds nothing more to do.
            Forget(other.connectionId, DisconnectReason.Timeout, default);
            Disconnect(other.connectionId);
        }
        if (message == UITextKeys.NONE)
            appServers[server.connectionId] = server;
        Log.Info($"{LogTag}: {Describe(server)} {(message == UITextKeys.NONE ? "is here" : $"is refused: {message}")}");
        if (message == UITextKeys.NONE)
            TellReady(server);
        result(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, new() { message = message });
        return Task.CompletedTask;
    }

    // If none waits for work, the machine with the fewest maps. Of two at one address the older may have died without a word. One that
    // doesn't serve the channel, or can't, passes it on to the next.
    private async Task<ResponseSpawnMapMessage> StartMapServer(RequestSpawnMapMessage request, string key)
    {
        if (await FindWaitingServer(request) is { } waiting)
            return new() { peerInfo = waiting };
        // This is the answer if there is no machine at all; otherwise the last one tried decides.
        var answer = new ResponseSpawnMapMessage { message = UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY };
        var machines = appServers.Values.Where(server => server.peerType == CentralServerPeerType.MapSpawnServer);
        // With 2 maps at connections 3 and 8 and 1 map at connection 5, the order is 5, 8, 3. It
        // is a copy, since servers may come and go during the awaits in the loop.
        foreach (var machine in machines.OrderBy(CountMaps).ThenByDescending(machine => machine.connectionId).ToArray())
        {
            await RequestSpawnMap(machine.connectionId, request, key, (_, response, _) => answer = response);
            if (answer.message == UITextKeys.NONE)
                break;
        }
        return answer;
    }

    private async Task<CentralServerPeerInfo?> FindWaitingServer(RequestSpawnMapMessage request)
    {
        foreach (var (id, server) in appServers.ToArray())
        {
            // The list is a copy, so the server may have gone while another was asked. Marking it
            // as asked comes last, so that only a fitting one is marked; if it is marked already,
            // somebody else is asking it and it is passed over.
            if (server.peerType != CentralServerPeerType.AllocateMapServer || server.refId != request.mapName || !appServers.ContainsKey(id) || !asked.Add(id))
                continue;
            RequestResult<ResponseSpawnMapMessage> found;
            try
            {
                found = await Ask<RequestSpawnMapMessage, ResponseSpawnMapMessage>(id, MMORequestTypes.RequestRunMap, request, RunMapTimeout);
            }
            finally
            {
                // Freed even if asking throws, otherwise this server would be passed over for
                // good.
                asked.Remove(id);
            }
            // The entry now says what the server has become, so TryGetMapServer finds it from here
            // on. The connection id is set again because the answer's own isn't relied on.
            if (found.IsSuccess && appServers.ContainsKey(id))
                return appServers[id] = found.Response.peerInfo with { connectionId = id };
            // It may have begun all the same. When it's back, it says what it is.
            if (found.Code == ResponseCode.Timeout)
                Disconnect(id);
        }
        return null;
    }

    /// <summary>One that players can go to, or could.</summary>
    private static bool IsMap(CentralServerPeerInfo server) => server.peerType is CentralServerPeerType.MapServer or CentralServerPeerType.InstanceMapServer;

    /// <summary>
    /// Waiting servers count as well. The count goes by address, so two machines at one address
    /// always tie, and the connection id decides between them.
    /// </summary>
    private int CountMaps(CentralServerPeerInfo machine) =>
        appServers.Values.Count(server => server.peerType != CentralServerPeerType.MapSpawnServer && server.networkAddress == machine.networkAddress);

    private static string Describe(CentralServerPeerInfo server) =>
        $"{server.peerType} {server.GetPeerInfoKey()} at {server.networkAddress}:{server.networkPort}";
}
