/*
 * Keeps the server's record of which character and which user belong to a connection, and works
 * out the map and place to save with a character. The Register and Unregister methods hand the
 * change to ServerUserHandlers and raise their event only if it reports success; without handlers
 * nothing is raised. GetCurrentMapId and GetCurrentPosition both go by SavesCurrentPosition, so
 * that the saved map and place fit together.
 */
namespace Torvane;

// Who is in the game, and where. Only on a server.
public abstract partial class BaseGameNetworkManager
{
    public event Action<long, BasePlayerCharacterEntity>? onRegisterCharacter;
    public event Action<long>? onUnregisterCharacter;
    public event Action<long, string>? onRegisterUser;
    public event Action<long>? onUnregisterUser;

    public virtual void RegisterPlayerCharacter(long connectionId, BasePlayerCharacterEntity playerCharacterEntity)
    {
        if (ServerUserHandlers?.AddPlayerCharacter(connectionId, playerCharacterEntity) == true)
            onRegisterCharacter?.Invoke(connectionId, playerCharacterEntity);
    }

    public virtual void UnregisterPlayerCharacter(long connectionId)
    {
        // Closing the storage starts before the character is removed, and nobody waits for it to
        // end.
        ServerStorageHandlers?.CloseStorage(connectionId).Forget();
        if (ServerUserHandlers?.RemovePlayerCharacter(connectionId) == true)
            onUnregisterCharacter?.Invoke(connectionId);
    }

    public virtual void RegisterUserId(long connectionId, string userId)
    {
        if (ServerUserHandlers?.AddUserId(connectionId, userId) == true)
            onRegisterUser?.Invoke(connectionId, userId);
    }

    public virtual void UnregisterUserId(long connectionId)
    {
        if (ServerUserHandlers?.RemoveUserId(connectionId) == true)
            onUnregisterUser?.Invoke(connectionId);
    }

    /// <summary>The map to save with the character.</summary>
    public virtual string GetCurrentMapId(BasePlayerCharacterEntity? playerCharacterEntity)
    {
        // SavesCurrentPosition has made sure that CurrentMapInfo isn't null.
        if (SavesCurrentPosition())
            return CurrentMapInfo!.Id;
        return playerCharacterEntity.Exists() ? playerCharacterEntity.RespawnMapName : "";
    }

    /// <summary>The place to save with the character; it belongs to the map that <see cref="GetCurrentMapId"/> tells.</summary>
    public virtual Vector3 GetCurrentPosition(BasePlayerCharacterEntity? playerCharacterEntity)
    {
        if (!playerCharacterEntity.Exists())
            return CurrentMapInfo?.StartPosition ?? default;
        if (!SavesCurrentPosition())
            return playerCharacterEntity.RespawnPosition;
        // Vector3 is a struct, so the change of height below touches only this copy. A rider at
        // (10, 3.5, 20) on a vehicle at height 2 is saved at (10, 2, 20).
        var position = playerCharacterEntity.EntityTransform.Position;
        if (playerCharacterEntity.PassengingVehicleEntity is { } vehicle)
            position.Y = vehicle.Entity.EntityTransform.Position.Y;
        return position;
    }

    /// <summary>The character turns round: it comes out of where it went in.</summary>
    public virtual void SetCurrentPosition(BasePlayerCharacterEntity playerCharacterEntity, Vector3 position) =>
        playerCharacterEntity.Teleport(position, Angles.LookRotation(-playerCharacterEntity.MovementTransform.Forward), true);

    /// <summary>
    /// One refusal is enough: no game instance, the respawn mode, no current map, or a map that
    /// doesn't save positions.
    /// </summary>
    private static bool SavesCurrentPosition() =>
        GameInstance.Singleton.Exists()
        && GameInstance.Singleton.currentPositionSaveMode != CurrentPositionSaveMode.UseRespawnPosition
        && CurrentMapInfo is { SaveCurrentMapPosition: true };
}
