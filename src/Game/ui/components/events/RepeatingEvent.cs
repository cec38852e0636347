/*
 * Raises an event firstDelay seconds after enabling and then at intervals of repeatDelay.
 */
namespace UtilsComponents;

public partial class RepeatingEvent : Component
{
    public float firstDelay;
    public float repeatDelay;
    public AuthoredEvent repeating = new();

    private double next;

    public void Repeating() => repeating.Invoke();

    protected override void OnEnabled() => next = Time.Now + firstDelay;

    protected override void OnFrame()
    {
        if (Time.Now < next)
            return;
        // Counting on from the planned time avoids drift, and the frame time as minimum limits a
        // zero delay to one call a frame.
        next += Math.Max(repeatDelay, Time.Delta);
        Repeating();
    }
}
