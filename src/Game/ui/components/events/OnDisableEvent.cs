/*
 * Raises onDisable when the component is disabled, at once or after the delay.
 */
namespace UtilsComponents;

public partial class OnDisableEvent : Component
{
    public AuthoredEvent onDisable = new();
    public float delay;

    public void Trigger() => onDisable.Invoke();

    protected override void OnDisabled() => DelayedEvent.Trigger(delay, Trigger);
}
