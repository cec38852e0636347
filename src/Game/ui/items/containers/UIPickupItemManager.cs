using System.Globalization;

namespace Torvane;

/// <summary>Shows what lies on the ground near the player. Each record is called like the object that lies there.</summary>
public partial class UIPickupItemManager : NearbyItemsManager
{
    public UIPickupItemList? uiList;

    protected override UICharacterItems? List => uiList;

    protected override string DetectorName => "_ItemDropEntityDetector";

    protected override void Choose(NearbyEntityDetector detector) => detector.findItemDrop = true;

    protected override bool Fill()
    {
        var drops = Detector.itemDrops;
        if (drops.Count > 0)
            uiList?.UpdateData(drops.ConvertAll(Describe));
        return drops.Count > 0;
    }

    private static CharacterItem Describe(ItemDropEntity drop)
    {
        var data = drop.ItemDropData;
        var item = CharacterItem.Create(data.dataId, data.level, data.amount);
        item.id = drop.ObjectId.ToString(CultureInfo.InvariantCulture);
        return item;
    }
}
