using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;

namespace Engine.Net;

// Clients that come by web socket.
public partial class NetworkServer
{
    private readonly List<WebLink> webLinks = [];
    private WebDoor? door;
    private int mostFromWeb;

    /// <summary>Takes web sockets, too, on the same port. False if another program does.</summary>
    /// <param name="certificate">With one, nobody comes in without encryption.</param>
    public bool OpenToWeb(int maxConnections, SslStreamCertificateContext? certificate = null)
    {
        mostFromWeb = maxConnections;
        door = WebDoor.Open(ListenAddress.Length > 0 ? IPAddress.Parse(ListenAddress) : null, Port, certificate);
        if (door is null)
            Log.Error($"{LogTag}: can't take web sockets on port {Port}");
        return door is not null;
    }

    private void PollWeb()
    {
        while (door?.TryTake(out var guest) == true)
        {
            byte[] why = [];
            if (links.Count >= mostFromWeb || !IsWelcome(new(guest.Greeting), guest.From.Address, out var name, out why))
            {
                TurnAway(guest.Socket, why);
                continue;
            }
            var link = new WebLink(guest.Socket, guest.From.ToString(), door.IsSecure, WebLink.MostFromClient)
            {
                Name = name,
                SendsWholeFrames = SendsWholeFrames,
            };
            webLinks.Add(link);
            Join(link);
        }
        for (var i = webLinks.Count - 1; i >= 0 && i < webLinks.Count; i--)
        {
            var link = webLinks[i];
            link.Receive(this);
            if (!link.IsOver || !webLinks.Remove(link))
                continue;
            Leave(link, DisconnectReason.RemoteConnectionClose, SocketError.Success);
        }
    }

    private void StopWeb()
    {
        door?.Dispose();
        door = null;
        webLinks.ForEach(link => link.Close());
        webLinks.Clear();
    }

    // By itself, or each frame would make room for what is handed over here.
    private static void TurnAway(WebSocket socket, byte[] why) => Task.Run(() => WebLink.Refuse(socket, why));
}
