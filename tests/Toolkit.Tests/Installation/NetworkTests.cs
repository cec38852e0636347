/*
 * Runs TCP and UDP servers, clients and card readers against each other over real loopback
 * sockets, and a keyboard-typed card reader frame by frame. Network callbacks may come on other
 * threads, so results go into blocking collections or an interlocked counter. Starting and
 * connecting take an unknown time, so the tests poll with WaitFor rather than expect a result at
 * once.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine.Devices;

public class NetworkTests : EngineTest
{
    [Fact]
    public void AServerAnswersOnePeerAfterTheOther()
    {
        var heard = new BlockingCollection<string>();
        var server = new TCPServer();
        server.Start(); // not yet
        var port = FreePort();
        server.Init(IPAddress.Loopback, port, (bytes, count) => heard.Add(Encoding.ASCII.GetString(bytes, 0, count)));
        server.Start();
        // Start does not promise that the server already listens, so connecting has to wait for
        // this flag.
        WaitFor(() => server.IsReady);
        for (var i = 0; i < 2; i++)
        {
            using var peer = new TcpClient();
            peer.Connect(IPAddress.Loopback, port);
            peer.GetStream().Write(Encoding.ASCII.GetBytes($"abc{i}"));
            // The server answers what it receives with a byte of 1. Reading it here also makes
            // sure the message was handled before the peer is disposed and the next one connects.
            Assert.Equal(1, peer.GetStream().ReadByte());
        }
        server.Stop();
        // Restarts without a second Init: port and callback are kept, as "again" arriving in the
        // same collection shows.
        server.Start();
        var answered = new BlockingCollection<int>();
        var client = new TCPClient();
        WaitFor(() => TryConnect(client, port, answered));
        client.SendData("again"u8.ToArray());
        Assert.True(answered.TryTake(out var answer, 5000));
        Assert.Equal(1, answer);
        server.Stop();
        // The client has to notice by itself that the other side has gone.
        WaitFor(() => !client.IsConnected);
        client.Stop();
        Assert.Equal(["abc0", "abc1", "again"], heard);
    }

    [Fact]
    public void NothingIsLeftOutWhileTheServerAnswers()
    {
        const int messages = 3000;
        var (heard, port) = (0, FreePort());
        var server = new TCPServer();
        // Adds up bytes, not calls, because TCP may deliver several one-byte sends in a single
        // read.
        server.Init(IPAddress.Loopback, port, (_, count) => Interlocked.Add(ref heard, count));
        server.Start();
        WaitFor(() => server.IsReady);
        var client = new TCPClient();
        client.Init(IPAddress.Loopback, port, null);
        for (var i = 0; i < messages; i++)
            client.SendData([1]);
        WaitFor(() => Volatile.Read(ref heard) == messages);
        client.Stop();
        server.Stop();
    }

    [Fact]
    public void AServerCanStartWhenItsPortIsFreeAgain()
    {
        // Port 0 lets the system choose, and this listener then keeps the port occupied until it
        // is stopped.
        var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var server = new TCPServer();
        server.Init(IPAddress.Loopback, ((IPEndPoint)other.LocalEndpoint).Port, (_, _) => { });
        server.Start();
        // Leaves time for the attempt to fail; without it the flag could be false merely because
        // nothing had been tried yet.
        Thread.Sleep(50);
        Assert.False(server.IsReady);
        other.Stop();
        WaitFor(() =>
        {
            // Runs again with each poll, so Start must bear being called after a failure.
            server.Start();
            return server.IsReady;
        });
        server.Stop();
    }

    [Fact]
    public void AReaderSendsATokenOnce()
    {
        var receiver = new RfidReceiver { ipAddress = IPAddress.Loopback, readers = [] };
        receiver.Init();
        receiver.readers = [IPAddress.Loopback]; // may be known later than the port
        for (var i = 0; i < 3; i++)
        {
            receiver.Start(); // without a stop before
            using var reader = new TcpClient();
            WaitFor(() => TryConnect(reader));
            // An empty token is answered like another message. Waiting for that answer keeps the
            // two messages apart, as TCP itself has no message borders.
            reader.GetStream().Write("{\"token\":\"\"}"u8);
            Assert.Equal(1, reader.GetStream().ReadByte());
            reader.GetStream().Write(Encoding.ASCII.GetBytes($"{{\"token\":\"card {i}\"}}"));
            WaitFor(() => receiver.Token == $"card {i}");
        }
        receiver.Stop();

        // Hides the method of the same name in the class, and connects a plain socket client to
        // the receiver's fixed port. A refusal only means that the receiver is not listening yet.
        static bool TryConnect(TcpClient reader)
        {
            try
            {
                reader.Connect(IPAddress.Loopback, RfidReceiver.port);
                return true;
            }
            catch (SocketException)
            {
                return false;
            }
        }
    }

    [Fact]
    public void DatagramsReachThoseWhoWereHeard()
    {
        var heard = new BlockingCollection<string>();
        var port = FreePort();
        UDPServer.Start(1, port, bytes => heard.Add(Encoding.ASCII.GetString(bytes)));
        // No client has been heard so far, so this reaches nobody and must not fail. The first
        // answer seen below is "all".
        UDPServer.SendData("nobody"u8.ToArray());
        using var client = new UDPClient(IPAddress.Loopback, port);
        var answers = new BlockingCollection<string>();
        client.Connect(FreePort(), bytes => answers.Add(Encoding.ASCII.GetString(bytes)));
        client.SendData("hello"u8.ToArray());
        // The server learns whom to answer from what it receives, so the greeting must have
        // arrived before anything is sent back.
        Assert.True(heard.TryTake(out var text, 5000));
        Assert.Equal("hello", text);
        UDPServer.SendData("all"u8.ToArray());
        Assert.True(answers.TryTake(out text, 5000));
        Assert.Equal("all", text);

        var manager = new UdpManager();
        var managerPort = FreePort();
        manager.InitReceiver(IPAddress.Any, managerPort, bytes => heard.Add(Encoding.ASCII.GetString(bytes)));
        using var sender = new UdpClient();
        sender.Send("AB"u8, new IPEndPoint(IPAddress.Loopback, managerPort));
        Assert.True(heard.TryTake(out text, 5000));
        Assert.Equal("AB", text);
    }

    [Theory]
    [InlineData("ABCDEFGH\r", "ABCDEFGH")]
    [InlineData("ABCDEFG\r", "")]
    [InlineData("ABCDEFGH\r\nX", "ABCDEFGH")]
    [InlineData("ABCD|EFGH\n", "ABCDEFGH")]
    [InlineData("ABCD||||EFGHIJKL\n", "EFGHIJKL")]
    [InlineData("ABCDEFGH!", "ABCDEFGH")]
    [InlineData("ABCDEFGHIJKLM\r", "")]
    public void CardsAreTyped(string typed, string id)
    {
        // Comes before the reader exists, so that it starts at a late time. Single-precision
        // numbers near 3,000,000 lie 0.25 apart, which would swallow short gaps between frames.
        Step(1, 3_000_000); // installations run for months
        var reader = new GameObject("Reader").Add<RFIDKeyboardReader>();
        Step(3);
        // A bar ends a frame. "ABCD|EFGH" spans two frames in a row and stays one card, while four
        // bars put three empty frames in between and the ABCD is dropped.
        foreach (var frame in typed.Split('|'))
        {
            foreach (var letter in frame)
            {
                // Stands for the Enter key itself being pressed, with no line end among the typed
                // characters.
                if (letter == '!')
                    Keyboard.Set(Key.Enter, true);
                else
                    Keyboard.Type(letter);
            }
            Step();
        }
        // Only entries of exactly eight characters come through: 7 and 13 give nothing, and the X
        // after a finished card is never closed by a line end.
        Assert.Equal(id, string.Join(' ', reader.RFIDQueue));
    }

    private static bool TryConnect(TCPClient client, int port, BlockingCollection<int> answered)
    {
        try
        {
            client.Init(IPAddress.Loopback, port, (bytes, count) => answered.Add(bytes[0]));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>
    /// Binding to port 0 makes the system pick a number. The socket is closed on return so that the
    /// caller can bind it.
    /// </summary>
    private static int FreePort()
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }

    /// <summary>
    /// Evaluates the condition over and over, including its side effects, and fails the test after
    /// two minutes.
    /// </summary>
    private static void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(2)));
}
