using Torvane;

namespace Brevant;

/// <summary>What a station's model is made of.</summary>
public partial struct CraftStationContainer
{
    public GameObject? ModelObject;

    /// <summary>Holds the buttons.</summary>
    public GameObject? InteractableContainer;
    public ClickWorldSpace? OpenCraftPopupButton;
    public ClickWorldSpace? OpenRepairPopupButton;
}
