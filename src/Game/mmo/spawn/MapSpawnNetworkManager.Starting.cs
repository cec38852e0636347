/*
 * Starts map processes, answers those who wait for them, and decides what follows when one ends.
 * HandleRequestSpawnMap refuses a request, adds it to the list of a map that is already starting,
 * or has StartMap begin a process on a port from TakePort. The process raises its events on other
 * threads, so they only queue actions, which OnFrame runs later. A plain map that dies after it
 * was ready goes into _restartingScenes with its port, and OnFrame calls StartMap for it again;
 * Allocate uses the same queue to keep servers in reserve.
 */
using System.Net.NetworkInformation;
using Engine.Net;

namespace Torvane.MMO;

public partial class MapSpawnNetworkManager
{
    /// <summary>
    /// How far the port counter goes beyond startPort: from 8000 it climbs to 9000, then begins at
    /// 8000 again.
    /// </summary>
    private const int MostPorts = 1000;
    /// <summary>
    /// Seconds from being ready, not from the start of the process; a map that lived this long has
    /// its count of early deaths set back to 0.
    /// </summary>
    private const double HealthyAfter = 30;
    private const int LongestPause = 60;

    /// <summary>Who waits for each map that is just starting. Somebody may ask for one that died and is already on its way back.</summary>
    private readonly Dictionary<(string ChannelId, string MapName), List<RequestAnswer<ResponseSpawnMapMessage>>> _startingMaps = [];

    // In a row, of each map.
    private readonly Dictionary<(string ChannelId, string MapName), int> _earlyDeaths = [];

    /// <summary>
    /// The returned task is complete at once, while the answer may come much later, from StartMap's
    /// Answer. A request with an instanceId never joins a waiting list, since each instance is a
    /// process of its own.
    /// </summary>
    protected Task HandleRequestSpawnMap(RequestContext context, RequestSpawnMapMessage request, RequestAnswer<ResponseSpawnMapMessage> answer)
    {
        if (!spawningChannelIds!.Contains(request.channelId))
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE });
        else if (!GameInstance.MapInfos.ContainsKey(request.mapName))
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_CONTENT_NOT_AVAILABLE });
        else if (string.IsNullOrEmpty(request.instanceId) && _startingMaps.TryGetValue((request.channelId, request.mapName), out var waiting))
            waiting.Add(answer);
        else
            StartMap(request, answer, TakePort());
        return Task.CompletedTask;
    }

    /// <summary>Answers when the map has introduced itself to the central server, or has given up.</summary>
    private void StartMap(RequestSpawnMapMessage request, RequestAnswer<ResponseSpawnMapMessage>? answer, int port)
    {
        _spawningPort = port;
        // Shared by the local functions and event handlers below, so each process has its own set.
        var (isAnswered, isAllocated, answeredAt) = (false, false, 0.0);
        // For a plain map this is the very list kept in _startingMaps, so requests that join it
        // later are answered too. An instance gets a private one.
        var waiting = string.IsNullOrEmpty(request.instanceId) ? FindWaiting(request.channelId, request.mapName) : [];
        // OnFrame starts maps with no one asking, and then the answer is null.
        if (answer is not null)
            waiting.Add(answer);
        var process = new MapProcess(isOverrideExePath ? overrideExePath : exePath, DescribeMap(request, port));
        // The server has left the reserve and taken on work, so a replacement is queued at once
        // and the number in reserve stays the same.
        process.Allocated += () => _mainThreadActions.Enqueue(() =>
        {
            isAllocated = true;
            Allocate(request.mapName);
        });
        process.Ready += () => _mainThreadActions.Enqueue(() => Answer(UITextKeys.NONE));
        process.Ended += exitCode => _mainThreadActions.Enqueue(() => End(exitCode));
        if (process.Start())
            _processes[process.Id] = process;
        else
            Answer(UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY);

        void Answer(UITextKeys message)
        {
            // The first outcome counts: once a map was ready, its later end sends no second
            // answer.
            if (isAnswered)
                return;
            (isAnswered, answeredAt) = (true, Time.RealNow);
            // From here on a request for this map no longer joins the list but starts a process.
            if (string.IsNullOrEmpty(request.instanceId))
                _startingMaps.Remove((request.channelId, request.mapName));
            var response = new ResponseSpawnMapMessage
            {
                message = message,
                peerInfo = new()
                {
                    peerType = string.IsNullOrEmpty(request.instanceId) ? CentralServerPeerType.MapServer : CentralServerPeerType.InstanceMapServer,
                    networkAddress = machineAddress,
                    networkPort = port,
                    channelId = request.channelId,
                    refId = string.IsNullOrEmpty(request.instanceId) ? request.mapName : request.instanceId,
                },
            };
            foreach (var asking in waiting)
                asking(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, response);
        }

        void End(int exitCode)
        {
            var isFault = exitCode != 0;
            // Clean takes processes out of the table as it kills them; their late exit then stops
            // here, with no restart and no port given back.
            if (!_processes.TryRemove(process.Id, out _))
                return;
            // StopServing sets this to false and reports it at the end, so one fault among many
            // exits must stick.
            hasFailed |= isFault;
            // Players who were there are back in a moment. A map that never got so far would only die again. One that waited for work has
            // become another map since, which is started when somebody wants to go there.
            var comesBack = isFault && isAnswered && !isAllocated && string.IsNullOrEmpty(request.instanceId);
            // FindPause changes the count of deaths, so it's called just for maps that come back.
            var pause = comesBack ? FindPause(request.channelId, request.mapName, Time.RealNow - answeredAt) : 0;
            if (isFault)
                Log.Warning($"{Name}: {request.mapName} on port {port} has died with exit code {exitCode}{(pause > 0 ? $"; it begins again in {pause} s" : "")}");
            else
                Log.Info($"{Name}: {request.mapName} on port {port} has ended");
            if (comesBack)
            {
                // Called for its side effect: an empty list is registered, so requests made during
                // the pause join it, and StartMap finds the same list when the map begins again.
                FindWaiting(request.channelId, request.mapName);
                _restartingScenes.Enqueue(new()
                {
                    channelId = request.channelId,
                    mapName = request.mapName,
                    isAllocate = request.channelId == ALLOCATE_CHANNEL_ID,
                    instanceId = "",
                    port = port,
                    begin = Time.RealNow + pause,
                });
            }
            else
            {
                // Only a port that no restart holds on to goes back into the queue.
                FreePort(port);
            }
            // Tells those waiting when the map died before it was ready. A map that comes back has
            // been answered already, so this does nothing then and leaves the new list in place.
            Answer(UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY);
        }
    }

    private List<RequestAnswer<ResponseSpawnMapMessage>> FindWaiting(string channelId, string mapName)
    {
        if (!_startingMaps.TryGetValue((channelId, mapName), out var waiting))
            _startingMaps[(channelId, mapName)] = waiting = [];
        return waiting;
    }

    // In seconds. One that dies again and again as soon as players could come has a fault, and each start costs the others a processor.
    private int FindPause(string channelId, string mapName, double lived)
    {
        // The first early death costs no pause, the second 2 s, then 4, 8, 16 and 32, and from the
        // seventh on 60 instead of 64. The inner limit of 10 keeps the shift small: an int shift
        // uses only the low five bits of its count, so 1 << 32 would be 1 again.
        var deaths = lived < HealthyAfter ? _earlyDeaths.GetValueOrDefault((channelId, mapName)) + 1 : 0;
        _earlyDeaths[(channelId, mapName)] = deaths;
        return deaths < 2 ? 0 : Math.Min(LongestPause, 1 << Math.Min(deaths - 1, 10));
    }

    /// <summary>
    /// Port and begin stay 0, so OnFrame takes a free port and doesn't wait.
    /// </summary>
    private void Allocate(string mapName) =>
        _restartingScenes.Enqueue(new() { channelId = ALLOCATE_CHANNEL_ID, mapName = mapName, isAllocate = true, instanceId = "" });

    // What comes first counts. The rest is what the operator wants of all servers.
    private string[] DescribeMap(RequestSpawnMapMessage map, int port)
    {
        string[] description =
        [
            "--server", "map", "--folder", folder, "--mapName", map.mapName, "--channelId", map.channelId, "--mapNetworkPort", $"{port}",
            "--machineAddress", machineAddress, "--clusterServerAddress", clusterServerAddress, "--clusterServerPort", $"{clusterServerPort}",
            "--databaseNetworkAddress", databaseAddress, "--databaseNetworkPort", $"{databasePort}",
        ];
        // Split at each space, so a single batch argument can't contain one.
        if (!notSpawnInBatchMode)
            description = [.. description, .. batchModeArguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)];
        // A server in reserve doesn't know its channel yet and gets all of them in one argument,
        // such as "default|second".
        if (map.channelId == ALLOCATE_CHANNEL_ID)
            return [.. description, "--isAllocate", "--spawningChannelIds", string.Join('|', spawningChannelIds), .. arguments];
        if (string.IsNullOrEmpty(map.instanceId))
            return [.. description, .. arguments];
        string[] instance = ["--instanceId", map.instanceId, "--instancePosition", MapPlace.Write(map.instanceWarpPosition)];
        string[] turn = map.instanceWarpOverrideRotation ? ["--instanceRotation", MapPlace.Write(map.instanceWarpRotation)] : [];
        return [.. description, .. instance, .. turn, .. arguments];
    }

    // A map may have outlived the process that started it.
    private int TakePort()
    {
        var network = IPGlobalProperties.GetIPGlobalProperties();
        // Ports in use on the whole machine, UDP and TCP alike, as they are at this moment.
        var taken = network.GetActiveUdpListeners().Concat(network.GetActiveTcpListeners()).Select(point => point.Port).ToHashSet();
        // Returned ports are tried first. One that is in use by now is dropped from the queue for
        // good.
        while (_freePorts.TryDequeue(out var free))
        {
            if (!taken.Contains(free))
                return free;
        }
        do
            _portCounter = _portCounter < 0 || _portCounter >= startPort + MostPorts ? startPort : _portCounter + 1;
        while (taken.Contains(_portCounter));
        return _portCounter;
    }
}
