/*
 * Declares one handler for each kind of message the server sends unasked. Each gets only the
 * MessageContext and returns nothing, so the caller isn't told whether the message could be used.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Takes what the server tells without being asked.</summary>
public partial interface IClientGameMessageHandlers
{
    void HandleGameMessage(MessageContext context);

    void HandleFormattedGameMessage(MessageContext context);

    void HandleUpdatePartyMember(MessageContext context);

    void HandleUpdateParty(MessageContext context);

    void HandleUpdateGuildMember(MessageContext context);

    void HandleUpdateGuild(MessageContext context);

    void HandleGuildMemberRequestHelp(MessageContext context);

    void HandleHelpRequestItemFulfilled(MessageContext context);

    void HandleNotifyRewardExp(MessageContext context);

    void HandleNotifyRewardGold(MessageContext context);

    void HandleNotifyRewardItem(MessageContext context);

    void HandleNotifyRewardCurrency(MessageContext context);

    /// <summary>
    /// Order matters if this leads to ClientStorageActions.NotifyStorageOpened, which empties the
    /// item list: items handled before it would be lost.
    /// </summary>
    void HandleNotifyStorageOpened(MessageContext context);

    void HandleNotifyStorageClosed(MessageContext context);

    void HandleNotifyStorageItems(MessageContext context);

    /// <summary>
    /// This is the invited player's side; the sender's answer comes through
    /// ClientPartyActions.ResponseSendPartyInvitation.
    /// </summary>
    void HandleNotifyPartyInvitation(MessageContext context);

    void HandleNotifyGuildInvitation(MessageContext context);
}
