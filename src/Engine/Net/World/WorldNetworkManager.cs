using System.Net.Sockets;

namespace Engine.Net;

/// <summary>
/// The manager that shares a world of objects: spawning, owners, observers, synchronised values, remote calls. A process
/// has one at most.
/// </summary>
public partial class WorldNetworkManager : NetworkManager
{
    private const int MostTicksAFrame = 5;

    public int tickRate = 20;

    private double tickTime;
    private uint tick;

    public WorldNetworkManager() => Assets = new NetworkAssets(this);

    /// <summary>The world of this process; objects that aren't spawned yet ask it for their role.</summary>
    public static WorldNetworkManager? Current { get; private set; }

    public NetworkAssets Assets { get; }

    /// <summary>The server's Unix time in milliseconds; a client estimates it.</summary>
    public long ServerTimestamp => Time.ServerMilliseconds;

    protected override void OnCreated() => Current = this;

    // Another one may have had its turn.
    protected override void OnEnabled() => Current = this;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Current == this)
            Current = null;
    }

    protected override void OnFrame()
    {
        RunTicks();
        base.OnFrame();
        Assets.RunDelayed();
    }

    protected override void OnLateFrame()
    {
        DeliverShared();
        base.OnLateFrame();
    }

    /// <summary>A fixed number of times a second on a server: what has changed leaves here.</summary>
    public virtual void OnServerUpdate(uint tick)
    {
        RefreshInterest();
        SendServerChanges();
        SendIdleAway();
    }

    /// <summary>The same on a client; on a host it follows the server's.</summary>
    public virtual void OnClientUpdate(uint tick)
    {
        if (IsServer)
            return;
        SendClientChanges();
        AskForTime();
    }

    protected override void RegisterMessages()
    {
        Client.RegisterMessage(WorldMessages.SceneChange, ReceiveSceneChange);
        Client.RegisterMessage(WorldMessages.Spawn, context => Assets.ReadSpawn(context.Reader));
        Client.RegisterMessage(WorldMessages.Leaving, context => Assets.ReadLeaving(context.Reader));
        Client.RegisterMessage(WorldMessages.Owner, context => Assets.ReadOwner(context.Reader));
        Client.RegisterMessage(WorldMessages.Changes, context => Assets.ReadChanges(context.Reader));
        Client.RegisterMessage(WorldMessages.State, context => Assets.ReadState(context.Reader));
        Client.RegisterMessage(WorldMessages.Call, ReceiveCallAtClient);
        Client.RegisterMessage(WorldMessages.Clock, ReceiveTime);
        Server.RegisterMessage(WorldMessages.OwnerChange, ReceiveOwnerChange);
        Server.RegisterMessage(WorldMessages.Call, ReceiveCallAtServer);
        Server.RegisterMessage(WorldMessages.Clock, TellTime);
        RegisterEntering();
    }

    public override void OnStartServer()
    {
        if (Assets.onlineScene.Length > 0)
            ServerSceneChange(Assets.onlineScene);
        else
            isSceneLoaded = true;
    }

    public override void StopServer()
    {
        // Players keep what they get to know; the last of it must not stay here.
        if (IsServer)
            SendAllServerChanges();
        base.StopServer();
    }

    public override void OnStopServer()
    {
        Assets.Clear();
        players.Clear();
        LeaveScene();
    }

    public override void OnStopClient()
    {
        connectionNumber++;
        isEntered = false;
        ClientConnectionId = -1;
        toldScene = ("", -1);
        bestTrip = double.MaxValue;
        if (IsServer)
            return;
        Time.ServerOffset = 0;
        Assets.Clear();
        LeaveScene();
    }

    public override void OnPeerConnected(long connectionId)
    {
        if (!Server.TryGetLink(connectionId, out var link))
            return;
        var player = players[connectionId] = new NetworkPlayer(link);
        GiveTime(player, enterTime);
    }

    public override void OnPeerDisconnected(long connectionId, DisconnectReason reason, SocketError socketError) =>
        RemovePlayer(connectionId);

    private void RunTicks()
    {
        if (!IsNetworkActive)
            return;
        var length = 1.0 / tickRate;
        tickTime = Math.Min(tickTime + Time.UnscaledDelta, MostTicksAFrame * length);
        while (tickTime >= length - 1e-6)
        {
            tickTime -= length;
            tick++;
            if (IsServer)
                OnServerUpdate(tick);
            if (IsClient)
                OnClientUpdate(tick);
        }
    }
}
