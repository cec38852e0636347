namespace Torvane;

public partial class LanRpgNetworkManager
{
    /// <summary>
    /// Saves the playing character, and on a host its world. The callback may change the record before it is written.
    /// </summary>
    public virtual void Save(Action<PlayerCharacterData>? onCloned, bool saveWorld, bool saveStorage)
    {
        var playing = GameInstance.PlayingCharacterEntity;
        // A host could send another id, and with it the name of another file.
        if (selectedCharacter is null || !playing.Exists() || playing.Id != selectedCharacter.Id)
            return;
        playing.CloneTo(selectedCharacter);
        onCloned?.Invoke(selectedCharacter);
        SaveSystem.SaveCharacter(selectedCharacter);
        SaveSystem.SaveSummonBuffs(selectedCharacter, [.. selectedCharacter.Summons]);
        if (!IsServer)
        {
            if (saveStorage)
                SaveSystem.SavePlayerStorage(selectedCharacter, selectedCharacterStorageItems);
            return;
        }
        if (saveWorld)
            SaveSystem.SaveWorld(selectedCharacter, ServerBuildingHandlers!.GetBuildings());
        if (saveStorage)
            SaveSystem.SaveStorage(selectedCharacter, ServerStorageHandlers!.GetAllStorageItems());
    }

    protected override void HandleServerSceneChange(string sceneName)
    {
        if (!IsServer)
        {
            Save(null, true, true);
            SaveSystem.OnSceneChanging();
        }
        base.HandleServerSceneChange(sceneName);
    }

    protected override Task PreSpawnEntities() =>
        SaveSystem.PreSpawnEntities(selectedCharacter, ServerStorageHandlers!.GetAllStorageItems());
}
