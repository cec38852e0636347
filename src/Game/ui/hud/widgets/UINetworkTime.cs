/*
 * Writes the round trip time and the server's time each frame, or N/A while there is no
 * connection.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UINetworkTime : Component
{
    public Label? textRtt;
    public Label? textServerTimestamp;

    private const int Unconnected = -1;

    /// <summary>
    /// Null differs from every number, Unconnected too, so the first frame always writes the text.
    /// </summary>
    private int? shownRtt;

    protected override void OnFrame()
    {
        var manager = BaseGameNetworkManager.Singleton;
        // A server counts as connected even without a client.
        var isConnected = manager.Exists() && (manager.IsClientConnected || manager.IsServer);
        var rtt = isConnected ? manager!.Rtt : Unconnected;
        if (rtt != shownRtt)
            textRtt?.Text = isConnected ? TextFormat.Number(rtt, "N0") : "RTT: N/A";
        shownRtt = rtt;
        textServerTimestamp?.Text = "ServerTimestamp: " + (isConnected ? TextFormat.Number(manager!.ServerTimestamp, "N0") : "N/A");
    }
}
