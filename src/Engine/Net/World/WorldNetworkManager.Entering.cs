namespace Engine.Net;

// How a client gets in: it enters the game, loads the scene that the server names, and reports ready.
public partial class WorldNetworkManager
{
    // In bytes. The game may add a whole character.
    private const int LargestReadyData = 2 << 20;

    private string sceneName = "";
    private int sceneNumber;
    private bool isSceneLoaded;
    private bool isEntered;
    private int connectionNumber;

    // Where the server has sent this client last, and the number that this has there.
    private (string Name, int Number) toldScene = ("", -1);

    /// <summary>Both sides must have the same.</summary>
    public virtual int PacketVersion => (IsServer ? Server.Edition : Client.Edition).Number;

    public bool EnterGameOnConnect { get; set; } = true;

    /// <summary>This client's number at its server; below 0 before it has entered.</summary>
    public long ClientConnectionId { get; private set; } = -1;

    /// <summary>What the game adds to the request to enter.</summary>
    public virtual void SerializeEnterGameData(NetWriter writer) { }

    /// <summary>Says whether the client may enter. The reader stays good while the task runs.</summary>
    public virtual Task<bool> DeserializeEnterGameData(long connectionId, NetReader reader) => Task.FromResult(true);

    /// <summary>What the game adds when it reports ready.</summary>
    public virtual void SerializeClientReadyData(NetWriter writer) { }

    /// <summary>Says whether the client may take part; usually its character is spawned here.</summary>
    public virtual Task<bool> DeserializeClientReadyData(long connectionId, NetReader reader) => Task.FromResult(true);

    public override void OnClientConnected()
    {
        if (EnterGameOnConnect)
            EnterGame();
    }

    public void EnterGame() =>
        Client.SendRequest<EnterGameMessage, EnterGameResponseMessage>(
            WorldRequests.EnterGame,
            new EnterGameMessage { packetVersion = PacketVersion },
            WhileConnected<EnterGameResponseMessage>(HandleEnterGameResponse),
            extra: SerializeEnterGameData);

    protected virtual void HandleEnterGameResponse(ResponseContext context, ResponseCode responseCode, EnterGameResponseMessage response)
    {
        if (responseCode != ResponseCode.Success)
        {
            Log.Error($"{Name}: the server didn't let this client in ({responseCode})");
            OnClientConnectionRefused();
            return;
        }
        if (!IsClientConnected)
            return;
        ClientConnectionId = response.connectionId;
        isEntered = true;
        // The next scene may have been told before this answer came.
        var isLate = response.sceneNumber <= toldScene.Number;
        if (!isLate)
            toldScene = (response.serverSceneName, response.sceneNumber);
        if (IsServer || isLate || response.serverSceneName.Length == 0)
        {
            if (isSceneLoaded || !IsServer && !isLate)
                SendClientReady();
            return;
        }
        // A connection that is lost before loading begins leads back, too.
        BeginScene(response.serverSceneName);
        LoadSceneRoutine(response.serverSceneName, true).Forget();
    }

    protected virtual void HandleClientReadyResponse(ResponseContext context, ResponseCode responseCode, EmptyMessage response)
    {
        if (responseCode != ResponseCode.Success)
            Log.Error($"{Name}: the server didn't take this client as ready ({responseCode})");
    }

    public virtual void OnClientConnectionRefused() => StopClient();

    /// <summary>Takes everybody to another scene; clients follow when the server has loaded it.</summary>
    public virtual void ServerSceneChange(string sceneName)
    {
        if (!IsServer)
            return;
        // Who enters from now on is sent there, even though loading may begin frames later.
        BeginScene(sceneName);
        LoadSceneRoutine(sceneName, true).Forget();
    }

    /// <summary>A client is told that the server's scene has changed.</summary>
    protected virtual void HandleServerSceneChange(string sceneName) => LoadSceneRoutine(sceneName, true).Forget();

    /// <summary>
    /// The game is to open a scene. It calls <see cref="LoadSceneStart"/> before and <see cref="LoadSceneDone"/> after that;
    /// nothing is loaded here.
    /// </summary>
    public virtual Task LoadSceneRoutine(string sceneName, bool online) => Task.CompletedTask;

    /// <summary>Forgets the objects of the scene before.</summary>
    public void LoadSceneStart(string sceneName, bool online)
    {
        if (!online)
            return;
        var wasLoaded = isSceneLoaded;
        if (isSceneLoaded || this.sceneName != sceneName)
            BeginScene(sceneName);
        Assets.Clear();
        foreach (var player in players.Values)
        {
            player.IsReady = false;
            GiveTime(player, player.IsEntered ? loadTime : enterTime);
        }
        if (wasLoaded && !IsServer && IsClientConnected)
            Client.SendRequest<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientNotReady, new() { number = toldScene.Number }, null);
    }

    /// <summary>The scene is open: its objects are spawned, and clients follow or report ready.</summary>
    public async Task LoadSceneDone(string sceneName, bool online)
    {
        if (!online || this.sceneName != sceneName)
            return;
        var number = sceneNumber;
        Assets.RegisterSceneObjects();
        await Wait.Frame;
        if (!this.Exists() || number != sceneNumber || !IsNetworkActive)
            return;
        isSceneLoaded = true;
        if (IsServer)
        {
            Assets.SpawnSceneObjects();
            foreach (var player in players.Values)
                TellScene(player);
            OnServerOnlineSceneLoaded();
        }
        if (!IsClient)
            return;
        OnClientOnlineSceneLoaded();
        if (isEntered)
            SendClientReady();
    }

    public virtual void OnServerOnlineSceneLoaded() { }

    public virtual void OnClientOnlineSceneLoaded() { }

    private void RegisterEntering()
    {
        Client.RegisterResponse<EnterGameMessage, EnterGameResponseMessage>(WorldRequests.EnterGame);
        Client.RegisterResponse<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientReady);
        Client.RegisterResponse<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientNotReady);
        Server.RegisterRequest<EnterGameMessage, EnterGameResponseMessage>(WorldRequests.EnterGame, HandleEnterGame);
        Server.RegisterRequest<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientReady, HandleClientReady, LargestReadyData);
        Server.RegisterRequest<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientNotReady, HandleClientNotReady);
    }

    // What a lost server didn't answer ends after play does, when the player may be on his way into another game.
    private ResponseCallback<T> WhileConnected<T>(ResponseCallback<T> callback) where T : INetRecord, new()
    {
        var asked = connectionNumber;
        return (context, code, response) =>
        {
            if (asked == connectionNumber && IsClient)
                callback(context, code, response);
        };
    }

    private void ReceiveSceneChange(MessageContext context)
    {
        toldScene = (context.Reader.ReadString(), context.Reader.ReadPackedInt());
        HandleServerSceneChange(toldScene.Name);
    }

    private void SendClientReady()
    {
        if (!IsServer && sceneName != toldScene.Name)
            return; // it's on its way to the next one
        Client.SendRequest<SceneNumberMessage, EmptyMessage>(
            WorldRequests.ClientReady,
            new() { number = IsServer ? sceneNumber : toldScene.Number },
            WhileConnected<EmptyMessage>(HandleClientReadyResponse),
            extra: SerializeClientReadyData);
    }

    private async Task HandleEnterGame(RequestContext context, EnterGameMessage request, RequestAnswer<EnterGameResponseMessage> answer)
    {
        var id = context.ConnectionId;
        if (request.packetVersion != PacketVersion || !await DeserializeEnterGameData(id, context.Reader) || !players.TryGetValue(id, out var player))
        {
            answer(ResponseCode.Error, default);
            return;
        }
        if (!player.IsEntered)
            GiveTime(player, loadTime);
        player.IsEntered = true;
        player.SceneNumber = sceneNumber;
        answer(ResponseCode.Success, new EnterGameResponseMessage { connectionId = id, serverSceneName = sceneName, sceneNumber = sceneNumber });
    }

    private async Task HandleClientReady(RequestContext context, SceneNumberMessage request, RequestAnswer<EmptyMessage> answer)
    {
        if (!players.TryGetValue(context.ConnectionId, out var player) || !player.IsEntered)
        {
            answer(ResponseCode.Error, default);
            return;
        }
        if (player.SceneNumber != sceneNumber || request.number != sceneNumber)
        {
            // The scene has changed meanwhile; it is told and reports again.
            answer(ResponseCode.Success, default);
            return;
        }
        if (player.ReadySceneNumber == sceneNumber)
            return; // it repeats itself
        player.ReadySceneNumber = sceneNumber;
        SetNotReady(player); // what it was shown while it was loading is gone
        SetReady(player);
        var mayStay = false;
        try
        {
            mayStay = await DeserializeClientReadyData(context.ConnectionId, context.Reader);
        }
        finally
        {
            if (!mayStay)
            {
                SetNotReady(player);
                GiveTime(player, RefusedTime);
            }
        }
        answer(mayStay ? ResponseCode.Success : ResponseCode.Error, default);
    }

    private Task HandleClientNotReady(RequestContext context, SceneNumberMessage request, RequestAnswer<EmptyMessage> answer)
    {
        if (players.TryGetValue(context.ConnectionId, out var player) && request.number == sceneNumber && player.ReadySceneNumber != sceneNumber)
            SetNotReady(player);
        answer(ResponseCode.Success, default);
        return Task.CompletedTask;
    }

    private void BeginScene(string name)
    {
        sceneName = name;
        sceneNumber++;
        isSceneLoaded = false;
    }

    private void TellScene(NetworkPlayer player)
    {
        if (!player.IsEntered || player.SceneNumber == sceneNumber)
            return;
        player.SceneNumber = sceneNumber;
        GiveTime(player, loadTime);
        if (!player.IsLocal)
            Server.Send(player.ConnectionId, WorldMessages.SceneChange, writer =>
            {
                writer.WriteString(sceneName);
                writer.WritePackedInt(sceneNumber);
            });
    }

    private void LeaveScene()
    {
        if (sceneName.Length > 0 && Assets.offlineScene.Length > 0)
            LoadSceneRoutine(Assets.offlineScene, false).Forget();
        sceneName = "";
        isSceneLoaded = false;
    }
}
