using System.Globalization;

namespace Torvane;

/// <summary>Whose a storage is, how much it holds, and who may open it.</summary>
public static partial class ServerStorageHandlersExtensions
{
    /// <summary>The object is that of the building, for buildings.</summary>
    public static bool GetStorageId(this IPlayerCharacterData playerCharacter, StorageType storageType, uint objectId, out StorageId storageId)
    {
        storageId = StorageId.Empty;
        switch (storageType)
        {
            case StorageType.Building:
                if (BaseGameNetworkManager.Singleton?.Assets.TryGetSpawnedObject<StorageEntity>(objectId, out var building) != true)
                    return false;
                storageId = new StorageId(storageType, building!.Id);
                return true;
            case StorageType.Guild when playerCharacter.GuildId > 0:
                storageId = new StorageId(storageType, GuildOwnerId(playerCharacter));
                return true;
            case StorageType.Player:
                storageId = new StorageId(storageType, playerCharacter.UserId);
                return true;
            default:
                return false;
        }
    }

    public static Storage GetStorage(this StorageId storageId, out uint objectId)
    {
        objectId = 0;
        switch (storageId.storageType)
        {
            case StorageType.Building when GameInstance.ServerBuildingHandlers.TryGetBuilding<StorageEntity>(storageId.storageOwnerId, out var building):
                objectId = building.ObjectId;
                return building.Storage;
            case StorageType.Guild:
                return GameInstance.Singleton.guildStorage;
            case StorageType.Player:
                return GameInstance.Singleton.playerStorage;
            default:
                return default;
        }
    }

    public static bool CanAccessStorage(this IPlayerCharacterData playerCharacter, StorageId storageId) => storageId.storageType switch
    {
        StorageType.Building =>
            GameInstance.ServerBuildingHandlers.TryGetBuilding<StorageEntity>(storageId.storageOwnerId, out var building)
            && !building.IsDead() // what is put into a wreck goes with it
            && (building.IsCreator(playerCharacter.Id) || building.CanUseByEveryone || building.IsSceneObject),
        StorageType.Guild =>
            GameInstance.ServerGuildHandlers?.ContainsGuild(playerCharacter.GuildId) == true
            && storageId.storageOwnerId == GuildOwnerId(playerCharacter),
        StorageType.Player => storageId.storageOwnerId == playerCharacter.UserId,
        _ => false,
    };

    private static string GuildOwnerId(IPlayerCharacterData playerCharacter) => playerCharacter.GuildId.ToString(CultureInfo.InvariantCulture);
}
