using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names what the character could ride or drive from here.</summary>
public sealed class VehicleHint : Component
{
    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    private (VehicleEntity? Vehicle, string? Language) shown;

    protected override void OnLateFrame()
    {
        var found = PlayerCharacterController.Current?.FindNearestVehicle();
        var now = (found, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        hint.SetActive(found is not null);
        if (found is not null)
            text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_GET_ON"), found.Title);
    }
}
