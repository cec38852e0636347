/*
 * Puts up chests from players' bags and moves single items between bags and chests. OnFrame calls
 * PutUpChest now and then and UseChest whenever it gets as far as acting. Both do their work
 * without awaiting anything, and note a deed only after it has succeeded.
 */
namespace Online;

// Players' own chests, which everybody may use here.
public sealed partial class Stirrer
{
    private void PutUpChest(BasePlayerCharacterEntity player)
    {
        var index = player.NonEquipItems.ToList().FindIndex(item => item.NotEmptySlot() && item.GetItem() is BuildingItem { BuildingEntity: StorageEntity });
        if (index < 0)
            return;
        var kind = ((BuildingItem)player.NonEquipItems[index].GetItem()!).BuildingEntity!;
        // The item leaves the bag before the building is made, so that a failed taking can't leave
        // both a chest and its item.
        if (!player.TakeOutItemsByIndex(index, 1, false))
            return;
        player.FillEmptySlots();
        BaseGameNetworkManager.Singleton!.CreateBuildingEntity(new BuildingSaveData
        {
            Id = GenericUtils.GetUniqueId(),
            ParentId = "",
            EntityId = kind.EntityId,
            CurrentHp = kind.MaxHp,
            RemainsLifeTime = kind.LifeTime,
            Position = player.EntityTransform.Position + new Vector3(random.Next(-9, 9), 0, random.Next(-9, 9)),
            CreatorId = player.Id,
            CreatorName = player.CharacterName,
        }, false);
        notes.WriteLine("built");
    }

    private void UseChest(BasePlayerCharacterEntity player)
    {
        var chests = Scenes.FindAll<StorageEntity>().Where(chest => !chest.IsSceneObject).ToArray();
        if (chests.Length == 0)
            return;
        var (storages, id) = (GameInstance.ServerStorageHandlers!, chests[random.Next(chests.Length)].StorageId);
        var items = storages.GetStorageItems(id);
        var isDone = false;
        // If PickItem finds nothing, the condition fails and something is taken out of the chest
        // instead. Index -1 as the target names no particular slot.
        if (random.Next(2) == 0 && PickItem(player) is >= 0 and var own)
            isDone = player.MoveItemToStorage(id, false, 0, false, 0, items, -1, InventoryType.NonEquipItems, own, 1, 0, out _, out _);
        else if (items.FindIndex(item => item.NotEmptySlot()) is >= 0 and var inside)
            isDone = player.MoveItemFromStorage(id, false, 0, items, inside, 1, InventoryType.NonEquipItems, -1, 0, out _);
        // The moves work on the list fetched above, so it is handed back to the store after them.
        storages.SetStorageItems(id, items);
        if (isDone)
            notes.WriteLine("chest");
    }
}
