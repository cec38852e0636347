/*
 * Compares the processor time of a MainLoop.Step, in which MovingWorld sends the state of 500
 * walkers, with that of a PlainServer that sends blank packets of the same number and average size
 * to 50 clients of its own. Run connects and settles the clients first, then counts the packets of
 * one step, because PlainServer is built from that count. After that two Cost objects take turns
 * for 12 rounds, and each keeps its best. The clients are polled only between the measurements, so
 * their work stays out of the figures.
 */
using System.Numerics;
using Engine;
using Engine.Net;
using LiteNetLib;

/// <summary>
/// A server's tick with 500 moving objects that 50 clients see, against a loop that hands the same packets to the library.
/// Counted is the processor time of all threads, because most of the library's work happens in its own.
/// </summary>
public sealed class NetworkBenchmark : IBenchmark
{
    private const int Objects = 500;
    private const int Clients = 50;
    private const int Ticks = 100;
    private const int Rounds = 12;

    public string Name => "net";

    public bool Run()
    {
        MainLoop.Reset();
        var world = new GameObject("world").Add<MovingWorld>();
        (world.networkPort, world.maxConnections) = (0, Clients);
        world.StartServer();
        // networkPort is 0, so the clients have to ask the server for its port, which they can do
        // only after StartServer.
        var listeners = new Listeners(world.Server.Port);
        // Joining needs both sides to move on, so each turn steps the server and then polls the
        // clients, until all 50 are among the players.
        while (world.Players.Count < Clients)
            Turn(listeners);
        foreach (var player in world.Players)
            world.SetReady(player);
        for (var i = 0; i < Objects; i++)
            world.Add(new Vector3(i, 0, -i));
        // What joining and spawning sends is taken in during these turns and dropped by Forget, so
        // that the counts below belong to the single step of 0.05.
        for (var i = 0; i < 50; i++)
            Turn(listeners);
        listeners.Forget();
        MainLoop.Step(0.05);
        // Each call sleeps for 5 ms, which gives the packets of that one step at least 100 ms to
        // arrive before they are counted.
        for (var i = 0; i < 20; i++)
            listeners.Listen();
        var (count, size) = listeners.PacketsEach;
        Console.WriteLine($"   {count} packets of {size} bytes to each client; {count * size * world.tickRate / Objects} bytes per object and second");

        using var plain = new PlainServer(count, size);
        var ours = new Cost(() => MainLoop.Step(0.05));
        var theirs = new Cost(plain.Tick);
        for (var i = 0; i < Rounds; i++)
        {
            ours.Measure();
            theirs.Measure();
            // A round is 200 ticks with 3 ms of sleep after each, in which no client answers;
            // polling once a round keeps that silence far below the 60 seconds of
            // DisconnectTimeout.
            listeners.Listen();
            plain.Listeners.Listen();
        }
        world.StopServer();
        listeners.Stop();
        Console.WriteLine($"   allocated a tick: {ours.Bytes:F0} bytes");
        // Fewer than 100 bytes over the 100 ticks of the best round still pass, since the memory
        // counter covers all threads of the process.
        return Measure.Ratio("a tick", ours.Microseconds, theirs.Microseconds, 1.5) & ours.Bytes < 1;
    }

    private static void Turn(Listeners listeners)
    {
        MainLoop.Step(0.001);
        listeners.Listen();
    }

    /// <summary>The best of several rounds, so that two ways can take turns on a machine that has other things to do.</summary>
    private sealed class Cost(Action tick)
    {
        private bool isWarm;

        public double Microseconds { get; private set; } = double.MaxValue;

        public double Bytes { get; private set; } = double.MaxValue;

        public void Measure()
        {
            // Only the first call runs these 30 extra ticks; later calls find isWarm set and skip
            // the loop.
            for (var i = 0; i < 30 && !isWarm; i++)
                tick(); // the library's pool is to be as large as it ever gets
            isWarm = true;
            // The processor time read below is that of the whole process, so threads of the
            // library get a moment to finish what earlier ticks, perhaps the other side's, left to
            // them.
            Thread.Sleep(20);
            var memory = GC.GetTotalAllocatedBytes(true);
            var before = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Ticks; i++)
            {
                tick();
                Thread.Sleep(3); // the library's thread sends meanwhile
            }
            var spent = Environment.CpuUsage.TotalTime - before;
            // Sleeping uses no processor time, so the pauses don't count: 30 ms spent over 100
            // ticks make 300 us a tick.
            Microseconds = Math.Min(Microseconds, spent.TotalMicroseconds / Ticks);
            Bytes = Math.Min(Bytes, (GC.GetTotalAllocatedBytes(true) - memory) / (double)Ticks);
        }
    }

    /// <summary>Clients that cost nothing while a server is measured: they only listen when told to.</summary>
    private sealed class Listeners
    {
        private readonly NetManager[] clients = new NetManager[Clients];
        private int packets;
        private int bytes;

        public Listeners(int port)
        {
            for (var i = 0; i < Clients; i++)
            {
                var listener = new EventBasedNetListener();
                // The library raises this event inside PollEvents, on the thread that calls
                // Listen, so plain integers are enough for counting.
                listener.NetworkReceiveEvent += (_, data, _, _) =>
                {
                    packets++;
                    bytes += data.AvailableBytes;
                };
                clients[i] = new NetManager(listener) { ChannelsCount = 16, AutoRecycle = true, DisconnectTimeout = 60_000 };
                // In manual mode the library starts no threads for a client; nothing is received
                // or sent in its name until ManualUpdate. Port 0 takes any free one, so 50 clients
                // fit on one machine.
                clients[i].StartInManualMode(0);
                clients[i].Connect("127.0.0.1", port, "");
            }
        }

        /// <summary>
        /// Whole numbers from the totals of all clients: 400 packets with 480,000 bytes give 8
        /// packets a client of 1,200 bytes each. Without any packet the divisor is 1, so the size
        /// is 0 and nothing is divided by zero.
        /// </summary>
        public (int Count, int Size) PacketsEach => (packets / Clients, bytes / Math.Max(packets, 1));

        public void Forget() => packets = bytes = 0;

        public void Listen()
        {
            foreach (var client in clients)
            {
                client.PollEvents();
                // The 5 is the time in milliseconds that the library is told has passed, in step
                // with the sleep at the end of each call.
                client.ManualUpdate(5);
            }
            Thread.Sleep(5);
        }

        public void Stop()
        {
            foreach (var client in clients)
                client.Stop();
        }
    }

    /// <summary>The library without any layer: packets of the same number and size.</summary>
    private sealed class PlainServer : IDisposable
    {
        private readonly NetManager server;
        private readonly List<NetPeer> peers = [];
        private readonly int count;
        private readonly byte[] data;

        public PlainServer(int count, int size)
        {
            (this.count, data) = (count, new byte[size]);
            var listener = new EventBasedNetListener();
            listener.ConnectionRequestEvent += request => request.Accept();
            server = new NetManager(listener) { ChannelsCount = 16, UpdateTime = 5, PacketPoolSize = 20_000, DisconnectTimeout = 60_000 };
            server.Start(0);
            Listeners = new Listeners(server.LocalPort);
            // Requests are accepted inside PollEvents, so the server has to be polled along with
            // its clients; the list of peers is filled only once all 50 are connected, as Tick
            // never refreshes it.
            while (server.ConnectedPeersCount < Clients)
            {
                server.PollEvents();
                Listeners.Listen();
            }
            server.GetConnectedPeers(peers);
        }

        public Listeners Listeners { get; }

        public void Tick()
        {
            server.PollEvents();
            foreach (var peer in peers)
            {
                // Channel and delivery are those of Walker.SendState, so both sides ask the same
                // of the library; the content of the packets doesn't matter here.
                for (var i = 0; i < count; i++)
                    peer.Send(data, 3, DeliveryMethod.Sequenced);
            }
            // Wakes the library's thread at once; otherwise the packets could wait for its next
            // turn, up to the UpdateTime of 5 ms.
            server.TriggerUpdate();
        }

        public void Dispose()
        {
            server.Stop();
            Listeners.Stop();
        }
    }

    private sealed class MovingWorld : WorldNetworkManager
    {
        private readonly List<Walker> movers = [];

        public void Add(Vector3 place)
        {
            var mover = new GameObject("mover").Add<Walker>();
            mover.Transform.Position = place;
            Assets.NetworkSpawn(mover.Identity);
            movers.Add(mover);
        }

        public override void OnServerUpdate(uint tick)
        {
            base.OnServerUpdate(tick);
            // Read once, so that all states sent in one tick carry the same time.
            var now = ServerTimestamp;
            foreach (var mover in movers)
                mover.SendState(now);
        }
    }

    /// <summary>Sends its place the way entities of the game do.</summary>
    private sealed class Walker : NetworkBehaviour
    {
        /// <summary>
        /// Shared by all walkers, which send one after the other. Each message therefore has to
        /// begin with Reset, or it would still contain the one before.
        /// </summary>
        private static readonly NetWriter message = new();

        public void SendState(long now)
        {
            Transform.Position += Vector3.UnitX * 0.1f;
            message.Reset();
            message.WritePackedUShort(119);
            message.WritePackedUInt(ObjectId);
            message.WritePackedLong(now);
            message.WriteByte(1);
            message.WriteVector3(Transform.Position);
            SendPacketToSubscribers(message, Delivery.Sequenced, 3);
        }
    }
}
