using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Old lines of the chat leave the view free, until somebody speaks or writes.</summary>
public sealed class FadesInSilence : Component
{
    private const double Patience = 30;

    /// <summary>Where the player writes.</summary>
    [Authored] private GameObject row = null!;

    private WidgetGroup group = null!;
    private double lastTime;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnEnabled()
    {
        lastTime = Time.UnscaledNow;
        ClientGenericActions.onClientReceiveChatMessage += Hear;
    }

    protected override void OnDisabled() => ClientGenericActions.onClientReceiveChatMessage -= Hear;

    protected override void OnFrame()
    {
        if (row.ActiveSelf)
            lastTime = Time.UnscaledNow;
        group.Opacity = (float)Math.Clamp(lastTime + Patience - Time.UnscaledNow, 0, 1);
    }

    private void Hear(ChatMessage message) => lastTime = Time.UnscaledNow;
}
