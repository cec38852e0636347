using Torvane;

namespace Brevant;

/// <summary>Leads beginners to what a beast has left for them: they see its light, but don't know yet what that is.</summary>
public sealed class LootHint : Component
{
    [Authored] private GameObject hint = null!;
    [Authored] private int endLevel;

    protected override void OnFrame() => hint.SetActive(
        GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && player.Level < endLevel
        && PanelAccess.IsNoneOpen
        && hint.Get<Prompt>()!.HasTurn
        && BasePlayerCharacterController.Singleton is BrevantCharacterController controller
        && controller.Exists()
        && !controller.ShouldShowPickUpButtons()
        && controller.FindLootInSight() is not null);
}
