namespace Brevant;

/// <summary>Meals for more than one day.</summary>
public partial class KitchenEntity : CraftStationEntity
{
    protected override StationType StationType => StationType.Kitchen;

    public override void OnOpenCraftPopup() => OnOpenCookPopup();

    public void OnOpenCookPopup() => base.OnOpenCraftPopup();
}
