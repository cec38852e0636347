using Engine.Net;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What friends type who don't find this game by themselves.</summary>
public sealed class HostAddress : Component
{
    protected override void OnCreated()
    {
        var manager = BaseGameNetworkManager.Singleton as LanRpgNetworkManager;
        var address = manager is { IsServer: true, startType: GameStartType.Host } ? LanDiscovery.FindOwnAddress() : null;
        Get<Label>()!.Text = address is null ? "" : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_FRIENDS_JOIN_AT"), address, manager!.networkPort);
        GameObject.SetActive(address is not null);
    }
}
