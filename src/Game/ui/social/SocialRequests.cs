using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// What one can ask for on the list of a group, by the buttons of a row or by those of the panel. Who asked hears of it if it
/// worked and he is still there; why it didn't is told to the player anyway.
/// </summary>
internal static class SocialRequests
{
    private static IClientFriendHandlers? Friends => GameInstance.ClientFriendHandlers;

    private static IClientGuildHandlers? Guilds => GameInstance.ClientGuildHandlers;

    private static IClientPartyHandlers? Parties => GameInstance.ClientPartyHandlers;

    public static void AddFriend(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Ask(UITextKeys.UI_FRIEND_ADD, UITextKeys.UI_FRIEND_ADD_DESCRIPTION, member.characterName, () =>
            Friends?.RequestAddFriend(new() { friendId = member.id }, Then<ResponseAddFriendMessage>(ClientFriendActions.ResponseAddFriend, asker, onSuccess)));

    public static void RemoveFriend(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Ask(UITextKeys.UI_FRIEND_REMOVE, UITextKeys.UI_FRIEND_REMOVE_DESCRIPTION, member.characterName, () =>
            Friends?.RequestRemoveFriend(
                new() { friendId = member.id }, Then<ResponseRemoveFriendMessage>(ClientFriendActions.ResponseRemoveFriend, asker, onSuccess)));

    public static void SendFriendRequest(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Ask(UITextKeys.UI_FRIEND_REQUEST, UITextKeys.UI_FRIEND_REQUEST_DESCRIPTION, member.characterName, () =>
            Friends?.RequestSendFriendRequest(
                new() { requesteeId = member.id }, Then<ResponseSendFriendRequestMessage>(ClientFriendActions.ResponseSendFriendRequest, asker, onSuccess)));

    public static void AcceptFriendRequest(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Friends?.RequestAcceptFriendRequest(
            new() { requesterId = member.id }, Then<ResponseAcceptFriendRequestMessage>(ClientFriendActions.ResponseAcceptFriendRequest, asker, onSuccess));

    public static void DeclineFriendRequest(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Friends?.RequestDeclineFriendRequest(
            new() { requesterId = member.id }, Then<ResponseDeclineFriendRequestMessage>(ClientFriendActions.ResponseDeclineFriendRequest, asker, onSuccess));

    public static void AcceptGuildRequest(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Guilds?.RequestAcceptGuildRequest(
            new() { requesterId = member.id }, Then<ResponseAcceptGuildRequestMessage>(ClientGuildActions.ResponseAcceptGuildRequest, asker, onSuccess));

    public static void DeclineGuildRequest(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Guilds?.RequestDeclineGuildRequest(
            new() { requesterId = member.id }, Then<ResponseDeclineGuildRequestMessage>(ClientGuildActions.ResponseDeclineGuildRequest, asker, onSuccess));

    public static void SendPartyInvitation(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Parties?.RequestSendPartyInvitation(
            new() { inviteeId = member.id }, Then<ResponseSendPartyInvitationMessage>(ClientPartyActions.ResponseSendPartyInvitation, asker, onSuccess));

    public static void SendGuildInvitation(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Guilds?.RequestSendGuildInvitation(
            new() { inviteeId = member.id }, Then<ResponseSendGuildInvitationMessage>(ClientGuildActions.ResponseSendGuildInvitation, asker, onSuccess));

    public static void KickFromParty(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Ask(UITextKeys.UI_PARTY_KICK_MEMBER, UITextKeys.UI_PARTY_KICK_MEMBER_DESCRIPTION, member.characterName, () =>
            Parties?.RequestKickMemberFromParty(
                new() { memberId = member.id }, Then<ResponseKickMemberFromPartyMessage>(ClientPartyActions.ResponseKickMemberFromParty, asker, onSuccess)));

    public static void KickFromGuild(SocialCharacterData member, Component asker, AuthoredEvent onSuccess) =>
        Ask(UITextKeys.UI_GUILD_KICK_MEMBER, UITextKeys.UI_GUILD_KICK_MEMBER_DESCRIPTION, member.characterName, () =>
            Guilds?.RequestKickMemberFromGuild(
                new() { memberId = member.id }, Then<ResponseKickMemberFromGuildMessage>(ClientGuildActions.ResponseKickMemberFromGuild, asker, onSuccess)));

    /// <summary>A question with yes and no. The name, if there is one, is somebody's own and shown as it is.</summary>
    public static void Ask(UITextKeys title, UITextKeys description, string name, Action onYes) =>
        UISceneGlobal.Singleton?.ShowMessageDialog(
            LanguageManager.GetText(title.ToString()),
            TextFormat.Format(LanguageManager.GetText(description.ToString()), Markup.Neutralize(name)),
            showButtonOkay: false,
            showButtonYes: true,
            showButtonNo: true,
            onClickYes: onYes);

    private static ResponseCallback<T> Then<T>(ResponseCallback<T> tell, Component asker, AuthoredEvent onSuccess) where T : ResponseMessage =>
        (context, code, response) =>
        {
            tell(context, code, response);
            if (code == ResponseCode.Success && asker.Exists())
                onSuccess.Invoke();
        };
}
