using Engine.Space;

namespace Torvane;

public interface IAimAssistAvoidanceListener
{
    /// <summary>True takes the hit out of the candidates.</summary>
    bool AvoidAimAssist(Hit hit);
}
