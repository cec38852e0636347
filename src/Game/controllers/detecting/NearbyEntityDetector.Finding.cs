/*
 * Decides in which of the detector's lists an object belongs, and puts it in or takes it out.
 * FindEntity works out as what the object counts; AddEntity and RemoveEntity apply the answer.
 * Adding also asks for conditions such as being alive or open to attack, while removing goes by
 * kind alone. One object can be in several lists at once.
 */
namespace Torvane;

public partial class NearbyEntityDetector
{
    /// <summary>As what an object counts. A player is also something that can be activated.</summary>
    private readonly record struct Found(
        BaseGameEntity? Entity,
        IActivatableEntity? Activatable,
        IHoldActivatableEntity? HoldActivatable,
        IPickupActivatableEntity? PickupActivatable
    )
    {
        /// <summary>
        /// False for the default value, which is how FindEntity says that there is nothing.
        /// </summary>
        public bool IsAny => Entity is not null || Activatable is not null || HoldActivatable is not null || PickupActivatable is not null;
    }

    /// <summary>
    /// Tells whether the object counts as something now, not whether a list grew: one that is
    /// listed already gives true as well. The callers go by this to decide whether a collider has
    /// to wait.
    /// </summary>
    private bool AddEntity(GameObject other)
    {
        var found = FindEntity(other, true);
        switch (found.Entity)
        {
            case BasePlayerCharacterEntity player:
                AddOnce(characters, player);
                AddOnce(players, player);
                break;
            case BaseMonsterCharacterEntity monster:
                AddOnce(characters, monster);
                AddOnce(monsters, monster);
                break;
            case NpcEntity npc:
                AddOnce(npcs, npc);
                break;
            case ItemDropEntity itemDrop:
                AddOnce(itemDrops, itemDrop);
                break;
            case BuildingEntity building:
                AddOnce(buildings, building);
                break;
            case VehicleEntity vehicle:
                AddOnce(vehicles, vehicle);
                break;
            case WarpPortalEntity warpPortal:
                AddOnce(warpPortals, warpPortal);
                break;
            case ItemsContainerEntity itemsContainer:
                AddOnce(itemsContainers, itemsContainer);
                break;
        }
        AddOnce(activatableEntities, found.Activatable);
        AddOnce(holdActivatableEntities, found.HoldActivatable);
        AddOnce(pickupActivatableEntities, found.PickupActivatable);
        return found.IsAny;
    }

    // Also finds what has died or made peace meanwhile.
    private bool RemoveEntity(GameObject other)
    {
        var found = FindEntity(other, false);
        // The single | runs both removals. With || a player taken out of characters would stay
        // behind in players.
        var isRemoved = found.Entity switch
        {
            BasePlayerCharacterEntity player => characters.Remove(player) | players.Remove(player),
            BaseMonsterCharacterEntity monster => characters.Remove(monster) | monsters.Remove(monster),
            NpcEntity npc => npcs.Remove(npc),
            ItemDropEntity itemDrop => itemDrops.Remove(itemDrop),
            BuildingEntity building => buildings.Remove(building),
            VehicleEntity vehicle => vehicles.Remove(vehicle),
            WarpPortalEntity warpPortal => warpPortals.Remove(warpPortal),
            ItemsContainerEntity itemsContainer => itemsContainers.Remove(itemsContainer),
            _ => false,
        };
        isRemoved |= found.Activatable is not null && activatableEntities.Remove(found.Activatable);
        isRemoved |= found.HoldActivatable is not null && holdActivatableEntities.Remove(found.HoldActivatable);
        isRemoved |= found.PickupActivatable is not null && pickupActivatableEntities.Remove(found.PickupActivatable);
        return isRemoved;
    }

    /// <summary>
    /// The flag adds the conditions of IsFitting to the mere kind. An entity that fails becomes
    /// null, but the object is still asked for its activatable sides, so a dead monster can count
    /// as activatable when that is looked for. Without a player's character nothing counts.
    /// </summary>
    private Found FindEntity(GameObject? other, bool findWithAdvanceOptions)
    {
        if (!other.Exists() || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return default;
        var entity = other.Get<IGameEntity>()?.Entity;
        // && binds tighter than ||, so IsFitting is asked only about an entity of a wanted kind,
        // and only when the flag is set.
        if (!entity.Exists() || entity == player || !IsWanted(entity) || findWithAdvanceOptions && !IsFitting(entity, player))
            entity = null;
        return new Found(
            entity,
            findActivatableEntity ? ButNot(player, other.Get<IActivatableEntity>()) : null,
            findHoldActivatableEntity ? ButNot(player, other.Get<IHoldActivatableEntity>()) : null,
            findPickupActivatableEntity ? ButNot(player, other.Get<IPickupActivatableEntity>()) : null
        );
    }

    /// <summary>
    /// A kind that isn't named here is never wanted as an entity, though its object may still be
    /// found as an activatable.
    /// </summary>
    private bool IsWanted(BaseGameEntity entity) => entity switch
    {
        BasePlayerCharacterEntity => findPlayer,
        BaseMonsterCharacterEntity => findMonster,
        NpcEntity => findNpc,
        ItemDropEntity => findItemDrop,
        BuildingEntity => findBuilding,
        VehicleEntity => findVehicle,
        WarpPortalEntity => findWarpPortal,
        ItemsContainerEntity => findItemsContainer,
        _ => false,
    };

    /// <summary>
    /// A condition bars an entity only if its switch is on and the test fails. For a dead monster
    /// with findOnlyAliveMonsters on, !(true &amp;&amp; true) is false; with the switch off, the
    /// same monster passes. Kinds without conditions pass.
    /// </summary>
    private bool IsFitting(BaseGameEntity entity, BasePlayerCharacterEntity player) => entity switch
    {
        BasePlayerCharacterEntity other =>
            !(findOnlyAlivePlayers && other.IsDead()) && !(findPlayerToAttack && !other.CanReceiveDamageFrom(player.GetInfo())),
        BaseMonsterCharacterEntity monster =>
            !(findOnlyAliveMonsters && monster.IsDead()) && !(findMonsterToAttack && !monster.CanReceiveDamageFrom(player.GetInfo())),
        BuildingEntity building =>
            !(findOnlyAliveBuildings && building.IsDead()) && !(findOnlyActivatableBuildings && !building.CanActivate()),
        _ => true,
    };

    /// <summary>
    /// Compares the objects rather than the components, since what can be activated on the player's
    /// object need not be the character entity itself.
    /// </summary>
    private static T? ButNot<T>(BasePlayerCharacterEntity player, T? found) where T : class, ITargetableEntity =>
        found.Exists() && found.EntityGameObject != player.EntityGameObject ? found : null;

    /// <summary>
    /// Several colliders of one body lead to the same entity, and OnTriggerLeave adds those still
    /// near once more, so repeats are normal here.
    /// </summary>
    private static void AddOnce<T>(List<T> list, T? found) where T : class
    {
        if (found is not null && !list.Contains(found))
            list.Add(found);
    }
}
