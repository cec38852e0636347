/*
 * Raises onEnable when enabled, at once or after the delay, and keeps enabled check points in a
 * static list, so that TriggerLastCheckPoint on any instance triggers the latest.
 */
namespace UtilsComponents;

/// <summary>Check points remember in which order they were enabled.</summary>
public partial class OnEnableEvent : Component
{
    private static readonly LiveList<OnEnableEvent> checkPoints = [];

    public AuthoredEvent onEnable = new();
    public float delay;
    public bool isCheckPoint;

    public void Trigger() => onEnable.Invoke();

    public void TriggerLastCheckPoint()
    {
        if (checkPoints is [.., var last])
            last.Trigger();
    }

    protected override void OnEnabled()
    {
        DelayedEvent.Trigger(delay, Trigger);
        if (!isCheckPoint)
            return;
        // Removing first keeps each check point in the list once and moves it to the end.
        checkPoints.Remove(this);
        checkPoints.Add(this);
    }

    protected override void OnDisabled() => checkPoints.Remove(this);
}
