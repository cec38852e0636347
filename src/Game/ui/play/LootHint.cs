using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Leads beginners to what a beast has left for them: its light is seen from afar, but the key for it only offered from near.</summary>
public sealed class LootHint : Component
{
    private const float InSight = 15;

    [Authored] private GameObject hint = null!;
    [Authored] private int endLevel;

    private NearbyEntityDetector lights = null!;

    protected override void OnStarted()
    {
        lights = NearbyEntityDetector.Make("_LootInSight", InSight);
        lights.findItemDrop = true;
    }

    protected override void OnDestroyed()
    {
        if (lights.Exists())
            lights.GameObject.Destroy();
    }

    protected override void OnFrame() => hint.SetActive(
        GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && player.Level < endLevel
        && !player.IsDead()
        && PanelAccess.IsNoneOpen
        && hint.Get<Prompt>()!.HasTurn
        && BasePlayerCharacterController.Singleton is PlayerCharacterController controller
        && controller.Exists()
        && controller.FindNearestPickup() is null
        && !controller.IsFoeNear(FightHint.Near)
        && IsAnyLeftFor(player));

    private bool IsAnyLeftFor(BasePlayerCharacterEntity player)
    {
        foreach (var drop in lights.itemDrops)
        {
            if (drop.Exists() && drop.CanPickupActivate() && drop.Looters.Contains(player.Id) && Camera.Main?.Contains(drop.EntityTransform.Position) == true)
                return true;
        }
        return false;
    }
}
