using Engine.Devices;
using Engine.Pictures;

namespace Torvane;

/// <summary>What a beast has left is seen from afar by its light, so the key for it leads there, too.</summary>
public partial class BrevantCharacterController
{
    private const float LootInSight = 15;
    private const float RightAhead = 5;

    private NearbyEntityDetector? _lights;

    /// <summary>What the key for picking up is for, at hand or some steps away: what a fight has left comes before stones and plants.</summary>
    public BaseGameEntity? FindNextToTake()
    {
        if ((FindLootAtHand() ?? FindLootSomeStepsAway()) is { } loot)
            return loot;
        // Nobody bends down for stones while he is bitten, but for what he has come for.
        if (IsHunted())
            return FindWantedAtHand();
        // A gamepad has one button for people and things.
        return Gamepads.AreUsed && FindNearestNpc() is not null ? null : (FindNearestPickup() as IGameEntity)?.Entity ?? FindPlantAtHand();
    }

    /// <summary>The nearest that was left for him, unless he has others to think of.</summary>
    public ItemDropEntity? FindLootInSight()
    {
        if (PlayingCharacterEntity is not { } character || character.IsDead() || IsFoeNear(Brevant.FightHint.Near)
            || Gamepads.AreUsed && (FindNearestNpc() is not null || DetectiveBuilding?.FindUsable() is not null)) // the same button is for those
            return null;
        foreach (var drop in _lights!.itemDrops)
        {
            if (drop.Exists() && drop.CanPickupActivate() && drop.Looters.Contains(character.Id) && Camera.Main?.Contains(drop.EntityTransform.Position) == true)
                return drop;
        }
        return null;
    }

    private ItemDropEntity? FindLootAtHand()
    {
        foreach (var thing in ItemDropEntityDetector.pickupActivatableEntities)
        {
            if (thing is ItemDropEntity drop && drop.Exists() && drop.CanPickupActivate() && drop.Looters.Contains(PlayingCharacterEntity!.Id))
                return drop;
        }
        return null;
    }

    private ItemDropEntity? FindWantedAtHand()
    {
        foreach (var thing in ItemDropEntityDetector.pickupActivatableEntities)
        {
            if (thing is ItemDropEntity drop && drop.Exists() && drop.CanPickupActivate() && OpenTasks.Want(drop, PlayingCharacterEntity!))
                return drop;
        }
        return null;
    }

    /// <summary>So near that its key is named as if it were at hand.</summary>
    private ItemDropEntity? FindLootSomeStepsAway() =>
        FindLootInSight() is { } drop && Vector3.Distance(drop.EntityTransform.Position, PlayingCharacterEntity!.EntityTransform.Position) < RightAhead ? drop : null;

    private void LookForLights()
    {
        _lights = NearbyEntityDetector.Make("_LootInSight", LootInSight);
        _lights.findItemDrop = true;
    }
}
