using Engine.Net;

namespace Torvane.MMO;

/// <summary>Friends are friends of each other: one asks, the other one accepts.</summary>
public partial class MMOServerFriendMessageHandlers : Component, IServerFriendMessageHandlers
{
    private const int MostFound = 50;

    public async Task HandleRequestFindCharacters(
        RequestContext context, RequestFindCharactersMessage request, RequestAnswer<ResponseSocialCharacterListMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var found = await OnlineHandler.Database.FindCharactersAsync(
            new() { FinderId = character.Id, CharacterName = request.characterName, Limit = MostFound });
        answer(ResponseCode.Success, new() { characters = found.Response.List ?? [] });
    }

    public async Task HandleRequestGetFriends(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetFriendsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { friends = await Read(character.Id, FriendStates.Friend, false) });
    }

    public async Task HandleRequestGetFriendRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetFriendRequestsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { friendRequests = await Read(character.Id, FriendStates.Request, true) });
    }

    public async Task HandleRequestFriendRequestNotification(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseFriendRequestNotificationMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var found = await OnlineHandler.Database.GetFriendRequestNotificationAsync(new() { CharacterId = character.Id });
        answer(ResponseCode.Success, new() { notificationCount = found.Response.NotificationCount });
    }

    /// <summary>Only on the own list.</summary>
    public async Task HandleRequestAddFriend(RequestContext context, RequestAddFriendMessage request, RequestAnswer<ResponseAddFriendMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await Create(character, character.Id, request.friendId, FriendStates.Friend, UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR));
    }

    public async Task HandleRequestRemoveFriend(RequestContext context, RequestRemoveFriendMessage request, RequestAnswer<ResponseRemoveFriendMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await Delete(character, character.Id, request.friendId, UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR));
    }

    public async Task HandleRequestSendFriendRequest(
        RequestContext context, RequestSendFriendRequestMessage request, RequestAnswer<ResponseSendFriendRequestMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var refusal = await Create(character, character.Id, request.requesteeId, FriendStates.Request, UITextKeys.UI_ERROR_BAD_REQUEST);
        if (refusal == UITextKeys.NONE)
            answer(ResponseCode.Success, new() { message = UITextKeys.UI_FRIEND_REQUESTED });
        else
            answer.Answer(refusal);
    }

    public async Task HandleRequestAcceptFriendRequest(
        RequestContext context, RequestAcceptFriendRequestMessage request, RequestAnswer<ResponseAcceptFriendRequestMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var refusal = await Create(character, request.requesterId, character.Id, FriendStates.Friend, UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND);
        answer.Answer(refusal);
        TellBoth(refusal, character.Id, request.requesterId, UITextKeys.UI_FRIEND_REQUEST_ACCEPTED);
    }

    public async Task HandleRequestDeclineFriendRequest(
        RequestContext context, RequestDeclineFriendRequestMessage request, RequestAnswer<ResponseDeclineFriendRequestMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var refusal = await Delete(character, request.requesterId, character.Id, UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND);
        answer.Answer(refusal);
        TellBoth(refusal, character.Id, request.requesterId, UITextKeys.UI_FRIEND_REQUEST_DECLINED);
    }

    // Whoever asked may have gone since.
    private static void TellBoth(UITextKeys refusal, string answeringId, string askerId, UITextKeys outcome)
    {
        if (refusal != UITextKeys.NONE || GameInstance.ServerGameMessageHandlers is not { } messages)
            return;
        messages.SendGameMessageByCharacterId(answeringId, outcome);
        messages.SendGameMessageByCharacterId(askerId, outcome);
    }

    private static async Task<List<SocialCharacterData>> Read(string characterId, byte state, bool isAskedOf) =>
        (await OnlineHandler.Database.ReadFriendsAsync(new() { CharacterId = characterId, State = state, ReadById2 = isAskedOf })).Response.List ?? [];

    private static async Task<UITextKeys> Create(IPlayerCharacterData asker, string from, string to, byte state, UITextKeys refusal)
    {
        if (from == to || from.Length == 0 || to.Length == 0)
            return UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND;
        var made = await OnlineHandler.Database.CreateFriendAsync(asker.Id, new() { Character1Id = from, Character2Id = to, State = state });
        return Explain(made, refusal);
    }

    private static async Task<UITextKeys> Delete(IPlayerCharacterData asker, string from, string to, UITextKeys refusal) =>
        Explain(await OnlineHandler.Database.DeleteFriendAsync(asker.Id, new() { Character1Id = from, Character2Id = to }), refusal);

    private static UITextKeys Explain(DatabaseApiResult result, UITextKeys refusal) =>
        result.IsRefused ? refusal : result.IsError ? UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR : UITextKeys.NONE;
}
