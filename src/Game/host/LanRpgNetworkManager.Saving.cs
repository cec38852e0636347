using Engine.Storage;

namespace Torvane;

public partial class LanRpgNetworkManager
{
    // The host names the next map before he takes the character out of this one.
    private string _mapOfPlaying = "";
    private bool _cannotSave;

    /// <summary>
    /// Saves the playing character, and on a host its world. The callback may change the record before it is written.
    /// </summary>
    public virtual void Save(Action<PlayerCharacterData>? onCloned, bool saveWorld, bool saveStorage)
    {
        var playing = GameInstance.PlayingCharacterEntity;
        // A host could send another id, and with it the name of another file.
        if (selectedCharacter is null || !playing.Exists() || playing.Id != selectedCharacter.Id)
            return;
        if (IsServer)
            playing.CloneTo(selectedCharacter);
        else
            CloneAsGuest(playing, selectedCharacter);
        onCloned?.Invoke(selectedCharacter);
        NoteOutcome(SaveFile.WriteTogether(() => Write(selectedCharacter, saveWorld, saveStorage))).Forget();
    }

    // A full disk refuses every save until there is room again. Once is enough to know it.
    private async Task NoteOutcome(Task saving)
    {
        try
        {
            await saving;
            _cannotSave = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (_cannotSave)
                return;
            _cannotSave = true;
            Log.Error(error, "nothing can be saved");
            ClientGenericActions.SavingFailed();
        }
    }

    // Things move between the character, the storages and the world, so all are saved at the same moment.
    private void Write(PlayerCharacterData character, bool saveWorld, bool saveStorage)
    {
        SaveSystem.SaveCharacter(character);
        SaveSystem.SaveSummonBuffs(character, [.. character.Summons]);
        if (!IsServer)
        {
            if (saveStorage)
                SaveSystem.SavePlayerStorage(character, selectedCharacterStorageItems);
            return;
        }
        if (saveWorld)
            SaveSystem.SaveWorld(character, ServerBuildingHandlers!.GetBuildings());
        if (saveStorage)
            SaveSystem.SaveStorage(character, ServerStorageHandlers!.GetAllStorageItems());
    }

    // What the host doesn't tell stays as it was.
    private void CloneAsGuest(BasePlayerCharacterEntity playing, PlayerCharacterData saved)
    {
        var untold = saved.CopyServerValuesTo(new PlayerCharacterData());
        playing.CloneTo(saved);
        untold.CopyServerValuesTo(saved);
        if (saved.CurrentMapName == CurrentMapInfo?.Id)
            saved.CurrentMapName = _mapOfPlaying;
    }

    // A host that changes the map takes the character away before it says so.
    private void SaveBeforeItLeaves(byte reasons)
    {
        if (!IsServer && IsClientConnected)
            Save(null, true, true);
    }

    private void FollowPlayingCharacter(IPlayerCharacterData? character)
    {
        if (character is not BasePlayerCharacterEntity playing)
            return;
        _mapOfPlaying = CurrentMapInfo?.Id ?? "";
        playing.onNetworkDestroy -= SaveBeforeItLeaves;
        playing.onNetworkDestroy += SaveBeforeItLeaves;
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
