using Engine.Net;

namespace Torvane;

/// <summary>The owner of a character tells the others that its attack or skill has reached a trigger point.</summary>
public partial struct SimulateActionTriggerData : INetRecord
{
    public int simulateSeed;
    public byte triggerIndex;
    public AimPosition aimPosition;
}
