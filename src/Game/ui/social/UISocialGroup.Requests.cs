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

    public void OnClickAddFriend() => WithSelected(SocialRequests.AddFriend, onFriendAdded);

    public void OnClickRemoveFriend() => WithSelected(SocialRequests.RemoveFriend, onFriendRemoved);

    public void OnClickSendFriendRequest() => WithSelected(SocialRequests.SendFriendRequest, onFriendRequested);

    public void OnClickAcceptFriendRequest() => WithSelected(SocialRequests.AcceptFriendRequest, onFriendRequestAccepted);

    public void OnClickDeclineFriendRequest() => WithSelected(SocialRequests.DeclineFriendRequest, onFriendRequestDeclined);

    public void OnClickAcceptGuildRequest() => WithSelected(SocialRequests.AcceptGuildRequest, onGuildRequestAccepted);

    public void OnClickDeclineGuildRequest() => WithSelected(SocialRequests.DeclineGuildRequest, onGuildRequestDeclined);

    public void OnClickSendPartyInvitation() => WithSelected(SocialRequests.SendPartyInvitation, onPartyInvitationSent);

    public void OnClickSendGuildInvitation() => WithSelected(SocialRequests.SendGuildInvitation, onGuildInvitationSent);

    public void OnClickKickFromParty() => WithSelected(SocialRequests.KickFromParty, onPartyMemberKicked);

    public void OnClickKickFromGuild() => WithSelected(SocialRequests.KickFromGuild, onGuildMemberKicked);

    private void WithSelected(Action<SocialCharacterData, Component, AuthoredEvent> ask, AuthoredEvent onSuccess)
    {
        if (MemberSelectionManager.SelectedUI is { } selected)
            ask(selected.Data, this, onSuccess);
    }
}
