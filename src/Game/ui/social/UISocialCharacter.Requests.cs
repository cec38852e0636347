namespace Torvane;

// The row's own buttons.
public partial class UISocialCharacter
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

    private PlayerCharacterController? controller;

    public void OnClickAddFriend() => SocialRequests.AddFriend(Data, this, onFriendAdded);

    public void OnClickRemoveFriend() => SocialRequests.RemoveFriend(Data, this, onFriendRemoved);

    public void OnClickSendFriendRequest() => SocialRequests.SendFriendRequest(Data, this, onFriendRequested);

    public void OnClickAcceptFriendRequest() => SocialRequests.AcceptFriendRequest(Data, this, onFriendRequestAccepted);

    public void OnClickDeclineFriendRequest() => SocialRequests.DeclineFriendRequest(Data, this, onFriendRequestDeclined);

    public void OnClickAcceptGuildRequest() => SocialRequests.AcceptGuildRequest(Data, this, onGuildRequestAccepted);

    public void OnClickDeclineGuildRequest() => SocialRequests.DeclineGuildRequest(Data, this, onGuildRequestDeclined);

    public void OnClickSendPartyInvitation() => SocialRequests.SendPartyInvitation(Data, this, onPartyInvitationSent);

    public void OnClickSendGuildInvitation() => SocialRequests.SendGuildInvitation(Data, this, onGuildInvitationSent);

    public void OnClickKickFromParty() => SocialRequests.KickFromParty(Data, this, onPartyMemberKicked);

    public void OnClickKickFromGuild() => SocialRequests.KickFromGuild(Data, this, onGuildMemberKicked);

    /// <summary>Follows him, if he is in sight.</summary>
    public void OnClickSelectTarget()
    {
        controller = BasePlayerCharacterController.Singleton as PlayerCharacterController;
        controller?.SetTarget(FindCharacter() as BaseCharacterEntity);
    }
}
