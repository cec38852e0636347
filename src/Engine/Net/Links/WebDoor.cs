using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Net;

/// <summary>Where web sockets knock. Who gets as far as to say who he is waits here for the main thread.</summary>
internal sealed class WebDoor : IDisposable
{
    public readonly record struct Guest(WebSocket Socket, IPEndPoint From, byte[] Greeting);

    // At once. A stranger who only knocks keeps nobody else out.
    private const int MostKnocking = 500;
    private const int MostOfAddress = 20;
    private const int LongestKnocking = 10_000;
    private const int LongestRequest = 8192;
    private const int LongestGreeting = 1024;

    // Fixed by the protocol.
    private const string Signature = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    private readonly TcpListener listener;
    private readonly SslStreamCertificateContext? certificate;
    private readonly ConcurrentQueue<Guest> guests = new();
    private readonly ConcurrentDictionary<IPAddress, int> knocking = new();

    private WebDoor(TcpListener listener, SslStreamCertificateContext? certificate) => (this.listener, this.certificate) = (listener, certificate);

    public bool IsSecure => certificate is not null;

    /// <summary>None if the port is taken.</summary>
    public static WebDoor? Open(IPAddress? address, int port, SslStreamCertificateContext? certificate)
    {
        var listener = address is null ? TcpListener.Create(port) : new TcpListener(address, port);
        try
        {
            listener.Start();
        }
        catch (SocketException)
        {
            return null;
        }
        var door = new WebDoor(listener, certificate);
        Task.Run(door.Listen);
        return door;
    }

    public bool TryTake(out Guest guest) => guests.TryDequeue(out guest);

    public void Dispose()
    {
        listener.Dispose();
        while (guests.TryDequeue(out var guest))
            guest.Socket.Dispose();
    }

    private async Task Listen()
    {
        while (true)
        {
            try
            {
                Admit(await listener.AcceptTcpClientAsync());
            }
            catch (Exception error) when (error is ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            catch (SocketException)
            {
                if (!listener.Server.IsBound)
                    return;
                await Task.Delay(100); // the system may be out of sockets
            }
        }
    }

    private void Admit(TcpClient client)
    {
        if (client.Client.RemoteEndPoint is not IPEndPoint { Address: var address } from || knocking.Count >= MostKnocking)
        {
            client.Dispose();
            return;
        }
        if (knocking.AddOrUpdate(address, 1, (_, count) => count + 1) <= MostOfAddress)
        {
            Task.Run(() => Greet(client, from));
            return;
        }
        client.Dispose();
        Forget(address);
    }

    private async Task Greet(TcpClient client, IPEndPoint from)
    {
        Stream? stream = null;
        try
        {
            using var patience = new CancellationTokenSource(LongestKnocking);
            client.NoDelay = true;
            stream = client.GetStream();
            if (certificate is not null)
            {
                var secure = new SslStream(stream);
                stream = secure;
                await secure.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificateContext = certificate }, patience.Token);
            }
            if (await ReadKey(stream, patience.Token) is not { } key)
                throw new InvalidDataException();
            var answer = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + Signature)));
            await stream.WriteAsync(
                Encoding.ASCII.GetBytes(
                    $"HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: {answer}\r\n\r\n"),
                patience.Token);
            var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
            var greeting = new byte[LongestGreeting];
            var said = await socket.ReceiveAsync(greeting.AsMemory(), patience.Token);
            if (said is not { EndOfMessage: true, MessageType: WebSocketMessageType.Binary })
                throw new InvalidDataException();
            guests.Enqueue(new Guest(socket, from, greeting[..said.Count]));
        }
        catch (Exception)
        {
            // Whatever a stranger does wrong ends there.
            stream?.Dispose();
            client.Dispose();
        }
        finally
        {
            Forget(from.Address);
        }
    }

    private void Forget(IPAddress address)
    {
        if (knocking.AddOrUpdate(address, 0, (_, count) => count - 1) <= 0)
            knocking.TryRemove(new(address, 0));
    }

    // None if it asks for something else.
    private static async Task<string?> ReadKey(Stream stream, CancellationToken token)
    {
        var (data, length) = (new byte[LongestRequest], 0);
        while (!data.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
        {
            var count = length < data.Length ? await stream.ReadAsync(data.AsMemory(length), token) : 0;
            if (count == 0)
                return null;
            length += count;
        }
        const string Name = "Sec-WebSocket-Key:";
        var lines = Encoding.ASCII.GetString(data, 0, length).Split("\r\n");
        return lines[0].StartsWith("GET ", StringComparison.Ordinal)
            ? Array.Find(lines, line => line.StartsWith(Name, StringComparison.OrdinalIgnoreCase))?[Name.Length..].Trim()
            : null;
    }
}
