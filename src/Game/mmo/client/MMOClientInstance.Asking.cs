using Engine.Net;

namespace Torvane.MMO;

// What the screens ask of the central server. Whoever asked is told first; then the answer takes effect.
public partial class MMOClientInstance
{
    public void RequestUserLogin(string username, string password, ResponseCallback<ResponseUserLoginMessage>? callback) =>
        centralNetworkManager.RequestUserLogin(username, password, (context, code, response) => OnRequestUserLogin(context, code, response, callback).Forget());

    public void RequestUserRegister(string username, string password, string email, ResponseCallback<ResponseUserRegisterMessage>? callback) =>
        centralNetworkManager.RequestUserRegister(username, password, email, callback);

    public void RequestUserLogout(ResponseCallback<EmptyMessage>? callback) =>
        centralNetworkManager.RequestUserLogout((context, code, response) => OnRequestUserLogout(context, code, response, callback).Forget());

    public void RequestValidateAccessToken(string userId, string accessToken, ResponseCallback<ResponseValidateAccessTokenMessage>? callback) =>
        centralNetworkManager.RequestValidateAccessToken(
            userId, accessToken, (context, code, response) => OnRequestValidateAccessToken(context, code, response, callback).Forget());

    public void RequestCharacters(ResponseCallback<ResponseCharactersMessage>? callback) => centralNetworkManager.RequestCharacters(callback);

    public void RequestCreateCharacter(PlayerCharacterData characterData, ResponseCallback<ResponseCreateCharacterMessage>? callback) =>
        centralNetworkManager.RequestCreateCharacter(characterData, callback);

    public void RequestDeleteCharacter(string characterId, ResponseCallback<ResponseDeleteCharacterMessage>? callback) =>
        centralNetworkManager.RequestDeleteCharacter(characterId, callback);

    public void RequestSelectCharacter(string characterId, ResponseCallback<ResponseSelectCharacterMessage>? callback) =>
        RequestSelectCharacter(SelectedChannelId, characterId, callback);

    public void RequestSelectCharacter(string channelId, string characterId, ResponseCallback<ResponseSelectCharacterMessage>? callback) =>
        centralNetworkManager.RequestSelectCharacter(
            channelId, characterId, (context, code, response) => OnRequestSelectCharacter(context, code, response, characterId, callback).Forget());

    public void RequestChannels(ResponseCallback<ResponseChannelsMessage>? callback) => centralNetworkManager.RequestChannels(callback);

    private async Task OnRequestUserLogin(
        ResponseContext context, ResponseCode code, ResponseUserLoginMessage response, ResponseCallback<ResponseUserLoginMessage>? tell)
    {
        await Wait.Frame;
        tell?.Invoke(context, code, response);
        (GameInstance.UserId, GameInstance.UserToken, GameInstance.SelectedCharacterId) = ("", "", "");
        if (code != ResponseCode.Success)
            return;
        (GameInstance.UserId, GameInstance.UserToken) = (response.userId, response.accessToken);
        IsReplaced = false;
    }

    private static async Task OnRequestUserLogout(ResponseContext context, ResponseCode code, EmptyMessage response, ResponseCallback<EmptyMessage>? tell)
    {
        await Wait.Frame;
        tell?.Invoke(context, code, response);
        (GameInstance.UserId, GameInstance.UserToken, GameInstance.SelectedCharacterId) = ("", "", "");
    }

    private static async Task OnRequestValidateAccessToken(
        ResponseContext context, ResponseCode code, ResponseValidateAccessTokenMessage response, ResponseCallback<ResponseValidateAccessTokenMessage>? tell)
    {
        await Wait.Frame;
        tell?.Invoke(context, code, response);
        (GameInstance.UserId, GameInstance.UserToken) = code == ResponseCode.Success ? (response.userId, response.accessToken) : ("", "");
    }

    private static async Task OnRequestSelectCharacter(
        ResponseContext context, ResponseCode code, ResponseSelectCharacterMessage response, string characterId,
        ResponseCallback<ResponseSelectCharacterMessage>? tell)
    {
        await Wait.Frame;
        tell?.Invoke(context, code, response);
        GameInstance.SelectedCharacterId = code == ResponseCode.Success ? characterId : "";
    }
}
