using System.Globalization;
using Engine.Net;

namespace Torvane;

// The storage of a user or a guild is open for one character at a time, and saved with it. Those of buildings belong to the map.
public partial class DatabaseNetworkManager
{
    /// <summary>
    /// For a character that opens it. What it had open before is closed. Without one it stays closed, and the answer tells
    /// whether somebody has it open.
    /// </summary>
    protected Task ReadStorageItems(RequestContext context, ReadStorageItemsReq request, RequestAnswer<ReadStorageItemsResp> answer) =>
        DoAside(answer, store =>
        {
            var (type, owner, reserver) = ((int)request.StorageType, request.StorageOwnerId, request.ReserverId ?? "");
            if (request.StorageType is StorageType.Player or StorageType.Guild && reserver.Length > 0)
            {
                Require(store, context, "id", reserver);
                if (owner != FindOwner(store, request.StorageType, reserver) || request.StorageType == StorageType.Guild && !CanUseChest(store, reserver))
                    throw new StoreRefusal();
                if (!Reserve(store, context.Link.Name, type, owner, reserver))
                    return new ReadStorageItemsResp { Error = UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE };
            }
            var (items, holder) = store.Find<(byte[]?, string?)>(
                "select items, reserverId from storages where storageType = @type and storageOwnerId = @owner", new { type, owner });
            return new ReadStorageItemsResp
            {
                StorageItems = StoreForms.UnpackItems(items),
                Error = reserver.Length == 0 && !string.IsNullOrEmpty(holder) ? UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE : UITextKeys.NONE,
            };
        });

    /// <summary>Only for a character that has it open, and that the asker holds.</summary>
    protected Task UpdateStorageItems(RequestContext context, UpdateStorageItemsReq request, RequestAnswer<EmptyMessage> answer) =>
        Do(answer, store =>
        {
            var values = new
            {
                type = (int)request.StorageType,
                owner = request.StorageOwnerId,
                items = StoreForms.Pack(request.StorageItems ?? []),
                holder = context.Link.Name,
            };
            if (request.StorageType == StorageType.Building)
            {
                store.Execute("replace into storages (storageType, storageOwnerId, reserverId, items) values (@type, @owner, '', @items)", values);
                return;
            }
            store.Change(
                """
                update storages set items = @items where storageType = @type and storageOwnerId = @owner
                    and exists (select 1 from characters where characters.id = reserverId and holder = @holder)
                """,
                values);
            if (request.DeleteStorageReservation)
                store.Execute("update storages set reserverId = '' where storageType = @type and storageOwnerId = @owner", values);
        });

    /// <summary>Who plays keeps what is open: another one could take the same things out of it.</summary>
    protected Task DeleteAllReservedStorage(RequestContext context, EmptyMessage request, RequestAnswer<EmptyMessage> answer) =>
        Do(answer, store =>
        {
            store.Execute("update storages set reserverId = '' where reserverId <> '' and not exists (select 1 from characters where characters.id = reserverId and holder <> '')");
        });

    // What a character can open is its user's or its guild's.
    private static string? FindOwner(StoreSession store, StorageType type, string id)
    {
        var (user, guild) = store.Find<(string?, int)>("select userId, guildId from characters where id = @id", new { id });
        return type == StorageType.Player ? user : guild > 0 ? guild.ToString(CultureInfo.InvariantCulture) : null;
    }

    private static bool CanUseChest(StoreSession store, string id) =>
        ReadGuild(store, store.Find<int>("select guildId from characters where id = @id", new { id }))?.CanUseStorage(id) == true;

    private bool Reserve(StoreSession store, string asker, int type, string? owner, string reserver)
    {
        var values = new { type, owner, reserver };
        store.Execute("update storages set reserverId = '' where reserverId = @reserver and (storageType <> @type or storageOwnerId <> @owner)", values);
        var former = store.Find<string>("select reserverId from storages where storageType = @type and storageOwnerId = @owner", values);
        if (former is null)
        {
            store.Insert("insert into storages (storageType, storageOwnerId, reserverId) values (@type, @owner, @reserver)", values);
            return true;
        }
        // Whoever asks speaks for its other characters, too, even if another process has taken its place.
        if (former.Length > 0 && former != reserver
            && store.Find<string>("select holder from characters where id = @former", new { former }) is { Length: > 0 } holder
            && (holder == asker || !holders.IsGone(holder)))
            return false;
        return store.Execute(
            "update storages set reserverId = @reserver where storageType = @type and storageOwnerId = @owner and reserverId = @former",
            new { type, owner, reserver, former }) > 0;
    }
}
