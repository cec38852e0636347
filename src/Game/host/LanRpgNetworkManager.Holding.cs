using Engine.Storage;

namespace Torvane;

// Two windows that play one character would each write over what happened in the other.
public partial class LanRpgNetworkManager
{
    private string? _heldId;

    /// <summary>
    /// From here to the end of play the character's files are this window's. It is read anew, because another one may have played
    /// it since the menu was opened. False while one does, or if it has been deleted there.
    /// </summary>
    public bool TakeCharacter(PlayerCharacterData character)
    {
        selectedCharacter = character;
        if (_heldId == character.Id)
            return true;
        LetGoOfCharacter();
        if (!HeldCharacters.TryTake(character.Id))
            return false;
        if (character.IsDeleted())
        {
            HeldCharacters.LetGo(character.Id);
            return false;
        }
        _heldId = character.Id;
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

    private void LetGoOfCharacter()
    {
        if (_heldId is not null)
            HeldCharacters.LetGo(_heldId);
        _heldId = null;
    }
}
