using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

/// <summary>
/// Stands between clients and a server on this machine and behaves like a bad line; the seed fixes what gets lost. The server
/// sees every client at an address of its own.
/// </summary>
public sealed class UdpRelay : IDisposable
{
    private readonly Socket front = Open(IPAddress.Loopback);
    private volatile IPEndPoint server;
    private readonly double loss;
    private readonly double delay;
    private readonly double jitter;
    private readonly Random random;
    private readonly Dictionary<EndPoint, Socket> backs = [];
    private readonly PriorityQueue<(Socket From, EndPoint To, byte[] Data), (double, int)> travelling = new();
    private readonly byte[] buffer = new byte[65536];
    private readonly Thread thread;
    private volatile bool isOver;

    /// <summary>Loss from 0 to 1, each way; delays in seconds, each way. The jitter comes on top and can change the order.</summary>
    public UdpRelay(int serverPort, double loss, double delay, double jitter, int seed)
    {
        server = new IPEndPoint(IPAddress.Loopback, serverPort);
        (this.loss, this.delay, this.jitter, random) = (loss, delay, jitter, new Random(seed));
        thread = new Thread(Run) { IsBackground = true };
        thread.Start();
    }

    public int Port => ((IPEndPoint)front.LocalEndPoint!).Port;

    /// <summary>From now on another server gets what the clients send.</summary>
    public void LeadTo(int serverPort) => server = new IPEndPoint(IPAddress.Loopback, serverPort);

    public int Passed { get; private set; }

    public int Dropped { get; private set; }

    public void Dispose()
    {
        isOver = true;
        thread.Join();
        front.Dispose();
        foreach (var back in backs.Values)
            back.Dispose();
    }

    private static Socket Open(IPAddress address)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
        socket.Bind(new IPEndPoint(address, 0));
        return socket;
    }

    private void Run()
    {
        while (!isOver)
        {
            while (Take(front, out var sender, out var data))
            {
                if (!backs.TryGetValue(sender, out var back))
                    backs[sender] = back = Open(new IPAddress([127, 0, 0, (byte)(backs.Count % 250 + 2)]));
                Carry(back, server, data);
            }
            foreach (var (client, back) in backs)
            {
                while (Take(back, out _, out var data))
                    Carry(front, client, data);
            }
            while (travelling.TryPeek(out var packet, out var due) && due.Item1 <= Now)
            {
                travelling.Dequeue();
                Try(() => packet.From.SendTo(packet.Data, packet.To));
            }
            Thread.Sleep(1);
        }
    }

    private static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    private bool Take(Socket socket, out EndPoint sender, out byte[] data)
    {
        EndPoint from = new IPEndPoint(IPAddress.Any, 0);
        var count = socket.Available > 0 ? Try(() => socket.ReceiveFrom(buffer, ref from)) : 0;
        sender = from;
        data = buffer[..count];
        return count > 0;
    }

    private void Carry(Socket from, EndPoint to, byte[] data)
    {
        if (random.NextDouble() < loss)
        {
            Dropped++;
            return;
        }
        Passed++;
        travelling.Enqueue((from, to, data), (Now + delay + random.NextDouble() * jitter, Passed));
    }

    // A port nobody listens on is no reason to end.
    private static int Try(Func<int> work)
    {
        try
        {
            return work();
        }
        catch (SocketException)
        {
            return 0;
        }
    }
}
