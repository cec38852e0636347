using System.Net;
using System.Text;
using Engine.Storage;

namespace Toolkit;

/// <summary>Waits for the id that a reader on another machine sends, and stops listening when it has one.</summary>
public class RfidReceiver
{
    public const int port = 5333;

    public IPAddress ipAddress = IPAddress.Any;

    /// <summary>The machines with readers, which may change at any time. Others in the network could pretend to be anybody.</summary>
    public List<IPAddress> readers = [IPAddress.Loopback];

    private TCPServer? server;
    private volatile string token = "";

    public string Token { get => token; set => token = value; }

    public void Init()
    {
        server = new TCPServer { Accepts = address => readers.Contains(address) };
        server.Init(ipAddress, port, OnRecieveData);
        Token = "";
    }

    public void Start()
    {
        Token = "";
        server?.Start();
    }

    public void Stop() => server?.Stop();

    /// <summary>Runs on the server's thread.</summary>
    public void OnRecieveData(byte[] bytes, int count)
    {
        var text = Encoding.ASCII.GetString(bytes, 0, count);
        if (!Json.TryFromJson<RfidData>(text, out var data) || string.IsNullOrEmpty(data.token))
        {
            Log.Error($"can't serialize json: {text}");
            return;
        }
        Stop();
        Token = data.token; // whoever sees it may start again at once
    }
}
