using Engine.Net;

namespace Torvane;

public partial class DatabaseNetworkManager
{
    protected Task CreateFriend(RequestContext context, CreateFriendReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            if (AreTwo(store, context, request.Character1Id, request.Character2Id))
                store.Execute("replace into friends (character1Id, character2Id, state) values (@Character1Id, @Character2Id, @State)", request);
        });

    protected Task DeleteFriend(RequestContext context, DeleteFriendReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            if (AreTwo(store, context, request.Character1Id, request.Character2Id))
                store.Execute("delete from friends where character1Id = @Character1Id and character2Id = @Character2Id", request);
        });

    protected Task ReadFriends(RequestContext context, ReadFriendsReq request, RequestAnswer<SocialCharactersResp> answer) =>
        DoAside(answer, store =>
        {
            var (own, other) = request.ReadById2 ? ("character2Id", "character1Id") : ("character1Id", "character2Id");
            return new SocialCharactersResp
            {
                List = store.Read<SocialCharacterData>(
                    $"""
                    select {MemberColumns} from friends join characters on characters.id = {other}
                    where {own} = @CharacterId and state = @State order by upperName limit @limit offset @skip
                    """,
                    new { request.CharacterId, request.State, limit = LimitOf(request.Limit), skip = Math.Max(request.Skip, 0) }),
            };
        });

    protected Task GetFriendRequestNotification(
        RequestContext context, GetFriendRequestNotificationReq request, RequestAnswer<GetFriendRequestNotificationResp> answer) =>
        DoAside(answer, store => new GetFriendRequestNotificationResp
        {
            NotificationCount = store.Find<int>(
                "select count(*) from friends where character2Id = @CharacterId and state = @state", new { request.CharacterId, state = FriendStates.Request }),
        });

    // Players name whom they like, so one who doesn't exist is no fault. But one of the two has to be on the asker's map.
    private static bool AreTwo(StoreSession store, RequestContext context, string? first, string? second)
    {
        var holders = store.Read<string>("select holder from characters where id in (@first, @second)", new { first, second });
        if (context.Link.Name is { Length: > 0 } asker && !holders.Contains(asker))
            throw new StoreRefusal();
        return holders.Count == 2;
    }
}
