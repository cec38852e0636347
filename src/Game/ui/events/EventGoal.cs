using Torvane;

namespace Brevant;

/// <summary>Where an event is decided. A sign with the metres in the picture and a pin on the maps lead there.</summary>
public sealed class EventGoal : Component
{
    private readonly PopupPlace<NavigatorPopup> signs = new();

    protected override void OnFrame()
    {
        if (signs.Popup is null && !signs.IsOpening && GameInstance.PlayingCharacterEntity.Exists())
            Show().Forget();
    }

    protected override void OnDestroyed() => signs.Close();

    private async Task Show()
    {
        if (await signs.Open() is { } popup && this.Exists())
            popup.AddNewTarget(Transform, ENavigatorType.MAINQUEST, -1);
    }
}
