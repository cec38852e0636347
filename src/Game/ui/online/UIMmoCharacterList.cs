using Brevant;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>The characters of an account. The chosen one goes to its map server.</summary>
public partial class UIMmoCharacterList : UICharacterList
{
    /// <summary>It comes before the first game.</summary>
    public VideoCutsceneManager? videoCutsceneManager;

    // A map may have to be started first, and whoever clicks again meanwhile would only hear that he has chosen already.
    private bool isStarting;

    protected override bool AreOthers => false;

    protected override void LoadCharacters()
    {
        isStarting = false;
        eventOnNotAbleToCreateCharacter.Invoke();
        MMOClientInstance.Singleton?.RequestCharacters(OnRequestedCharacters);
    }

    public void OnRequestedCharacters(ResponseContext responseHandler, ResponseCode responseCode, ResponseCharactersMessage response)
    {
        if (!this.Exists())
            return;
        ClearCharacters();
        if (!GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
            ShowCharacters(response.characters);
    }

    public override void OnClickStart()
    {
        if (videoCutsceneManager?.PlayVideo() == true)
            videoCutsceneManager.SetCallbackOnPlayFinish(OnStart);
        else
            OnStart();
    }

    public void OnStart()
    {
        if (isStarting)
            return;
        if (CharacterSelectionManager.SelectedUI?.Data is not { } character)
            Refuse(UITextKeys.UI_ERROR_NO_CHOSEN_CHARACTER_TO_START, "Cannot start game, No chosen character");
        else if (MMOClientInstance.Singleton is { } client)
        {
            isStarting = true;
            client.RequestSelectCharacter(character.Id, OnRequestedSelectCharacter);
        }
    }

    public void OnRequestedSelectCharacter(ResponseContext responseHandler, ResponseCode responseCode, ResponseSelectCharacterMessage response)
    {
        if (GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
        {
            isStarting = false;
            return;
        }
        if (UIManager.Instance is { } ui)
            ui.FadeOutAsync(Enter).Forget();
        else
            Enter();

        void Enter() => MMOClientInstance.Singleton?.StartMapClient(response.sceneName, response.networkAddress, response.networkPort);
    }

    public override void OnClickDelete()
    {
        if (CharacterSelectionManager.SelectedUI?.Data is not { } character)
            Refuse(UITextKeys.UI_ERROR_NO_CHOSEN_CHARACTER_TO_DELETE, "Cannot delete character, No chosen character");
        else
            MMOClientInstance.Singleton?.RequestDeleteCharacter(character.Id, OnRequestedDeleteCharacter);
    }

    public void OnRequestedDeleteCharacter(ResponseContext responseHandler, ResponseCode responseCode, ResponseDeleteCharacterMessage response)
    {
        if (!GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
            LoadCharacters();
    }

    /// <summary>The server knows where the character is.</summary>
    protected override void OnSelectCharacter(IPlayerCharacterData playerCharacterData) { }
}
