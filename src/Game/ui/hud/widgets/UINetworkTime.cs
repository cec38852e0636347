using Engine.Widgets;

namespace Torvane;

public partial class UINetworkTime : Component
{
    public Label? textRtt;
    public Label? textServerTimestamp;

    protected override void OnFrame()
    {
        var isConnected = BaseGameNetworkManager.Singleton is { } manager && manager.Exists() && (manager.IsClientConnected || manager.IsServer);
        textRtt?.Text = isConnected ? TextFormat.Number(BaseGameNetworkManager.Singleton!.Rtt, "N0") : "RTT: N/A";
        textServerTimestamp?.Text = "ServerTimestamp: " + (isConnected ? TextFormat.Number(BaseGameNetworkManager.Singleton!.ServerTimestamp, "N0") : "N/A");
    }
}
