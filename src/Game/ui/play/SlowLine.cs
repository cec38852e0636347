using Torvane;

namespace Brevant;

/// <summary>The delay to the server is only of interest while it spoils something. It doesn't flicker around the limit.</summary>
public sealed class SlowLine : Component
{
    private const long Noticed = 250;
    private const long Forgotten = 180;

    [Authored] private GameObject shown = null!;

    protected override void OnFrame()
    {
        var delay = BaseGameNetworkManager.Singleton is { IsClientConnected: true, IsServer: false } manager ? manager.Rtt : 0;
        shown.SetActive(delay > (shown.ActiveSelf ? Forgotten : Noticed));
    }
}
