/*
 * Finds what the character can act on and sets it off. The searches among what is near go through
 * the lists of the two detectors and take the first entry that exists and can be used, so
 * "nearest" there means first in the list. Distances are measured only for somebody clicked on,
 * for people with work farther off, and for heaps and loot. Picking up takes the whole heap around
 * the first thing, and Use and Take first end going along with another player.
 */
using Engine.Devices;

namespace Torvane;

/// <summary>What lies within reach: talking, using, picking up.</summary>
public partial class PlayerCharacterController
{
    private const float BehindFire = 4.5f;

    /// <summary>
    /// Remembers whose button already has its callback, and which buttons to hide once their
    /// players are no longer near.
    /// </summary>
    private readonly Dictionary<IActivatableEntity, ClickWorldSpace> dictPlayerClick = [];

    public override bool ShouldShowActivateButtons() => !ConstructingBuildingEntity.Exists() && FindNearestNpc() is not null;

    /// <summary>Who can be talked to right here: first whoever has something for the player.</summary>
    public NpcEntity? FindNearestNpc()
    {
        NpcEntity? nearest = null;
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (entity is not NpcEntity npc || !npc.Exists() || !entity.CanActivate())
                continue;
            if (npc.HasWork)
                return npc;
            // Only the first one is kept, and the loop goes on just in case somebody with work
            // comes later. Of A without work and B with it, B is returned; if neither has any, A.
            nearest ??= npc;
        }
        return nearest;
    }

    /// <summary>
    /// Whom the key for talking means: whom the player has clicked on, else who is near. Whoever has something for him may stand behind a fire.
    /// </summary>
    public NpcEntity? FindAddressed()
    {
        // Whoever was clicked on comes even before somebody with work, and needn't be in the
        // detector's list, only nearer than FewSteps.
        if (SelectedEntity is NpcEntity chosen && chosen.Exists() && chosen.CanActivate()
            && Vector3.Distance(chosen.EntityTransform.Position, EntityTransform.Position) < FewSteps)
            return chosen;
        if (FindNearestNpc() is { } near)
            return near;
        if (Gamepads.AreUsed) // the same button is for the fire
            return null;
        // The limit is also the first value to beat: somebody exactly 4.5 away is left out, one at
        // 4.4 is taken, and one at 4.2 then replaces him.
        var (nearest, least) = ((NpcEntity?)null, BehindFire);
        foreach (var sign in NpcQuestIndicator.All)
        {
            if (sign.npcEntity is not { HasWork: true } npc || !npc.Exists() || !npc.CanActivate())
                continue;
            var distance = Vector3.Distance(npc.EntityTransform.Position, EntityTransform.Position);
            if (distance < least)
                (nearest, least) = (npc, distance);
        }
        return nearest;
    }

    public override bool ShouldShowHoldActivateButtons() => !ConstructingBuildingEntity.Exists() && FindNearestHoldActivatable() is not null;

    public override bool ShouldShowPickUpButtons() => FindNearestPickup() is not null;

    /// <summary>One with a free seat, if the character isn't sitting yet.</summary>
    public VehicleEntity? FindNearestVehicle()
    {
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (entity is VehicleEntity vehicle && vehicle.Exists() && vehicle.CanActivate() && vehicle.GetAvailableSeat(out _))
                return vehicle;
        }
        return null;
    }

    /// <summary>A wall can only be changed.</summary>
    public void Use(BuildingEntity? building)
    {
        if (!building.Exists())
            return;
        // Otherwise following a friend would lead the character away from the building. It does
        // nothing if he goes with nobody.
        StayBehind();
        if (building.IsOfUse)
            building.OnActivate();
        else
            ClientGenericActions.ManageBuilding(building);
    }

    /// <summary>Also shows the buttons that stand beside the players nearby.</summary>
    public void ShouldShowPlayerActovateButton()
    {
        var near = ActivatableEntityDetector.activatableEntities;
        foreach (var entity in near)
        {
            if (entity is not PlayerCharacterEntity { ClickWorldSpace: { } button } player || !player.Exists() || !button.Exists() || !player.CanActivate())
                continue;
            // TryAdd succeeds only the first time, so the callback is set once for each player,
            // however often this runs.
            if (dictPlayerClick.TryAdd(entity, button))
                button.SetCallback(player.OnActivate);
            button.GameObject.SetActive(true);
        }
        foreach (var (entity, button) in dictPlayerClick)
        {
            // The entry stays, so that the button is simply shown again when the player comes
            // back.
            if (!near.Contains(entity) && button.Exists())
                button.GameObject.SetActive(false);
        }
    }

    protected void ActivateNearest()
    {
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (!entity.Exists() || !entity.CanActivate())
                continue;
            // One press sets off one thing, so the search ends here.
            entity.OnActivate();
            return;
        }
    }

    protected void HoldActivateNearest() => FindNearestHoldActivatable()?.OnHoldActivate();

    protected void PickUpNearest()
    {
        if (FindNearestPickup() is { } nearest)
            Take(nearest);
    }

    protected void Take(IPickupActivatableEntity thing)
    {
        // Needed here because this may begin while the character goes along with a friend. Picking
        // up at the end of a walk skips it, as the thing itself is the target then.
        StayBehind();
        PickUpHeap(thing);
    }

    // From corner to corner, also on a slope.
    protected static float WidthOfHeap => 3 * GameInstance.Singleton.dropDistance;

    // Nobody wants to bend down for each thing that one beast has left.
    private void PickUpHeap(IPickupActivatableEntity first)
    {
        // Read before the first thing is taken, as it may vanish with that. The others are
        // measured from here, not from the character, so with a dropDistance of 1 they may lie up
        // to 3 away from it.
        var place = first.EntityTransform.Position;
        first.OnPickupActivate();
        var near = ItemDropEntityDetector.pickupActivatableEntities;
        // Going backwards, a removal moves only entries already seen: if number 2 of three goes, 0
        // and 1 keep their places.
        for (var i = near.Count - 1; i >= 0; i--) // what is taken may go at once
        {
            var other = near[i];
            // What the character has thrown away stays behind when the rest is gathered. The first
            // thing isn't asked about that, so it can still be picked up on purpose.
            if (other != first
                && other.Exists()
                && other.CanPickupActivate()
                && Vector3.Distance(other.EntityTransform.Position, place) <= WidthOfHeap
                && !(other is ItemDropEntity item && PlayingCharacterEntity!.HasThrownAway(item.ItemDropData.dataId)))
                other.OnPickupActivate();
        }
    }

    /// <summary>What it has left for the player.</summary>
    private ItemDropEntity? FindLootOf(BaseMonsterCharacterEntity fallen)
    {
        if (!fallen.IsDead() || PlayingCharacterEntity is not { } character)
            return null;
        var (nearest, least) = ((ItemDropEntity?)null, float.MaxValue);
        var place = fallen.EntityTransform.Position;
        // Asks the physics around the body instead of the detector's list, so loot is found even
        // if the character is still far from it. The mask leaves only the layer of dropped items.
        var count = character.FindPhysicFunctions.OverlapObjects(place, 2 * CurrentGameInstance.dropDistance, 1 << CurrentGameInstance.itemDropLayer);
        for (var i = 0; i < count; i++)
        {
            // Loot counts only if the character is among its Looters. The pattern with "var
            // distance" matches whatever the value is, and just names it for the comparison after
            // it.
            if (character.FindPhysicFunctions.GetOverlapObject(i).Get<ItemDropEntity>() is { } drop
                && drop.CanPickupActivate()
                && drop.Looters.Contains(character.Id)
                && Vector3.Distance(drop.EntityTransform.Position, place) is var distance
                && distance < least)
                (nearest, least) = (drop, distance);
        }
        return nearest;
    }

    private IHoldActivatableEntity? FindNearestHoldActivatable()
    {
        foreach (var entity in ActivatableEntityDetector.holdActivatableEntities)
        {
            // With nothing to find the result is null, which hides the button and lets
            // HoldActivateNearest do nothing.
            if (entity.Exists() && entity.CanHoldActivate())
                return entity;
        }
        return null;
    }

    public IPickupActivatableEntity? FindNearestPickup()
    {
        foreach (var entity in ItemDropEntityDetector.pickupActivatableEntities)
        {
            // Things thrown away count here, unlike in the rest of a heap, so the button shows for
            // them too.
            if (entity.Exists() && entity.CanPickupActivate())
                return entity;
        }
        return null;
    }
}
