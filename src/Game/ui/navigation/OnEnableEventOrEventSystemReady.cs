using UtilsComponents;

namespace Torvane;

/// <summary>Also tells when another scene is ready for keys.</summary>
public partial class OnEnableEventOrEventSystemReady : OnEnableEvent
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventSystemManager.onEventSystemReady += Trigger;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventSystemManager.onEventSystemReady -= Trigger;
    }
}
