namespace Torvane;

/// <summary>The same notice for a whole group, or a whole group for one. Members who aren't here are left out.</summary>
public static partial class ServerGameMessageHandlersExtensions
{
    public static void SendGameMessageByCharacterId(this IServerGameMessageHandlers handlers, string id, UITextKeys type)
    {
        if (GameInstance.ServerUserHandlers?.TryGetConnectionId(id, out var connectionId) == true)
            handlers.SendGameMessage(connectionId, type);
    }

    public static void NotifyStorageItemsToClients(
        this IServerGameMessageHandlers handlers, IEnumerable<long> connectionIds, List<CharacterItem> storageItems)
    {
        foreach (var connectionId in connectionIds)
            handlers.NotifyStorageItems(connectionId, storageItems);
    }

    private static void ToMembers(SocialGroupData? group, Action<long> send, string exceptId = "")
    {
        foreach (var id in group?.GetMemberIds() ?? [])
        {
            if (id != exceptId && GameInstance.ServerUserHandlers?.TryGetConnectionId(id, out var connectionId) == true)
                send(connectionId);
        }
    }
}
