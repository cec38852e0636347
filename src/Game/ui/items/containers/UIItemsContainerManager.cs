/*
 * Has the detector look for containers and passes the first one found to the list, while the base
 * class shows or hides the list by what Fill returns.
 */
namespace Torvane;

/// <summary>Shows the nearest of what others have left behind.</summary>
public partial class UIItemsContainerManager : NearbyItemsManager
{
    public UIItemsContainer? uiList;

    protected override UICharacterItems? List => uiList;

    protected override string DetectorName => "_ItemsContainerEntityDetector";

    protected override void Choose(NearbyEntityDetector detector) => detector.findItemsContainer = true;

    protected override bool Fill()
    {
        if (Detector.itemsContainers.Count == 0)
            return false;
        // Only entry 0 is shown, so the order the detector keeps decides which container it is.
        uiList?.UpdateData(Detector.itemsContainers[0]);
        return true;
    }
}
