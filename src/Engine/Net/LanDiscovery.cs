using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using LiteNetLib;

namespace Engine.Net;

/// <summary>
/// Lets clients find hosts on the local network: they ask around, and each host answers with its data. Who knocks at a host that isn't
/// ready yet hears so, from its other threads if it stands still because it loads.
/// </summary>
public sealed class LanDiscovery : Component
{
    private const string DoYouLoad = "?";
    private const string Loading = "...";

    // Seconds without a frame.
    private const double Standstill = 0.5;

    // Two answers may get lost.
    private const double AnswerLasts = 3;

    /// <summary>The port that hosts listen on for questions.</summary>
    public int port = 7771;

    /// <summary>Tells this game's packets from others'.</summary>
    public int gameNumber = 1;

    /// <summary>Seconds between two questions.</summary>
    public float interval = 1;

    /// <summary>What a host tells about itself.</summary>
    [RunTime] public string data = "";

    private NetManager? server;
    private NetManager? client;
    private NetworkClient? knocking;
    private double nextQuestion;
    private double lastFrame;
    private double loadsUntil;

    /// <summary>The host is announced, but whoever knocks has to wait for its game.</summary>
    public bool IsOnTheWay { get; private set; }

    /// <summary>The host where a guest knocks says that it isn't ready yet.</summary>
    public bool IsHostAwaited => knocking is { IsConnected: false } && lastFrame < loadsUntil;

    /// <summary>Questions go out to everybody.</summary>
    public bool IsSearching => client is not null && knocking is null;

    /// <summary>Raised for every answer: where the host is, and its data.</summary>
    public event Action<IPEndPoint, string>? ReceivedBroadcast;

    /// <summary>False if the port is taken.</summary>
    public bool StartServer(bool isOnTheWay = false)
    {
        StopServer();
        IsOnTheWay = isOnTheWay;
        lastFrame = Time.RealNow;
        server = Open(port, isAlwaysAwake: true, (from, sender, text) =>
        {
            if (text.Length == 0)
                Send(data, from, sender);
            else if (text == DoYouLoad && (IsOnTheWay || Time.RealNow - lastFrame > Standstill))
                Send(Loading, from, sender);
        });
        return server is not null;
    }

    public bool StartClient()
    {
        StopClient();
        client = Open(0, isAlwaysAwake: false, (_, sender, text) =>
        {
            if (text == Loading)
                loadsUntil = Time.RealNow + AnswerLasts;
            else if (text.Length > 0)
                ReceivedBroadcast?.Invoke(sender, text);
        });
        nextQuestion = 0;
        return client is not null;
    }

    /// <summary>In place of the search: whoever knocks there goes on for as long as the host says that it loads.</summary>
    public void WaitFor(NetworkClient guest)
    {
        if (!StartClient())
            return;
        (knocking, loadsUntil) = (guest, 0);
        guest.IsWorthWaiting = () => lastFrame < loadsUntil; // whoever stood still himself has heard nothing since
    }

    public void StopServer()
    {
        server?.Stop();
        server = null;
        IsOnTheWay = false;
    }

    public void StopClient()
    {
        client?.Stop();
        client = null;
        knocking?.IsWorthWaiting = null;
        knocking = null;
    }

    protected override void OnFrame()
    {
        lastFrame = Time.RealNow;
        client?.PollEvents();
        if (client is null || Time.RealNow < nextQuestion)
            return;
        nextQuestion = Time.RealNow + interval;
        if (knocking is not null)
        {
            if (knocking.ServerAddress is { } host)
                Send(DoYouLoad, client, new IPEndPoint(host, port));
            return;
        }
        foreach (var network in FindNetworks())
            Send("", client, new IPEndPoint(network, port));
    }

    /// <summary>Where others find this machine; null if it's in no network.</summary>
    public static IPAddress? FindOwnAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(device => device.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown)
        .Select(device => device.GetIPProperties())
        .OrderByDescending(network => network.GatewayAddresses.Count)
        .SelectMany(network => network.UnicastAddresses)
        .Select(own => own.Address)
        .FirstOrDefault(own => own.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own));

    // The address of everybody in it, for each network: the general one needs a way out of them. Others hear loopback only
    // where there is nothing else.
    private static IEnumerable<IPAddress> FindNetworks()
    {
        var all = NetworkInterface.GetAllNetworkInterfaces()
            .Where(device => device.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown)
            .SelectMany(device => device.GetIPProperties().UnicastAddresses)
            .Where(own => own.Address.AddressFamily == AddressFamily.InterNetwork)
            .ToLookup(own => IPAddress.IsLoopback(own.Address), own =>
                new IPAddress(own.Address.GetAddressBytes().Zip(own.IPv4Mask.GetAddressBytes(), (one, mask) => (byte)(one | ~mask)).ToArray()));
        return all[!all.Contains(false)].Distinct();
    }

    protected override void OnDestroyed()
    {
        StopServer();
        StopClient();
    }

    private NetManager? Open(int listenOn, bool isAlwaysAwake, Action<NetManager, IPEndPoint, string> receive)
    {
        var listener = new EventBasedNetListener();
        var made = Sockets.MakeOpen(listener, isAlwaysAwake);
        listener.NetworkReceiveUnconnectedEvent += (sender, packet, _) =>
        {
            var reader = new NetReader(packet.GetRemainingBytes());
            var number = reader.ReadInt();
            var text = reader.ReadString();
            if (!reader.IsBroken && number == gameNumber)
                receive(made, sender, text);
        };
        if (made.Start(listenOn))
            return made;
        Log.Error($"hosts can't be searched for on port {listenOn}");
        return null;
    }

    private void Send(string text, NetManager from, IPEndPoint to)
    {
        var message = new NetWriter();
        message.WriteInt(gameNumber);
        message.WriteString(text);
        from.SendUnconnectedMessage(message.ToArray(), to);
    }
}
