namespace Brevant;

// Stations share one popup.
public abstract partial class CraftStationEntity
{
    private static readonly PopupPlace<CraftPopup> craftPopup = new();

    /// <summary>Whatever kind of station it is.</summary>
    public static event Action<CraftPopup, StationType>? OnOpenCampFire;

    /// <summary>Closes it if it's open.</summary>
    public async Task OpenCraftPopup(StationType craftType, CALLBACK? onCompleted)
    {
        if (craftPopup.Popup is not null)
        {
            craftPopup.Close();
            return;
        }
        // Who presses twice would be led through a lesson twice at once.
        if (craftPopup.IsOpening || await craftPopup.Open() is not { } popup)
            return;
        popup.Init(this, craftType, craftFormulas);
        popup.SetOnComplete(onCompleted);
        OnOpenCampFire?.Invoke(popup, craftType);
    }
}
