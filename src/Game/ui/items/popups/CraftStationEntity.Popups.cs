using Torvane;

namespace Brevant;

// What a station does with the player's things. All share one popup of each kind.
public abstract partial class CraftStationEntity
{
    private static readonly PopupPlace<RepairPopup> repairPopup = new();
    private static readonly PopupPlace<ItemSelectionPopup> fuelPopup = new();
    private static CraftStationEntity? usedStation;

    /// <summary>The same one again while it's open.</summary>
    public async Task OpenRepairPopup(CALLBACK? onCompleted)
    {
        if (repairPopup.Popup is not null || await repairPopup.Open() is not { } popup)
            return;
        usedStation = this;
        popup.SetOnComplete(onCompleted);
        popup.Init(this);
        popup.ChooseFirst();
    }

    /// <summary>Those that were opened here.</summary>
    public void CloseItemPopups()
    {
        if (usedStation != this)
            return;
        usedStation = null;
        repairPopup.Close();
        fuelPopup.Close();
    }

    protected async Task OpenFuelPanel(Action<int, int> light, Action<TextWrapper, int> describe)
    {
        if (fuelPopup.Popup is not null || await fuelPopup.Open() is not { } popup)
            return;
        usedStation = this;
        popup.Init(LocalizeManager.Instance.GetText("TEXT_SELECT_FUEL"), new() { includeFuel = true }, light, true, 1);
        popup.OnDisplaySeletecedItemDetail = describe;
        popup.ChooseCommonest();
    }
}
