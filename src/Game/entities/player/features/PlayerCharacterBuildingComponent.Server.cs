/*
 * Carries out on the server what a player asks of buildings: constructing one from a carried item,
 * repairing, destroying, opening, locking and tending fires. Requests about a standing building go
 * through TryUse, which checks reach; TryOwn adds that the player created it, and TryTend that he
 * has the fire's storage open. These helpers tell the player why they refuse, so their callers
 * just return. Construct returns its message instead, with NONE for success. The state kept here
 * between requests is the time of the last construct request.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Net;

namespace Torvane;

/// <summary>What comes of the requests. Nothing in them is trusted.</summary>
public partial class PlayerCharacterBuildingComponent
{
    // He may have been a step farther on when he asked.
    private const float DistanceTolerance = 1;

    // Judging a place takes time, and nobody builds faster than this.
    private const double ConstructDelay = 0.1;
    private double _lastConstructTime;

    protected virtual void ServerConstructBuilding(int itemIndex, Vector3 position, Vector3 rotation, uint parentObjectId)
    {
        // A request that comes too early is dropped without a message: after one taken at 5.00,
        // one at 5.06 is ignored and one at 5.12 is judged.
        if (Time.UnscaledNow - _lastConstructTime < ConstructDelay)
            return;
        // Set before the place is judged, so a refused attempt starts the delay too. A dropped
        // request never gets here and so can't prolong it.
        _lastConstructTime = Time.UnscaledNow;
        Tell(Construct(itemIndex, position, rotation, parentObjectId));
    }

    protected virtual void ServerRepairBuilding(uint objectId)
    {
        // If TryUse fails it has already told the player why, and RepairForPrice isn't asked. A
        // paid repair stays silent.
        if (TryUse(objectId, out BuildingEntity? building) && !building.RepairForPrice(Entity, out var message))
            Tell(message);
    }

    protected virtual void ServerDestroyBuilding(uint objectId)
    {
        if (TryOwn(objectId, out var building))
            building.Destroy();
    }

    protected virtual void ServerOpenStorage(uint objectId, string password)
    {
        if (!TryUse(objectId, out StorageEntity? storage))
            return;
        // Opening runs on its own after this method returns, so nothing here may count on the
        // storage being open yet.
        if (storage.IsOpenFor(Entity, password, out var message))
            GameInstance.ServerStorageHandlers?.OpenStorage(ConnectionId, Entity, storage.StorageId).Forget();
        else
            Tell(message);
    }

    protected virtual void ServerOpenDoor(uint objectId, string password)
    {
        if (!TryUse(objectId, out DoorEntity? door))
            return;
        if (door.IsOpenFor(Entity, password, out var message))
            door.IsOpen = true;
        else
            Tell(message);
    }

    protected virtual void ServerCloseDoor(uint objectId)
    {
        if (TryUse(objectId, out DoorEntity? door))
            door.IsOpen = false;
    }

    protected virtual void ServerTurnOnCampFire(uint objectId)
    {
        if (!TryTend(objectId, out var campFire))
            return;
        campFire.TurnOn();
        // Success is read back from the fire itself; one that is still out after TurnOn is
        // reported as lacking items.
        if (!campFire.IsTurnOn)
            Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
    }

    protected virtual void ServerTurnOffCampFire(uint objectId)
    {
        if (TryTend(objectId, out var campFire))
            campFire.TurnOff();
    }

    protected virtual void ServerSetBuildingPassword(uint objectId, string password)
    {
        // Ownership comes first, so a stranger is told he isn't allowed, while the creator of a
        // building without a lock gets no message.
        if (!TryOwn(objectId, out var building) || !building.Lockable)
            return;
        if (building.SetPassword(password))
            CloseForOthers(building);
        else
            Tell(UITextKeys.UI_ERROR_WRONG_BUILDING_PASSWORD);
    }

    protected virtual void ServerLockBuilding(uint objectId)
    {
        if (!TryOwn(objectId, out var building) || !building.Lockable)
            return;
        // Must come before CloseForOthers, which passes over a storage that isn't locked.
        building.IsLocked = true;
        CloseForOthers(building);
    }

    protected virtual void ServerUnlockBuilding(uint objectId)
    {
        if (TryOwn(objectId, out var building) && building.Lockable)
            building.IsLocked = false;
    }

    // Who looks into it would go on taking things out.
    private static void CloseForOthers(BuildingEntity building)
    {
        // Doors and unlocked storages end here, so setting a password on an unlocked storage
        // closes it for nobody.
        if (building is not StorageEntity { IsLocked: true } storage || GameInstance.ServerStorageHandlers is not { } storages)
            return;
        foreach (var player in GameInstance.ServerUserHandlers!.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>())
        {
            // The creator keeps his view. Others are closed out only if the storage they have open
            // is this one, since a player may be looking into another.
            if (!building.IsCreator(player) && storages.TryGetOpenedStorageId(player.ConnectionId, out var opened) && opened == storage.StorageId)
                storages.CloseStorage(player.ConnectionId).Forget();
        }
    }

    private UITextKeys Construct(int itemIndex, Vector3 position, Vector3 rotation, uint parentObjectId)
    {
        // The cast turns a negative index into a huge number, so one comparison refuses both ends:
        // -1 becomes 4294967295.
        if ((uint)itemIndex >= (uint)Entity.NonEquipItems.Count || Entity.NonEquipItems[itemIndex] is not { } item || item.IsEmptySlot())
            return UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
        if (item.IsLocked()
            || item.GetBuildingItem() is not { BuildingEntity: { } kind }
            || !GameInstance.BuildingEntities.TryGetValue(kind.EntityId, out var template))
            return UITextKeys.UI_ERROR_INVALID_BUILDING_DATA;
        var distance = Vector3.Distance(Entity.EntityTransform.Position, position);
        // Written as a negated <= so that a NaN distance, for which each comparison is false, is
        // refused too. With a buildDistance of 5, a place 6 away passes and one 6.1 away doesn't.
        // Of the rotation only Y is used, so only Y must be finite.
        if (!(distance <= template.buildDistance + DistanceTolerance) || !float.IsFinite(rotation.Y))
            return UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR;
        var buildings = GameInstance.ServerBuildingHandlers!;
        // A limit of 0 or less means no limit. With a limit of 3, the player who already has 3 of
        // this kind is refused.
        if (template.buildLimit > 0 && buildings.CountPlayerBuildings(Entity.Id, template.EntityId) >= template.buildLimit)
            return UITextKeys.UI_ERROR_REACHED_BUILD_LIMIT;
        BuildingEntity? parent = null;
        // An id of 0 asks for no parent and leaves it null; any other must lead to a spawned
        // building that isn't dead.
        if (parentObjectId != 0 && (!CurrentGameManager.Assets.TryGetSpawnedObject(parentObjectId, out parent) || parent.IsDead()))
            return UITextKeys.UI_ERROR_INVALID_BUILDING_ENTITY;
        var pose = (Position: position, Yaw: rotation.Y);
        // The pose goes in by ref, and the building is saved with whatever IsGood leaves in it,
        // which needn't be the position asked for.
        if (!BuildingPlacement.IsGood(template, Entity, parent, ref pose))
            return UITextKeys.UI_ERROR_INVALID_BUILDING_ENTITY;
        // Taken after the last check, so a refusal costs nothing, and before the building is
        // created, so none stands unpaid.
        if (!Entity.TakeOutItemsByIndex(itemIndex, 1, false))
            return UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        Entity.FillEmptySlots();
        CurrentGameManager.CreateBuildingEntity(
            new BuildingSaveData
            {
                Id = GenericUtils.GetUniqueId(),
                ParentId = parent?.Id ?? "",
                EntityId = template.EntityId,
                CurrentHp = template.MaxHp,
                RemainsLifeTime = template.LifeTime,
                Position = pose.Position,
                Rotation = new Vector3(0, pose.Yaw, 0),
                CreatorId = Entity.Id,
                CreatorName = Entity.CharacterName,
            },
            false);
        return UITextKeys.NONE;
    }

    /// <summary>It must stand, and be near enough, with no wall between.</summary>
    private bool TryUse<T>(uint objectId, [NotNullWhen(true)] out T? building, float leastReach = 0) where T : BuildingEntity
    {
        // The order matters: building is only filled in once TryReach succeeds, and the later
        // checks need it.
        if (Entity.TryReach(objectId, out building, leastReach)
            && !building.IsDead()
            && CurrentGameplayRule.CanInteractEntity(Entity, objectId))
            return true;
        // TryReach may have found a building that a later check refused, so it's cleared to keep a
        // caller from using it. Whatever failed, the player is told he is too far.
        building = null;
        Tell(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
        return false;
    }

    /// <summary>Whoever tends a fire has looked into it, and so was let in.</summary>
    private bool TryTend(uint objectId, [NotNullWhen(true)] out CampFireEntity? campFire)
    {
        if (!TryUse(objectId, out campFire))
            return false;
        // Without storage handlers the left side is null, not true, so the fire can't be tended.
        if (GameInstance.ServerStorageHandlers?.TryGetOpenedStorageId(ConnectionId, out var opened) == true && opened == campFire.StorageId)
            return true;
        Tell(UITextKeys.UI_ERROR_NOT_ALLOWED);
        return false;
    }

    private bool TryOwn(uint objectId, [NotNullWhen(true)] out BuildingEntity? building)
    {
        if (!TryUse(objectId, out building))
            return false;
        if (building.IsCreator(Entity))
            return true;
        Tell(UITextKeys.UI_ERROR_NOT_ALLOWED);
        return false;
    }

    /// <summary>
    /// Takes the base type because the calls hand it over as their Refused callback.
    /// </summary>
    private static void TellTooFar(NetworkBehaviour asked) => ((PlayerCharacterBuildingComponent)asked).Tell(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);

    private void Tell(UITextKeys message)
    {
        // Skipping NONE lets ServerConstructBuilding pass on the result of Construct without
        // looking at it.
        if (message != UITextKeys.NONE)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }
}
