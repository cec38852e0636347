/*
 * Compares the nearest vehicle and the language with what was last shown, and touches the hint
 * only when either differs. Apart from that, it remembers in a static field what was ridden on
 * which map, so that the memory outlasts this component.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names what the character could ride or drive from here.</summary>
public sealed class VehicleHint : Component
{
    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    // Whoever goes to another map arrives on foot, and in a new screen.
    private static (BaseMapInfo? Map, string Title)? ridden;

    private (VehicleEntity? Vehicle, string? Language) shown;

    protected override void OnLateFrame()
    {
        // Comes before the early return below, which ends most frames in which nothing changed.
        TellWhatStayedBehind();
        var found = PlayerCharacterController.Current?.FindNearestVehicle();
        var now = (found, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        hint.SetActive(found is not null);
        if (found is not null)
            text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_GET_ON"), found.Title);
    }
    private static void TellWhatStayedBehind()
    {
        // Without a player the memory is kept, so it survives the change of map.
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var map = BaseGameNetworkManager.CurrentMapInfo;
        if (player.PassengingVehicleEntity is VehicleEntity { IsSceneObject: true } vehicle)
        {
            if (ridden?.Map != map)
                ridden = (map, vehicle.Title);
        }
        else if (ridden is var (left, title))
        {
            // Forgotten either way: getting off on the same map says nothing, and another map is
            // told of once.
            ridden = null;
            if (left != map)
                ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_BACK_IN_STABLE"), title));
        }
    }
}
