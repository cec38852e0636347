/*
 * Answers clients that want to open or close a storage, or to move, swap or merge its items.
 * Opening and closing only start the work in the shared storage handlers, while the three changes
 * each pass a rule to Change. Change checks access and whether the storage is open, runs the rule
 * on the stored list, and after a success stores the list and tells its users.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Opens storages and moves items between them and the bags of players.</summary>
public abstract partial class BaseServerStorageMessageHandlers : Component, IServerStorageMessageHandlers
{
    /// <summary>
    /// One change to the items of a storage. When it returns false, its message is the refusal;
    /// when it returns true, Change replaces the message with NONE.
    /// </summary>
    private delegate bool StorageRule(IPlayerCharacterData character, StorageId storageId, Storage storage, List<CharacterItem> items, out UITextKeys message);

    private static IServerStorageHandlers Storages => GameInstance.ServerStorageHandlers!;

    /// <summary>Storages in buildings are opened at the building.</summary>
    public async Task HandleRequestOpenStorage(RequestContext context, RequestOpenStorageMessage request, RequestAnswer<ResponseOpenStorageMessage> answer)
    {
        if (request.storageType is StorageType.None or StorageType.Building)
        {
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE });
            return;
        }
        // Nothing here waits for the storage: a success means only that OpenStorage was started.
        // That one checks again a frame later and sends its result as game messages.
        await ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            message = UITextKeys.NONE;
            // Comes first, so a player without a guild or the right to its storage is told of
            // missing access and not of a missing storage.
            if (request.storageType == StorageType.Guild
                && (GameInstance.ServerGuildHandlers?.TryGetGuild(character.GuildId, out var guild) != true || !guild!.CanUseStorage(character.Id)))
                message = UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE;
            else if (!character.GetStorageId(request.storageType, 0, out var storageId))
                message = UITextKeys.UI_ERROR_STORAGE_NOT_FOUND;
            else
                Storages.OpenStorage(context.ConnectionId, character, storageId).Forget();
            return message == UITextKeys.NONE;
        });
    }

    public Task HandleRequestCloseStorage(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCloseStorageMessage> answer) =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            message = UITextKeys.NONE;
            Storages.CloseStorage(context.ConnectionId).Forget();
            return true;
        });

    public Task HandleRequestMoveItemFromStorage(
        RequestContext context, RequestMoveItemFromStorageMessage request, RequestAnswer<ResponseMoveItemFromStorageMessage> answer) =>
        Change(context, answer, request.storageType, request.storageOwnerId,
            (IPlayerCharacterData character, StorageId storageId, Storage storage, List<CharacterItem> items, out UITextKeys message) =>
                character.MoveItemFromStorage(
                    storageId, storage.slotLimit > 0, storage.slotLimit, items, request.storageItemIndex, request.storageItemAmount,
                    request.inventoryType, request.inventoryItemIndex, request.equipSlotIndexOrWeaponSet, out message));

    public Task HandleRequestMoveItemToStorage(
        RequestContext context, RequestMoveItemToStorageMessage request, RequestAnswer<ResponseMoveItemToStorageMessage> answer) =>
        Change(context, answer, request.storageType, request.storageOwnerId,
            (IPlayerCharacterData character, StorageId storageId, Storage storage, List<CharacterItem> items, out UITextKeys message) =>
            {
                // Stands if the next condition ends early; otherwise MoveItemToStorage overwrites
                // it.
                message = UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE;
                // Players can't put things into their own storage outside a safe area. This binds
                // only a BasePlayerCharacterEntity; other characters and other types of storage
                // pass.
                return (storageId.storageType != StorageType.Player || character is not BasePlayerCharacterEntity { IsInSafeArea: false })
                    && character.MoveItemToStorage(
                        storageId, storage.weightLimit > 0, storage.weightLimit, storage.slotLimit > 0, storage.slotLimit, items, request.storageItemIndex,
                        request.inventoryType, request.inventoryItemIndex, request.inventoryItemAmount, request.equipSlotIndexOrWeaponSet, out message, out _);
            });

    public Task HandleRequestSwapOrMergeStorageItem(
        RequestContext context, RequestSwapOrMergeStorageItemMessage request, RequestAnswer<ResponseSwapOrMergeStorageItemMessage> answer) =>
        Change(context, answer, request.storageType, request.storageOwnerId,
            (IPlayerCharacterData character, StorageId storageId, Storage storage, List<CharacterItem> items, out UITextKeys message) =>
            {
                message = SwapOrMerge(items, request.fromIndex, request.toIndex) ? UITextKeys.NONE : UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
                items.FillEmptySlots(storage.slotLimit > 0, storage.slotLimit);
                return message == UITextKeys.NONE;
            });

    private static bool SwapOrMerge(List<CharacterItem> items, int fromIndex, int toIndex)
    {
        // The cast folds two checks into one: -1 becomes 4294967295, which is beyond every count.
        if (fromIndex == toIndex || (uint)fromIndex >= (uint)items.Count || (uint)toIndex >= (uint)items.Count)
            return false;
        var from = items[fromIndex];
        var to = items[toIndex];
        // Different items trade places, and so do equal ones when either stack is full, even if
        // the other has room.
        if (from.dataId != to.dataId || from.IsFull() || to.IsFull())
        {
            (items[fromIndex], items[toIndex]) = (to, from);
            return true;
        }
        // With a stack limit of 10, moving 7 onto 6 takes Min(7, 4) = 4 and leaves 3 and 10.
        // Moving 3 onto 6 takes all 3 and empties the slot.
        var moved = Math.Min(from.amount, to.GetMaxStack() - to.amount);
        to.amount += moved;
        from.amount -= moved;
        // The slot is kept as an empty one, so the indexes of the items after it don't shift.
        if (from.amount == 0)
            items[fromIndex] = CharacterItem.CreateEmptySlot();
        return true;
    }

    /// <summary>Whether one may move what is in it without having opened it. A host always has its guilds' storages.</summary>
    protected virtual bool IsAlwaysOpen(StorageType storageType) => storageType == StorageType.Guild;

    private Task Change<TResponse>(
        RequestContext context, RequestAnswer<TResponse> answer, StorageType storageType, string storageOwnerId, StorageRule rule)
        where TResponse : ResponseMessage, new() =>
        ServerRequest.Handle(context, answer, (IPlayerCharacterData character, out UITextKeys message) =>
        {
            // Type and owner come from the client, so both checks below ask about exactly this
            // storage.
            var storageId = new StorageId(storageType, storageOwnerId);
            if (!Storages.CanAccessStorage(character, storageId) || !IsWatched(context.ConnectionId, character, storageId))
            {
                message = UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE;
                return false;
            }
            var items = Storages.GetStorageItems(storageId);
            if (!rule(character, storageId, Storages.GetStorage(storageId, out _), items, out message))
                return false;
            Storages.SetStorageItems(storageId, items);
            // Reaches the one who asked too, if they have it open, and renews the storage's idle
            // time.
            Storages.NotifyStorageItemsUpdated(storageType, storageOwnerId);
            message = UITextKeys.NONE;
            return true;
        });

    // Players save their own storages on their devices, and only who has one open is told what is in it. A building's storage
    // may be locked, and is open only to who stands before it.
    private bool IsWatched(long connectionId, IPlayerCharacterData character, StorageId storageId)
    {
        // Skips only the question of being open; Change has asked for access before.
        if (IsAlwaysOpen(storageId.storageType))
            return true;
        // Having some storage open isn't enough; it must be the one named in the request. A
        // building's is also checked for reach at each change, as the player may have moved since
        // opening it.
        return Storages.TryGetOpenedStorageId(connectionId, out var opened)
            && opened == storageId
            && (storageId.storageType != StorageType.Building || IsNear(character, storageId));
    }

    /// <summary>
    /// False for a building that is gone and for a character that is no player entity.
    /// </summary>
    private static bool IsNear(IPlayerCharacterData character, StorageId storageId) =>
        GameInstance.ServerBuildingHandlers.TryGetBuilding<StorageEntity>(storageId.storageOwnerId, out var building)
        && character is BasePlayerCharacterEntity player
        && player.TryReach<StorageEntity>(building.ObjectId, out _);
}
