using Engine.Net;

namespace Torvane;

/// <summary>Finds players by their names.</summary>
public partial class UIFindCharacters : SocialList
{
    public InputFieldWrapper? inputCharacterName;

    /// <summary>Above what to do, while nobody is listed.</summary>
    [Authored] private LocalizedTextUI? nobody;

    protected override AuthoredEvent[] OwnChanges => [onFriendRequested, onFriendAdded];

    public void OnClickFindCharacters() =>
        GameInstance.ClientFriendHandlers?.RequestFindCharacters(new() { characterName = inputCharacterName?.text ?? "" }, FindCharactersCallback);

    public void UpdateFoundCharactersUIs(List<SocialCharacterData>? characters)
    {
        nobody?.key = inputCharacterName is { text.Length: > 0 } ? "TEXT_NOBODY_FOUND" : "TEXT_WHOM_TO_FIND";
        nobody?.SetLocalizedText();
        ShowList(characters);
    }

    protected override AuthoredEvent[] ChangesBy(UISocialCharacter row) => [row.onFriendRequested, row.onFriendAdded];

    protected override void AskAgain() => OnClickFindCharacters();

    protected override void OnEnabled()
    {
        inputCharacterName?.text = "";
        base.OnEnabled();
    }

    public void FindCharactersCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseSocialCharacterListMessage response)
    {
        ClientFriendActions.ResponseFindCharacters(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success)
            UpdateFoundCharactersUIs(response.characters);
    }
}
