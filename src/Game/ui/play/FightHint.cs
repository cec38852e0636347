using Torvane;

namespace Brevant;

/// <summary>Tells beginners the keys of a fight while they are in one.</summary>
public sealed class FightHint : Component
{
    [Authored] private int endLevel;
    [Authored] private GameObject[] hints = [];

    // Thumbs have controls that show what they do.
    protected override void OnFrame() => hints.SetActive(
        GameInstance.PlayingCharacterEntity is { } player
        && player.Level < endLevel
        && !player.IsDead()
        && player.PassengingVehicleEntity is null
        && !EnableForMobile.IsMobilePlatform()
        && BasePlayerCharacterController.Singleton is BrevantCharacterController controller
        && controller.Exists()
        && controller.IsHunted());
}
