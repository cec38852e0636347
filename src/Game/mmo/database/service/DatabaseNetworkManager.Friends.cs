using Engine.Net;

namespace Torvane;

public partial class DatabaseNetworkManager
{
    /// <summary>
    /// The first character asks the other one, or keeps it on its own list. The other one accepts what it was asked: then they are friends of each other.
    /// </summary>
    protected Task CreateFriend(RequestContext context, string askerId, CreateFriendReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            if (!AreTwo(store, context, askerId, request.Character1Id, request.Character2Id))
                return;
            var known = FindFriend(store, request.Character1Id, request.Character2Id);
            if (askerId == request.Character1Id)
            {
                // A friend isn't asked again.
                if (request.State != FriendStates.Friend && known == FriendStates.Friend)
                    throw new StoreRefusal();
                Befriend(store, request);
                return;
            }
            if (request.State != FriendStates.Friend || known != FriendStates.Request)
                throw new StoreRefusal();
            Befriend(store, request);
            Befriend(store, request with { Character1Id = request.Character2Id, Character2Id = request.Character1Id });
        });

    /// <summary>The first character ends all that is between them. The other one may only decline what it was asked.</summary>
    protected Task DeleteFriend(RequestContext context, string askerId, DeleteFriendReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            if (!AreTwo(store, context, askerId, request.Character1Id, request.Character2Id))
                return;
            if (askerId != request.Character1Id && FindFriend(store, request.Character1Id, request.Character2Id) != FriendStates.Request)
                throw new StoreRefusal();
            store.Execute("delete from friends where character1Id = @Character1Id and character2Id = @Character2Id", request);
            if (askerId == request.Character1Id)
                store.Execute("delete from friends where character1Id = @Character2Id and character2Id = @Character1Id", request);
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

    private static byte? FindFriend(StoreSession store, string? first, string? second) =>
        store.Find<byte?>("select state from friends where character1Id = @first and character2Id = @second", new { first, second });

    private static void Befriend(StoreSession store, CreateFriendReq request) =>
        store.Execute("replace into friends (character1Id, character2Id, state) values (@Character1Id, @Character2Id, @State)", request);

    // Players name whom they like, so one who doesn't exist is no fault. But the one who asks has to be one of them, and on the map that says so.
    private static bool AreTwo(StoreSession store, RequestContext context, string askerId, string? first, string? second)
    {
        Require(store, context, "id", askerId);
        if (askerId != first && askerId != second)
            throw new StoreRefusal();
        return store.Find<int>("select count(*) from characters where id in (@first, @second)", new { first, second }) == 2;
    }
}
