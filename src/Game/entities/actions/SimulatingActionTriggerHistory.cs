namespace Torvane;

/// <summary>How far an action has come: the next trigger point, and how many there are.</summary>
public partial struct SimulatingActionTriggerHistory(int triggerLength)
{
    public int TriggeredIndex = 0;
    public int TriggerLength = triggerLength;
}
