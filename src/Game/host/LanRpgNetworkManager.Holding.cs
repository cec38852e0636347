using Engine.Storage;

namespace Torvane;

// Two windows that play one character would each write over what happened in the other.
public partial class LanRpgNetworkManager
{
    private (string Id, IDisposable Lock)? _held;

    /// <summary>
    /// From here to the end of play the character's files are this window's. It is read anew, because another one may have played
    /// it since the menu was opened. False while one does.
    /// </summary>
    public bool TakeCharacter(PlayerCharacterData character)
    {
        selectedCharacter = character;
        if (_held?.Id == character.Id)
            return true;
        LetGoOfCharacter();
        SaveFile.Finish();
        if (FileLock.TryTake(AppFolders.DataFile($"{character.Id}.lock")) is not { } held)
            return false;
        _held = (character.Id, held);
        try
        {
            character.LoadPersistentCharacterDataById(character.Id);
        }
        catch (SaveException error)
        {
            Log.Error(error, "the character is played as the menu knows it");
        }
        character.LeaveLostMap();
        return true;
    }

    // Not before its last save is on disk.
    private void LetGoOfCharacter()
    {
        if (_held is var (_, held))
            SaveFile.AfterWriting(held.Dispose);
        _held = null;
    }
}
