namespace Brevant;

/// <summary>On the model of a station.</summary>
public partial class CraftStationCollector : Component
{
    [Authored] protected CraftStationContainer container;

    public CraftStationContainer GetContainer() => container;
}
