namespace Torvane;

/// <summary>Tells a scene that games are played on this device or network.</summary>
public partial class LanGameEnableDisableEvents : Component
{
    public AuthoredEvent onEnable = new();
    public AuthoredEvent onDisable = new();

    protected override void OnEnabled()
    {
        if (BaseGameNetworkManager.Singleton is LanRpgNetworkManager)
            onEnable.Invoke();
    }

    protected override void OnDisabled()
    {
        if (BaseGameNetworkManager.Singleton is LanRpgNetworkManager)
            onDisable.Invoke();
    }
}
