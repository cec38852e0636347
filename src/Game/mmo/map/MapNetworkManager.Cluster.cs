using Engine.Net;

namespace Torvane.MMO;

// What the central server asks and tells, and what it's told.
public partial class MapNetworkManager
{
    public void KickUser(string userId, UITextKeys message)
    {
        if (ServerUserHandlers!.TryGetPlayerCharacterByUserId(userId, out var character) && character is BasePlayerCharacterEntity entity)
            KickClient(entity.ConnectionId, message);
    }

    private ClusterClient MakeClusterClient()
    {
        var client = new ClusterClient(this);
        client.Registered += HandleRegistered;
        client.RegisterMessage<KickUserMessage>(MMOMessageTypes.KickUser, (_, message) => KickUser(message.userId, message.message));
        client.RegisterRequest<RequestForceDespawnCharacterMessage, EmptyMessage>(
            MMORequestTypes.RequestForceDespawnCharacter, HandleRequestForceDespawnCharacter);
        client.RegisterRequest<RequestSpawnMapMessage, ResponseSpawnMapMessage>(MMORequestTypes.RequestRunMap, HandleRequesRunMap);
        client.RegisterMessage<ChatMessage>(MMOMessageTypes.Chat, HandleChat);
        client.RegisterMessage<UpdateUserCharacterMessage>(MMOMessageTypes.UpdateMapUser, HandleUpdateMapUser);
        RegisterGroupMessages(client);
        client.RegisterMessage<RequestHelpToGuildMemberMessage>(MMOMessageTypes.GuildMemberRequestHelp, HandleGuildMemberRequestHelp);
        client.RegisterMessage<GuildRequestHelpDatas>(MMOMessageTypes.UpdateUnfulfillRequest, HandleUpdateUnfulfillRequest);
        return client;
    }

    /// <summary>The central server may have started anew, and know nobody.</summary>
    private void HandleRegistered(ResponseCode code, UITextKeys message)
    {
        if (code == ResponseCode.Success)
        {
            UpdateMapUsers(UpdateUserCharacterMessage.UpdateType.Add);
            ReadGroupsAnew();
            return;
        }
        Log.Error($"{Name}: the central server refuses this map: {message}");
        if (message == UITextKeys.UI_ERROR_MAP_EXISTED)
            MainLoop.Quit(); // whoever started this server stops it, in an orderly way
    }

    protected async Task HandleRequestForceDespawnCharacter(
        RequestContext context, RequestForceDespawnCharacterMessage request, RequestAnswer<EmptyMessage> answer)
    {
        var isGone = true;
        if (ServerUserHandlers!.TryGetPlayerCharacterById(request.characterId, out BasePlayerCharacterEntity? character))
            isGone = await LetGoAfterFight(character);
        else if (departures.TryGetValue(request.characterId, out var departure))
            isGone = await departure;
        answer(isGone ? ResponseCode.Success : ResponseCode.Error, default);
    }

    private void UpdateMapUsers(UpdateUserCharacterMessage.UpdateType updateType)
    {
        foreach (var character in ServerUserHandlers!.GetPlayerCharacters())
            UpdateMapUser(updateType, Describe(character));
    }

    private void UpdateMapUser(UpdateUserCharacterMessage.UpdateType updateType, SocialCharacterData userData) =>
        ClusterClient.Send(MMOMessageTypes.UpdateMapUser, new UpdateUserCharacterMessage { type = updateType, character = userData });

    private static SocialCharacterData Describe(IPlayerCharacterData character) => SocialCharacterData.Create(character) with { userId = character.UserId };
}
