namespace Brevant;

/// <summary>Wood, cloth and leather are worked here.</summary>
public partial class WorkbenchEntity : CraftStationEntity
{
    protected override StationType StationType => StationType.Workbench;
}
