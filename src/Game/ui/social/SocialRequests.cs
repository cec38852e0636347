/*
 * Sends friend, guild and party requests for the rows and panels that show members. Adding or
 * removing a friend, sending a friend request and kicking go through Offer or Warn first, and the
 * request leaves when the player says yes; accepting, declining and inviting go out at once. The
 * reply comes back through the caller's callback, which UISocialCharacter builds with Then for
 * most of its buttons.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>What one can ask for on the list of a group, by the buttons of a row or by those of the panel.</summary>
internal static class SocialRequests
{
    /// <summary>
    /// Looked up at each use and not stored, so a request confirmed in a dialog goes to the
    /// handlers present at that moment. If there are none, nothing is sent and the callback isn't
    /// called.
    /// </summary>
    private static IClientFriendHandlers? Friends => GameInstance.ClientFriendHandlers;

    private static IClientGuildHandlers? Guilds => GameInstance.ClientGuildHandlers;

    private static IClientPartyHandlers? Parties => GameInstance.ClientPartyHandlers;

    /// <summary>
    /// The id and the name both come from the member passed in, so a dialog left open still
    /// concerns him after the row has been given another.
    /// </summary>
    public static void AddFriend(SocialCharacterData member, ResponseCallback<ResponseAddFriendMessage> callback) =>
        Offer(UITextKeys.UI_FRIEND_ADD, UITextKeys.UI_FRIEND_ADD_DESCRIPTION, member.characterName, () =>
            Friends?.RequestAddFriend(new() { friendId = member.id }, callback));

    /// <summary>
    /// Takes the danger dialog where AddFriend takes the offer. The callback hears of a reply from
    /// the server, not of a player who backs out.
    /// </summary>
    public static void RemoveFriend(SocialCharacterData member, ResponseCallback<ResponseRemoveFriendMessage> callback) =>
        Warn(UITextKeys.UI_FRIEND_REMOVE, UITextKeys.UI_FRIEND_REMOVE_DESCRIPTION, member.characterName, () =>
            Friends?.RequestRemoveFriend(new() { friendId = member.id }, callback));

    public static void SendFriendRequest(SocialCharacterData member, ResponseCallback<ResponseSendFriendRequestMessage> callback) =>
        Offer(UITextKeys.UI_FRIEND_REQUEST, UITextKeys.UI_FRIEND_REQUEST_DESCRIPTION, member.characterName, () =>
            Friends?.RequestSendFriendRequest(new() { requesteeId = member.id }, callback));

    /// <summary>
    /// The member on the row is the one who asked, so his id goes out as requesterId. Unlike
    /// SendFriendRequest, this puts no question first.
    /// </summary>
    public static void AcceptFriendRequest(SocialCharacterData member, ResponseCallback<ResponseAcceptFriendRequestMessage> callback) =>
        Friends?.RequestAcceptFriendRequest(new() { requesterId = member.id }, callback);

    public static void DeclineFriendRequest(SocialCharacterData member, ResponseCallback<ResponseDeclineFriendRequestMessage> callback) =>
        Friends?.RequestDeclineFriendRequest(new() { requesterId = member.id }, callback);

    /// <summary>
    /// The request names the applicant and no guild, so which guild he joins isn't chosen here.
    /// </summary>
    public static void AcceptGuildRequest(SocialCharacterData member, ResponseCallback<ResponseAcceptGuildRequestMessage> callback) =>
        Guilds?.RequestAcceptGuildRequest(new() { requesterId = member.id }, callback);

    public static void DeclineGuildRequest(SocialCharacterData member, ResponseCallback<ResponseDeclineGuildRequestMessage> callback) =>
        Guilds?.RequestDeclineGuildRequest(new() { requesterId = member.id }, callback);

    /// <summary>
    /// Goes through the overload by id, so both ways of inviting share what follows a success.
    /// </summary>
    public static void SendPartyInvitation(SocialCharacterData member, ResponseCallback<ResponseSendPartyInvitationMessage> callback) =>
        SendPartyInvitation(member.id, callback);

    /// <summary>
    /// Wraps the callback instead of passing it on, because a sent invitation has a consequence of
    /// its own for the party.
    /// </summary>
    public static void SendPartyInvitation(string inviteeId, ResponseCallback<ResponseSendPartyInvitationMessage> callback) =>
        Parties?.RequestSendPartyInvitation(new() { inviteeId = inviteeId }, (context, code, response) =>
        {
            // OnAsked is started before the callback and not awaited, so the callback can't count
            // on its being finished. A failure goes straight to the callback.
            if (code == ResponseCode.Success)
                FoundedParty.OnAsked().Forget();
            callback(context, code, response);
        });

    /// <summary>
    /// The reply goes to the callback directly; there is no further step as there is for a party.
    /// </summary>
    public static void SendGuildInvitation(SocialCharacterData member, ResponseCallback<ResponseSendGuildInvitationMessage> callback) =>
        Guilds?.RequestSendGuildInvitation(new() { inviteeId = member.id }, callback);

    public static void KickFromParty(SocialCharacterData member, ResponseCallback<ResponseKickMemberFromPartyMessage> callback) =>
        Warn(UITextKeys.UI_PARTY_KICK_MEMBER, UITextKeys.UI_PARTY_KICK_MEMBER_DESCRIPTION, member.characterName, () =>
            Parties?.RequestKickMemberFromParty(new() { memberId = member.id }, callback));

    /// <summary>
    /// The kicked member is named by id in the request, while his name serves the question alone.
    /// </summary>
    public static void KickFromGuild(SocialCharacterData member, ResponseCallback<ResponseKickMemberFromGuildMessage> callback) =>
        Warn(UITextKeys.UI_GUILD_KICK_MEMBER, UITextKeys.UI_GUILD_KICK_MEMBER_DESCRIPTION, member.characterName, () =>
            Guilds?.RequestKickMemberFromGuild(new() { memberId = member.id }, callback));

    /// <summary>The name, if there is one, is somebody's own and shown as it is.</summary>
    public static void Offer(UITextKeys title, UITextKeys description, string name, Action onYes) =>
        UISceneGlobal.Singleton?.ShowOfferDialog(Text(title), Describe(description, name), onYes);

    /// <summary>Before what only others could undo.</summary>
    public static void Warn(UITextKeys title, UITextKeys description, string name, Action onYes) =>
        UISceneGlobal.Singleton?.ShowDangerDialog(Text(title), Describe(description, name), Text(title), onYes);

    /// <summary>
    /// The description is a format with a place for the name. The name goes through Neutralize
    /// first, so that markup in it doesn't act on the dialog's text.
    /// </summary>
    private static string Describe(UITextKeys description, string name) => TextFormat.Format(Text(description), Markup.Neutralize(name));

    /// <summary>
    /// The enum member's own name is the key, so renaming a UITextKeys member also changes which
    /// text is looked up.
    /// </summary>
    private static string Text(UITextKeys key) => LanguageManager.GetText(key.ToString());
}
