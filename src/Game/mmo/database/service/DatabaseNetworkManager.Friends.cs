using Engine.Net;

namespace Torvane;

public partial class DatabaseNetworkManager
{
    protected Task CreateFriend(RequestContext context, CreateFriendReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            RequirePair(store, context, request.Character1Id, request.Character2Id);
            store.Execute("replace into friends (character1Id, character2Id, state) values (@Character1Id, @Character2Id, @State)", request);
        });

    protected Task DeleteFriend(RequestContext context, DeleteFriendReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            RequirePair(store, context, request.Character1Id, request.Character2Id);
            store.Execute("delete from friends where character1Id = @Character1Id and character2Id = @Character2Id", request);
        });

    protected Task ReadFriends(RequestContext context, ReadFriendsReq request, RequestAnswer<SocialCharactersResp> answer) =>
        Do(answer, store =>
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
        Do(answer, store => new GetFriendRequestNotificationResp
        {
            NotificationCount = store.Find<int>(
                "select count(*) from friends where character2Id = @CharacterId and state = @state", new { request.CharacterId, state = FriendStates.Request }),
        });

    // Both exist, and one of them is on the asker's map.
    private static void RequirePair(StoreSession store, RequestContext context, string? first, string? second)
    {
        var found = store.Read<string>("select holder from characters where id in (@first, @second)", new { first, second });
        if (found.Count < 2 || context.Link.Name is { Length: > 0 } holder && !found.Contains(holder))
            throw new StoreRefusal();
    }
}
