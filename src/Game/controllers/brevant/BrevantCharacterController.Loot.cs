using Engine.Devices;
using Engine.Pictures;

namespace Torvane;

/// <summary>What a beast has left is seen from afar by its light, so the key for it leads there, too.</summary>
public partial class BrevantCharacterController
{
    private const float LootInSight = 30; // as far as an archer leaves it
    private const float RightHere = 5;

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
        return Gamepads.AreUsed && FindNearestNpc() is not null ? null : (FindNearestPickup() as IGameEntity)?.Entity ?? (BaseGameEntity?)FindPlantAtHand() ?? FindWantedSomeStepsAway();
    }

    /// <summary>
    /// The nearest that was left for him, as long as its light is seen. What lies behind him or at his feet may be below the picture, and
    /// still nobody walks past it to something else.
    /// </summary>
    public ItemDropEntity? FindLootInSight()
    {
        if (PlayingCharacterEntity is not { } character || character.IsDead() || IsFightNear()
            || Gamepads.AreUsed && (FindNearestNpc() is not null || DetectiveBuilding?.FindUsable() is not null)) // the same button is for those
            return null;
        foreach (var drop in _lights!.itemDrops)
        {
            if (drop.Exists() && drop.CanPickupActivate() && drop.Looters.Contains(character.Id)
                && (IsRightHere(drop) || Camera.Main?.Contains(drop.EntityTransform.Position) == true))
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
        FindLootInSight() is { } drop && IsRightHere(drop) ? drop : null;

    // Its sign is gone from so near, or says that it lies here.
    private ItemDropEntity? FindWantedSomeStepsAway()
    {
        foreach (var drop in _lights!.itemDrops)
        {
            if (drop.Exists() && IsRightHere(drop) && drop.CanPickupActivate() && OpenTasks.Want(drop, PlayingCharacterEntity!))
                return drop;
        }
        return null;
    }

    private bool IsRightHere(ItemDropEntity drop) => Vector3.Distance(drop.EntityTransform.Position, EntityTransform.Position) < RightHere;

    private void LookForLights()
    {
        _lights = NearbyEntityDetector.Make("_LootInSight", LootInSight);
        _lights.findItemDrop = true;
    }
}
