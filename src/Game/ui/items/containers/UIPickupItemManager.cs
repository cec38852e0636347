using System.Globalization;

namespace Torvane;

/// <summary>Shows what lies on the ground near the player. Each record is called like the object that lies there.</summary>
public partial class UIPickupItemManager : NearbyItemsManager
{
    public UIPickupItemList? uiList;

    private int offered;

    protected override UICharacterItems? List => uiList;

    protected override string DetectorName => "_ItemDropEntityDetector";

    protected override void Choose(NearbyEntityDetector detector) => detector.findItemDrop = true;

    protected override bool Fill()
    {
        var drops = Detector.itemDrops.FindAll(IsOffered);
        offered = drops.Count;
        if (drops.Count > 0)
            uiList?.UpdateData(drops.ConvertAll(Describe));
        return drops.Count > 0;
    }

    // What is somebody else's at first can be taken later.
    protected override void OnFrame()
    {
        var count = 0;
        foreach (var drop in Detector.itemDrops)
        {
            if (IsOffered(drop))
                count++;
        }
        if (count != offered)
            OnUpdateList();
    }

    private static bool IsOffered(ItemDropEntity drop) => drop.Exists() && drop.CanPickupActivate();

    private static CharacterItem Describe(ItemDropEntity drop)
    {
        var data = drop.ItemDropData;
        var item = CharacterItem.Create(data.dataId, data.level, data.amount);
        item.id = drop.ObjectId.ToString(CultureInfo.InvariantCulture);
        return item;
    }
}
