/*
 * Turns clicks on a member's row into social requests and tells listeners which of them worked.
 * Most click methods hand Data to SocialRequests with a callback from Then, which reports the
 * reply and, on success, invokes the matching event. The party invitation goes through
 * PartyQuestion instead, and OnClickSelectTarget steers the player's controller. SocialList hooks
 * AskAgain to the events that ChangesBy names, so an event that isn't invoked leaves its list as
 * it was.
 */
using Brevant;
using Engine.Net;

namespace Torvane;

// The row's own buttons.
public partial class UISocialCharacter
{
    /// <summary>
    /// Invoked when the server has agreed, not at the click, so a listener that asks for the list
    /// again gets it with the change made.
    /// </summary>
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

    public void OnClickAddFriend() =>
        SocialRequests.AddFriend(Data, Then<ResponseAddFriendMessage>(ClientFriendActions.ResponseAddFriend, onFriendAdded));

    /// <summary>
    /// A question comes first; if the player backs out, no request is sent and onFriendRemoved
    /// stays silent.
    /// </summary>
    public void OnClickRemoveFriend() =>
        SocialRequests.RemoveFriend(Data, Then<ResponseRemoveFriendMessage>(ClientFriendActions.ResponseRemoveFriend, onFriendRemoved));

    public void OnClickSendFriendRequest() => SocialRequests.SendFriendRequest(
        Data, Then<ResponseSendFriendRequestMessage>(ClientFriendActions.ResponseSendFriendRequest, onFriendRequested));

    public void OnClickAcceptFriendRequest() => SocialRequests.AcceptFriendRequest(
        Data, Then<ResponseAcceptFriendRequestMessage>(ClientFriendActions.ResponseAcceptFriendRequest, onFriendRequestAccepted));

    /// <summary>
    /// A successful refusal is a change as well and has its own event, which lets a list of open
    /// requests be asked for anew.
    /// </summary>
    public void OnClickDeclineFriendRequest() => SocialRequests.DeclineFriendRequest(
        Data, Then<ResponseDeclineFriendRequestMessage>(ClientFriendActions.ResponseDeclineFriendRequest, onFriendRequestDeclined));

    public void OnClickAcceptGuildRequest() => SocialRequests.AcceptGuildRequest(
        Data, Then<ResponseAcceptGuildRequestMessage>(ClientGuildActions.ResponseAcceptGuildRequest, onGuildRequestAccepted));

    public void OnClickDeclineGuildRequest() => SocialRequests.DeclineGuildRequest(
        Data, Then<ResponseDeclineGuildRequestMessage>(ClientGuildActions.ResponseDeclineGuildRequest, onGuildRequestDeclined));

    /// <summary>
    /// PartyQuestion.Ask takes a plain callback without a response code, so Then doesn't fit and
    /// the row checks for itself that it still exists.
    /// </summary>
    public void OnClickSendPartyInvitation() => PartyQuestion.Ask(Data.id, shareItem: true, () =>
    {
        if (this.Exists())
            onPartyInvitationSent.Invoke();
    });

    public void OnClickSendGuildInvitation() => SocialRequests.SendGuildInvitation(
        Data, Then<ResponseSendGuildInvitationMessage>(ClientGuildActions.ResponseSendGuildInvitation, onGuildInvitationSent));

    public void OnClickKickFromParty() => SocialRequests.KickFromParty(
        Data, Then<ResponseKickMemberFromPartyMessage>(ClientPartyActions.ResponseKickMemberFromParty, onPartyMemberKicked));

    public void OnClickKickFromGuild() => SocialRequests.KickFromGuild(
        Data, Then<ResponseKickMemberFromGuildMessage>(ClientGuildActions.ResponseKickMemberFromGuild, onGuildMemberKicked));

    /// <summary>Chooses him and goes along with him, however near he is: a moment later he may be gone.</summary>
    public void OnClickSelectTarget()
    {
        // Fetched anew at each click. It is null if the singleton is another kind of controller,
        // and then the calls below do nothing.
        controller = BasePlayerCharacterController.Singleton as PlayerCharacterController;
        var member = FindCharacter();
        // A member that is null or no BaseCharacterEntity makes this pass null as the target.
        controller?.SetTarget(member as BaseCharacterEntity);
        // On the player's own row he becomes the target but isn't sent after himself.
        if (member.Exists() && member != GameInstance.PlayingCharacterEntity)
            controller?.GoAfter(member);
    }

    // Why it didn't work is told to the player anyway.
    private ResponseCallback<T> Then<T>(ResponseCallback<T> tell, AuthoredEvent onSuccess) where T : ResponseMessage => (context, code, response) =>
    {
        // Runs for failures too, and ahead of the event, so the shared handling of the reply is
        // done before listeners react.
        tell(context, code, response);
        // The row may have been destroyed while the server was answering; its listeners are then
        // left alone.
        if (code == ResponseCode.Success && this.Exists())
            onSuccess.Invoke();
    };
}
