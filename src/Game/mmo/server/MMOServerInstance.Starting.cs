/*
 * Takes a server process from its settings to its end. ServerProcess calls InitConfig first, which
 * turns the role into the start flags and fills the fields of all the network managers, then
 * StartServers, and StopServers when the loop has ended. Starting and stopping both go by the same
 * flags, so they mustn't change in between. The private Read methods each fill one manager, and
 * some copy what an earlier one has read, so their order counts. Bad settings throw a
 * FormatException, which ServerProcess reports before it quits with exit code 1.
 */
namespace Torvane.MMO;

// Which servers this process is, and how they are set up. All that isn't configured runs on one machine as it is.
public partial class MMOServerInstance
{
    /// <summary>
    /// ServerProcess gives the whole of StopServers 25 seconds, so this wait has to leave room for
    /// the other steps.
    /// </summary>
    private const double SecondsToLeave = 10;

    /// <summary>
    /// InitConfig overwrites this flag and the next three from the role, whatever they were set to
    /// before.
    /// </summary>
    public bool startDatabaseOnAwake;
    public bool startCentralOnAwake;
    public bool startMapSpawnOnAwake;
    public bool startMapOnAwake;
    /// <summary>
    /// Found by ReadMap, and only in the role of a map; null elsewhere.
    /// </summary>
    public BaseMapInfo? startingMap;

    /// <summary>Which of the databases beside the service keeps everything.</summary>
    public int databaseOptionIndex;

    /// <summary>
    /// The service has its own copy, made in ReadDatabase; a change after that doesn't reach it.
    /// </summary>
    public bool disableDatabaseCaching;

    /// <summary>
    /// Empty until EnableLogger is called.
    /// </summary>
    public string LogFileName { get; private set; } = "";

    /// <summary>Before the servers start.</summary>
    public void InitConfig(string role, ServerSettings settings)
    {
        // Without a role, one process is database, central and spawn together. A map has to be
        // asked for by name, because it needs to know which map it runs.
        startDatabaseOnAwake = role is "" or "database";
        startCentralOnAwake = role is "" or "central";
        startMapSpawnOnAwake = role is "" or "spawn";
        startMapOnAwake = role is "map";
        if (!(startDatabaseOnAwake || startCentralOnAwake || startMapSpawnOnAwake || startMapOnAwake))
            throw new FormatException($"there is no server '{role}'; there are database, central, spawn and map");
        var (secret, machine) = ("", "127.0.0.1");
        settings.Read("clusterSecret", ref secret);
        settings.Read("machineAddress", ref machine);
        // What a map asks has to be part of the frame that saves its characters.
        if (!startMapOnAwake)
            settings.Read("useCustomDatabaseClient", ref useCustomDatabaseClient);
        // A property can't be passed by ref, so its value goes through a local and back.
        var allowsStorage = AllowStorage;
        settings.Read("allowStorage", ref allowsStorage);
        AllowStorage = allowsStorage;
        // These four have to be read before ReadCentral and ReadMap, which copy them through
        // OpenToWeb.
        settings.Read("useWebSocket", ref useWebSocket);
        settings.Read("webSocketSecure", ref webSocketSecure);
        settings.Read("webSocketCertPath", ref webSocketCertPath);
        settings.Read("webSocketCertPassword", ref webSocketCertPassword);
        // Without that setting the source stays as it was. The object to search is set by
        // OnCreated at the latest, which therefore has to run before this.
        if (settings.Knows("logApiUrl"))
            playerLogClientSource = customDatabaseClientSource!.Get<RestPlayerLogClient>();
        // Comes before ReadMapSpawn, which passes on the address and port of the database read
        // here.
        ReadDatabase(settings, secret);
        // Other roles have theirs in the same file.
        ReadCentral(settings, secret);
        ReadMapSpawn(settings, secret, machine);
        ReadMap(settings, secret, machine);
    }

    /// <summary>Writes the log into that file, too. The one of the run before stays beside it.</summary>
    public LogFile EnableLogger(string fileName) => new(LogFileName = fileName);

    /// <summary>False if one of them can't.</summary>
    public bool StartServers()
    {
        // The service has to listen before the client of this same process connects to it below.
        if (startDatabaseOnAwake && !databaseNetworkManager!.StartServer())
            return false;
        // Under which name a waiting map asks the database is known when it gets work.
        if (!startMapOnAwake || !mapNetworkManager!.IsAllocate)
            databaseNetworkManager!.StartClient();
        if (startCentralOnAwake && !centralNetworkManager!.StartServer())
            return false;
        if (startMapSpawnOnAwake)
            mapSpawnNetworkManager!.StartServing();
        if (!startMapOnAwake)
            return true;
        // Done only in a map process, and before StartMap, which works on that object.
        mapNetworkManager!.GameObject.SetActive(true);
        return startingMap is not null && mapNetworkManager.StartMap(startingMap);
    }

    /// <summary>Players first, and the store last: everybody is saved until then. False if somebody may not be.</summary>
    public async Task<bool> StopServers()
    {
        var isKept = true;
        // Players are sent off while the database connection is still open, since their characters
        // are saved through it.
        if (startMapOnAwake)
            await mapNetworkManager!.EndMap(UITextKeys.UI_ERROR_KICKED_FROM_SERVER);
        if (startMapSpawnOnAwake)
            isKept = await mapSpawnNetworkManager!.StopServing();
        // Only a process with both roles has started maps and also holds the store they save to.
        // The await isn't skipped if isKept is already false: the maps get their time anyway.
        if (startMapSpawnOnAwake && startDatabaseOnAwake)
            isKept &= await MapsHaveLeft();
        if (startCentralOnAwake)
            centralNetworkManager!.StopServer();
        // Runs in each role, since one without the service still has a connection to close.
        databaseNetworkManager?.StopHost();
        // An exit code that was set anywhere during the run also counts as something not kept.
        return isKept && Environment.ExitCode == 0;
    }

    // Some belong to nobody here. They may still be saving.
    private async Task<bool> MapsHaveLeft()
    {
        // Real time, taken once, so that the limit covers the whole wait and not each look.
        var latest = Time.RealNow + SecondsToLeave;
        await Wait.Until(() => !databaseNetworkManager!.HasHolders || Time.RealNow > latest);
        // Asked again, because the wait ends the same way for both reasons; what counts is whether
        // a holder is left.
        return !databaseNetworkManager!.HasHolders;
    }

    /// <summary>
    /// Central and map servers get the same four values, so that players reach both in the same
    /// way.
    /// </summary>
    private void OpenToWeb(Engine.Net.NetworkManager server)
    {
        (server.useWebSocket, server.webSocketSecure) = (useWebSocket, webSocketSecure);
        (server.webSocketCertPath, server.webSocketCertPassword) = (webSocketCertPath, webSocketCertPassword);
    }

    /// <summary>
    /// Runs in every role: one that doesn't keep the data needs the same address, port and secret
    /// to connect.
    /// </summary>
    private void ReadDatabase(ServerSettings settings, string secret)
    {
        var service = databaseNetworkManager!;
        service.secret = secret;
        settings.Read("databaseNetworkAddress", ref service.networkAddress);
        settings.Read("databaseNetworkPort", ref service.networkPort);
        settings.Read("databaseListenAddress", ref service.listenAddress);
        settings.Read("databaseOptionIndex", ref databaseOptionIndex);
        settings.Read("disableDatabaseCaching", ref disableDatabaseCaching);
        service.DisableDatabaseCaching = disableDatabaseCaching;
        var options = service.GameObject.GetAll<BaseDatabase>();
        // With two databases on the object, 0 and 1 are valid, and 2 ends the start with "there
        // are 0 to 1". This is checked in every role.
        if (databaseOptionIndex < 0 || databaseOptionIndex >= options.Length)
            throw new FormatException($"databaseOptionIndex is {databaseOptionIndex}; there are 0 to {options.Length - 1}");
        service.Database = options[databaseOptionIndex];
        // Each option reads its settings, not only the chosen one.
        foreach (var option in options)
            ReadStore(settings, option);
    }

    /// <summary>
    /// Goes by the type of the database; one of another type reads nothing here.
    /// </summary>
    private static void ReadStore(ServerSettings settings, BaseDatabase option)
    {
        if (option is SQLiteDatabase file)
        {
            // Set before the read, so that a configured dbPath replaces it.
            file.dbPath = Path.Combine(settings.Folder, "brevant.sqlite3");
            settings.Read("dbPath", ref file.dbPath);
        }
        else if (option is MySQLDatabase server)
        {
            settings.Read("mySqlAddress", ref server.address);
            settings.Read("mySqlPort", ref server.port);
            settings.Read("mySqlUsername", ref server.username);
            settings.Read("mySqlPassword", ref server.password);
            settings.Read("mySqlDbName", ref server.dbName);
            settings.Read("mySqlConnectionString", ref server.connectionString);
        }
    }

    private void ReadCentral(ServerSettings settings, string secret)
    {
        var central = centralNetworkManager!;
        central.clusterSecret = secret;
        OpenToWeb(central);
        settings.Read("centralNetworkPort", ref central.networkPort);
        // The same setting goes to the spawn and map managers, so one entry keeps the three of
        // them on one port.
        settings.Read("clusterServerPort", ref central.clusterServerPort);
        settings.Read("clusterListenAddress", ref central.clusterListenAddress);
        // Shared with the map manager, which reads the same name in ReadMap.
        settings.Read("mapSpawnMillisecondsTimeout", ref central.mapSpawnMillisecondsTimeout);
        settings.Read("defaultChannelMaxConnections", ref central.defaultChannelMaxConnections);
        settings.Read("channels", ref central.channels);
        settings.Read("disableDefaultLogin", ref central.disableDefaultLogin);
        settings.Read("minUsernameLength", ref central.minUsernameLength);
        settings.Read("maxUsernameLength", ref central.maxUsernameLength);
        settings.Read("minPasswordLength", ref central.minPasswordLength);
        settings.Read("minCharacterNameLength", ref central.minCharacterNameLength);
        settings.Read("maxCharacterNameLength", ref central.maxCharacterNameLength);
        settings.Read("requireEmail", ref central.requireEmail);
        settings.Read("requireEmailVerification", ref central.requireEmailVerification);
        settings.Read("allowReadablePasswords", ref central.allowReadablePasswords);
        settings.Read("updateUserCountInterval", ref central.updateUserCountInterval);
        settings.Read("runTimedMaps", ref central.runTimedMaps);
    }

    /// <summary>
    /// The folder and the arguments are handed over whole. The database's address and port are
    /// copied from its manager, so ReadDatabase has to have run.
    /// </summary>
    private void ReadMapSpawn(ServerSettings settings, string secret, string machine)
    {
        var spawn = mapSpawnNetworkManager!;
        (spawn.clusterSecret, spawn.machineAddress, spawn.folder, spawn.arguments) = (secret, machine, settings.Folder, settings.Arguments);
        settings.Read("clusterServerAddress", ref spawn.clusterServerAddress);
        settings.Read("clusterServerPort", ref spawn.clusterServerPort);
        settings.Read("exePath", ref spawn.exePath);
        settings.Read("isOverrideExePath", ref spawn.isOverrideExePath);
        settings.Read("overrideExePath", ref spawn.overrideExePath);
        settings.Read("notSpawnInBatchMode", ref spawn.notSpawnInBatchMode);
        settings.Read("batchModeArguments", ref spawn.batchModeArguments);
        settings.Read("startPort", ref spawn.startPort);
        settings.Read("spawningChannelIds", ref spawn.spawningChannelIds);
        settings.Read("allocateMaps", ref spawn.allocateMaps);
        (spawn.databaseAddress, spawn.databasePort) = (databaseNetworkManager!.networkAddress, databaseNetworkManager.networkPort);
    }

    private void ReadMap(ServerSettings settings, string secret, string machine)
    {
        var map = mapNetworkManager!;
        (map.clusterSecret, map.machineAddress) = (secret, machine);
        OpenToWeb(map);
        settings.Read("clusterServerAddress", ref map.clusterServerAddress);
        settings.Read("clusterServerPort", ref map.clusterServerPort);
        settings.Read("mapNetworkPort", ref map.networkPort);
        settings.Read("autoSaveDuration", ref map.autoSaveDuration);
        settings.Read("playerCharacterDespawnMillisecondsDelay", ref map.playerCharacterDespawnMillisecondsDelay);
        settings.Read("mapSpawnMillisecondsTimeout", ref map.mapSpawnMillisecondsTimeout);
        settings.Read("maximumGroup", ref map.maximumGroup);
        settings.Read("spawningChannelIds", ref map.spawningChannelIds);
        // Locals with defaults, as these values end up in properties or have to be parsed first.
        // Empty text stands for "not given".
        var (mapName, channel, instance, place, turn, isAllocate) = ("", MapSpawnNetworkManager.DEFAULT_CHANNEL_ID, "", "", "", false);
        settings.Read("mapName", ref mapName);
        settings.Read("channelId", ref channel);
        settings.Read("instanceId", ref instance);
        settings.Read("instancePosition", ref place);
        settings.Read("instanceRotation", ref turn);
        settings.Read("isAllocate", ref isAllocate);
        (map.ChannelId, map.MapInstanceId, map.IsAllocate) = (channel, instance, isAllocate);
        // Empty text would make MapPlace.Read throw, so the position is left alone then.
        if (place.Length > 0)
            map.MapInstanceWarpToPosition = MapPlace.Read(place);
        // The rotation counts only if one was given: "0|90|0" sets the flag and the value, empty
        // text clears the flag.
        map.MapInstanceWarpOverrideRotation = turn.Length > 0;
        if (turn.Length > 0)
            map.MapInstanceWarpToRotation = MapPlace.Read(turn);
        // Other roles have no map to run, and the lookup below would throw for their empty name.
        if (!startMapOnAwake)
            return;
        // The maps must be loaded by now; ServerProcess sees to that by starting from
        // onGameDataLoaded.
        startingMap = GameInstance.MapInfos.GetValueOrDefault(mapName) ?? throw new FormatException($"there is no map '{mapName}'");
        // An instance is known by its own id, any other map by its name, each together with the
        // channel. Two instances of one map therefore hold their data under different names. It is
        // set here because StartServers may connect right afterwards.
        databaseNetworkManager!.holderName =
            DatabaseNetworkManager.MakeHolderName(PeerInfoExtensions.GetPeerInfoKey(channel, instance.Length > 0 ? instance : mapName));
    }
}
