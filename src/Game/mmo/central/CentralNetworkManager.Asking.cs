/*
 * Sends a client's requests to the central server, each under its own request type and with the
 * caller's callback for the answer. The returned bool comes from Client.SendRequest and doesn't
 * tell what the server decided; that reaches the callback. Deleting a character is the exception,
 * since it only logs and returns false. Creating one can carry more than its message, because
 * additions may write to the same request.
 */
using Engine.Net;

namespace Torvane.MMO;

// What a client asks. Each answer comes once, a missing one as a time-out.
public partial class CentralNetworkManager
{
    public bool RequestUserLogin(string username, string password, ResponseCallback<ResponseUserLoginMessage>? callback) =>
        Client.SendRequest(MMORequestTypes.RequestUserLogin, new RequestUserLoginMessage { username = username, password = password }, callback);

    public bool RequestUserRegister(string username, string password, string email, ResponseCallback<ResponseUserRegisterMessage>? callback) =>
        Client.SendRequest(
            MMORequestTypes.RequestUserRegister, new RequestUserRegisterMessage { username = username, password = password, email = email }, callback);

    /// <summary>
    /// No user id goes along: the server finds the user by the connection.
    /// </summary>
    public bool RequestUserLogout(ResponseCallback<EmptyMessage>? callback) =>
        Client.SendRequest(MMORequestTypes.RequestUserLogout, new EmptyMessage(), callback);

    /// <summary>
    /// Signs in with the token of an earlier login instead of a password; on success the answer
    /// brings the same token back.
    /// </summary>
    public bool RequestValidateAccessToken(string userId, string accessToken, ResponseCallback<ResponseValidateAccessTokenMessage>? callback) =>
        Client.SendRequest(
            MMORequestTypes.RequestValidateAccessToken, new RequestValidateAccessTokenMessage { userId = userId, accessToken = accessToken }, callback);

    public bool RequestCharacters(ResponseCallback<ResponseCharactersMessage>? callback) =>
        Client.SendRequest(MMORequestTypes.RequestCharacters, new EmptyMessage(), callback);

    /// <summary>
    /// The character's Id and UserId aren't sent, because the server generates the one and takes
    /// the other from the sign-in.
    /// </summary>
    public bool RequestCreateCharacter(PlayerCharacterData characterData, ResponseCallback<ResponseCreateCharacterMessage>? callback) =>
        Client.SendRequest(
            MMORequestTypes.RequestCreateCharacter,
            new RequestCreateCharacterMessage
            {
                characterName = characterData.CharacterName,
                entityId = characterData.EntityId,
                dataId = characterData.DataId,
                factionId = characterData.FactionId,
                publicBools = characterData.PublicBools,
                publicInts = characterData.PublicInts,
                publicFloats = characterData.PublicFloats,
            },
            callback,
            extra: writer => SerializeCreateCharacterExtra(characterData, writer));

    /// <summary>Characters stay: nothing is asked, and nothing is answered.</summary>
    public bool RequestDeleteCharacter(string characterId, ResponseCallback<ResponseDeleteCharacterMessage>? callback)
    {
        Log.Error($"{networkAddress} request delete characterId {characterId}");
        return false;
    }

    /// <summary>
    /// The channel id needn't be known to the server, which then takes its first channel. On
    /// success the answer holds the scene, address and port of the map server to join.
    /// </summary>
    public bool RequestSelectCharacter(string channelId, string characterId, ResponseCallback<ResponseSelectCharacterMessage>? callback) =>
        Client.SendRequest(
            MMORequestTypes.RequestSelectCharacter, new RequestSelectCharacterMessage { channelId = channelId, characterId = characterId }, callback);

    public bool RequestChannels(ResponseCallback<ResponseChannelsMessage>? callback) =>
        Client.SendRequest(MMORequestTypes.RequestChannels, new EmptyMessage(), callback);

    /// <summary>
    /// The writer is that of the create request, so whatever additions write here travels with it.
    /// </summary>
    protected void SerializeCreateCharacterExtra(PlayerCharacterData characterData, NetWriter writer) =>
        this.InvokeInstanceDevExtMethods("SerializeCreateCharacterExtra", characterData, writer);

    /// <summary>What an addition sends along is read by an addition.</summary>
    protected void DeserializeCreateCharacterExtra(PlayerCharacterData characterData, NetReader reader) { }
}
