using Engine.Net;

namespace Torvane;

// Buttons beside the list act on the chosen member.
public abstract partial class UISocialGroup<T>
{
    public AuthoredEvent onFriendAdded = new();
    public AuthoredEvent onFriendRemoved = new();
    public AuthoredEvent onFriendRequested = new();
    public AuthoredEvent onFriendRequestAccepted = new();
    public AuthoredEvent onFriendRequestDeclined = new();
    public AuthoredEvent onGuildRequestAccepted = new();
    public AuthoredEvent onGuildRequestDeclined = new();
    public AuthoredEvent onPartyInvitationSent = new();
    public AuthoredEvent onGuildInvitationSent = new();
    public AuthoredEvent onPartyMemberKicked = new();
    public AuthoredEvent onGuildMemberKicked = new();

    public void OnClickAddFriend() => WithSelected(member => SocialRequests.AddFriend(member, AddFriendCallback));

    public void OnClickRemoveFriend() => WithSelected(member => SocialRequests.RemoveFriend(member, RemoveFriendCallback));

    public void OnClickSendFriendRequest() => WithSelected(member => SocialRequests.SendFriendRequest(member, SendFriendRequestCallback));

    public void OnClickAcceptFriendRequest() => WithSelected(member => SocialRequests.AcceptFriendRequest(member, AcceptFriendRequestCallback));

    public void OnClickDeclineFriendRequest() => WithSelected(member => SocialRequests.DeclineFriendRequest(member, DeclineFriendRequestCallback));

    public void OnClickAcceptGuildRequest() => WithSelected(member => SocialRequests.AcceptGuildRequest(member, AcceptGuildRequestCallback));

    public void OnClickDeclineGuildRequest() => WithSelected(member => SocialRequests.DeclineGuildRequest(member, DeclineGuildRequestCallback));

    public void OnClickSendPartyInvitation() => WithSelected(member => SocialRequests.SendPartyInvitation(member, SendPartyInvitationCallback));

    public void OnClickSendGuildInvitation() => WithSelected(member => SocialRequests.SendGuildInvitation(member, SendGuildInvitationCallback));

    public void OnClickKickFromParty() => WithSelected(member => SocialRequests.KickFromParty(member, KickMemberFromPartyCallback));

    public void OnClickKickFromGuild() => WithSelected(member => SocialRequests.KickFromGuild(member, KickMemberFromGuildCallback));

    public void AddFriendCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseAddFriendMessage response)
    {
        ClientFriendActions.ResponseAddFriend(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onFriendAdded);
    }

    public void RemoveFriendCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseRemoveFriendMessage response)
    {
        ClientFriendActions.ResponseRemoveFriend(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onFriendRemoved);
    }

    public void SendFriendRequestCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseSendFriendRequestMessage response)
    {
        ClientFriendActions.ResponseSendFriendRequest(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onFriendRequested);
    }

    public void AcceptFriendRequestCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseAcceptFriendRequestMessage response)
    {
        ClientFriendActions.ResponseAcceptFriendRequest(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onFriendRequestAccepted);
    }

    public void DeclineFriendRequestCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseDeclineFriendRequestMessage response)
    {
        ClientFriendActions.ResponseDeclineFriendRequest(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onFriendRequestDeclined);
    }

    public void AcceptGuildRequestCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseAcceptGuildRequestMessage response)
    {
        ClientGuildActions.ResponseAcceptGuildRequest(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onGuildRequestAccepted);
    }

    public void DeclineGuildRequestCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseDeclineGuildRequestMessage response)
    {
        ClientGuildActions.ResponseDeclineGuildRequest(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onGuildRequestDeclined);
    }

    public void SendPartyInvitationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseSendPartyInvitationMessage response)
    {
        ClientPartyActions.ResponseSendPartyInvitation(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onPartyInvitationSent);
    }

    public void SendGuildInvitationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseSendGuildInvitationMessage response)
    {
        ClientGuildActions.ResponseSendGuildInvitation(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onGuildInvitationSent);
    }

    public void KickMemberFromPartyCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseKickMemberFromPartyMessage response)
    {
        ClientPartyActions.ResponseKickMemberFromParty(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onPartyMemberKicked);
    }

    public void KickMemberFromGuildCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseKickMemberFromGuildMessage response)
    {
        ClientGuildActions.ResponseKickMemberFromGuild(requestHandler, responseCode, response);
        RaiseAfter(responseCode, onGuildMemberKicked);
    }

    private void WithSelected(Action<SocialCharacterData> ask)
    {
        if (MemberSelectionManager.SelectedUI is { } selected)
            ask(selected.Data);
    }

    // Why it didn't work is told to the player anyway.
    private void RaiseAfter(ResponseCode code, AuthoredEvent onSuccess)
    {
        if (code == ResponseCode.Success && this.Exists())
            onSuccess.Invoke();
    }
}
