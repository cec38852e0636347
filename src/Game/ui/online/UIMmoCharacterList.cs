using Brevant;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>The characters of an account. The chosen one goes to its map server.</summary>
public partial class UIMmoCharacterList : UICharacterList
{
    /// <summary>It comes before the first game.</summary>
    public VideoCutsceneManager? videoCutsceneManager;

    private bool isAsking;

    // A map may have to be started first, and whoever clicks again meanwhile would only hear that he has chosen already.
    private bool IsOnTheWay =>
        isAsking || UIManager.Instance is { IsFading: true, IsFadeIn: true } || MMOClientInstance.Singleton?.MapNetworkManager is { IsClient: true };

    // He may have signed out, or lost the server, while he was on his way.
    private bool IsSignedIn => this.Exists() && IsVisible() && GameInstance.UserToken is { Length: > 0 };

    protected override bool AreOthers => false;

    protected internal override void LoadCharacters()
    {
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
        if (IsOnTheWay || !IsSignedIn)
            return;
        if (CharacterSelectionManager.SelectedUI?.Data is not { } character)
            Refuse(UITextKeys.UI_ERROR_NO_CHOSEN_CHARACTER_TO_START, "Cannot start game, No chosen character");
        else if (MMOClientInstance.Singleton is { } client)
        {
            isAsking = true;
            client.RequestSelectCharacter(character.Id, OnRequestedSelectCharacter);
        }
    }

    public void OnRequestedSelectCharacter(ResponseContext responseHandler, ResponseCode responseCode, ResponseSelectCharacterMessage response)
    {
        isAsking = false;
        if (GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message) || !IsSignedIn)
            return;
        if (UIManager.Instance is { } ui)
            ui.FadeOutAsync(Enter).Forget(Enter);
        else
            Enter();

        void Enter()
        {
            if (IsSignedIn)
                MMOClientInstance.Singleton?.StartMapClient(response.sceneName, response.networkAddress, response.networkPort);
        }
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
