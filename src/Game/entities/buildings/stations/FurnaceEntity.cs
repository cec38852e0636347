namespace Brevant;

/// <summary>Turns ore into metal.</summary>
public partial class FurnaceEntity : CraftStationEntity
{
    protected override StationType StationType => StationType.Furnace;
}
