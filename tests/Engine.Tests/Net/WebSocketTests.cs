/*
 * Connects a NetworkClient to a NetworkServer on the loopback address, mostly over web sockets,
 * and checks messages, refusals, leaving and certificates. A test calls Open to start the server
 * on a port that also takes web sockets, then Knock to begin a connection, then Until, which
 * drives both ends in turn. How a connection ended is kept in why and farewell, which the client's
 * Disconnected event fills.
 */
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Engine.Net;
using Engine.Storage;

public sealed class WebSocketTests : EngineTest
{
    private readonly NetworkServer server = new() { ConnectionKey = "key", ListenAddress = "127.0.0.1" };
    private readonly NetworkClient client = new() { ConnectionKey = "key", Name = "ada" };
    private DisconnectReason? why;
    private byte[] farewell = [];

    public WebSocketTests() => client.Disconnected += (reason, _, data) => (why, farewell) = (reason, data);

    public override void Dispose()
    {
        client.Stop();
        server.Stop();
        base.Dispose();
    }

    [Fact]
    public void MessagesGoBothWaysUntilTheServerSaysFarewell()
    {
        Open();
        List<int> sizes = [];
        server.RegisterMessage(5, message =>
        {
            sizes.Add(message.Reader.Remaining);
            // The answer is a hundred times as long as the message, so the last one, of 10,000
            // bytes, brings back 1,000,000.
            server.Send(message.ConnectionId, 6, writer => writer.WriteRaw(new byte[message.Reader.Remaining * 100]));
        });
        var last = 0;
        client.RegisterMessage(6, message => last = message.Reader.Remaining);
        Knock(isSecure: false);
        Until(() => client.IsConnected && server.Links.Count == 1);
        Assert.Equal(("ada", false), (server.GetName(0), server.Links.Single().IsSecure));
        for (var size = 1; size <= 10_000; size *= 10)
            client.Send(5, writer => writer.WriteRaw(new byte[size]));
        Until(() => last == 1_000_000);
        Assert.Equal([1, 10, 100, 1000, 10_000], sizes);
        server.Disconnect(0, [1, 2]);
        Until(() => why is not null && server.Links.Count == 0);
        Assert.Equal(DisconnectReason.RemoteConnectionClose, why);
        Assert.Equal([1, 2], farewell);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHasAnotherEditionIsToldWhyHeIsRefused(bool isWeb)
    {
        server.Edition = new Edition(1, "1.2.0");
        // The refusal carries what the server read of the client's edition: "1.10.0" has 6
        // characters once the line break is gone, and its number is 2.
        server.ExplainRefusal = theirs => [(byte)theirs.Version.Length, (byte)theirs.Number];
        Open();
        client.Edition = new Edition(2, "1.10.0\n"); // no line of its own in the log
        Enter();
        Until(() => why is not null);
        Assert.Equal(DisconnectReason.ConnectionRejected, why);
        Assert.Equal([6, 2], farewell);
        // The version still differs from the server's but the number is the same, and that is
        // enough to be let in.
        client.Edition = new Edition(1, "");
        Enter();
        Until(() => client.IsConnected);

        void Enter()
        {
            if (isWeb)
                Knock(isSecure: false);
            else
                Assert.True(client.Start("127.0.0.1", server.Port));
        }
    }

    [Fact]
    public void AServerHearsOfAClientThatLeaves()
    {
        Open();
        Knock(isSecure: false);
        Until(() => server.Links.Count == 1);
        client.Stop();
        Until(() => server.Links.Count == 0);
    }

    [Fact]
    public void StrangersAreRefusedAndKeepNobodyOut()
    {
        Open();
        // Both connections stay open until the test ends, one without a word and one with 20,000
        // random bytes. The server has to refuse and admit others meanwhile.
        using var silent = new TcpClient("127.0.0.1", server.Port);
        using var loud = new TcpClient("127.0.0.1", server.Port);
        loud.GetStream().Write(RandomNumberGenerator.GetBytes(20_000));
        client.ConnectionKey = "other";
        Knock(isSecure: false);
        Until(() => why is not null);
        Assert.Equal(DisconnectReason.ConnectionRejected, why);
        client.ConnectionKey = "key";
        Knock(isSecure: false);
        Until(() => client.IsConnected);
    }

    [Fact]
    public void ACertificateThatNobodyVouchesForIsNotBelieved()
    {
        var file = Path.Combine(Directory.CreateDirectory(AppFolders.Data).FullName, "server.pfx");
        using (var key = ECDsa.Create(ECCurve.NamedCurves.nistP256))
        using (var made = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1)))
            File.WriteAllBytes(file, made.Export(X509ContentType.Pfx, "word"));
        // The certificate is signed with its own key, so the client's check fails and the
        // connection never opens.
        Open(Certificates.Read(file, "word"));
        Knock(isSecure: true);
        Until(() => why is not null);
        Assert.Equal(DisconnectReason.ConnectionFailed, why);

        using var trusting = new ClientWebSocket();
        // This socket accepts any certificate, which gets it past the check above. It isn't a
        // NetworkClient, so the greeting has to be written and sent by hand before the server
        // counts a link.
        trusting.Options.RemoteCertificateValidationCallback = (_, _, _, _) => true;
        Finish(Task.Run(() => trusting.ConnectAsync(new Uri($"wss://127.0.0.1:{server.Port}"), default)));
        var greeting = Greeting.Write(client).CopyData();
        Finish(Task.Run(() => trusting.SendAsync(greeting, WebSocketMessageType.Binary, true, default)));
        Until(() => server.Links.Count == 1);
        Assert.True(server.Links.Single().IsSecure);
    }

    // A number that is free for datagrams may be taken for web sockets.
    private void Open(SslStreamCertificateContext? certificate = null)
    {
        // Port 0 may give another number at each start, so a failed try stops the server and
        // starts over, up to 20 times.
        for (var tries = 0; tries < 20; tries++)
        {
            Assert.True(server.Start(0, 10));
            if (server.OpenToWeb(10, certificate))
                return;
            server.Stop();
        }
        Assert.Fail("no port is free");
    }

    private void Knock(bool isSecure)
    {
        // An older refusal must be gone, or the next wait for why would end at once.
        why = null;
        Assert.True(client.StartWeb("127.0.0.1", server.Port, isSecure));
    }

    private void Until(Func<bool> holds)
    {
        for (var patience = new Patience(60); !holds(); Thread.Sleep(1))
        {
            Assert.False(patience.IsOver);
            server.Poll();
            client.Poll();
            server.Flush();
            client.Flush();
        }
    }
}
