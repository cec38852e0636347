/*
 * Lists, reads, claims, deletes and sends letters for the player behind a connection. Listing,
 * reading and deleting go straight to the database by user id, so the character only serves to
 * find the user. Claiming and sending move goods, and therefore run through Map.Exchange, which
 * ties the change of the character to that of the letter. The requests for all letters walk
 * through ListMails and use the same ClaimMailItems and DeleteMail as those for a single one.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>Letters lie with the user. What is in them is taken out once, in the same frame that saves it with the character.</summary>
public partial class MMOServerMailMessageHandlers : Component, IServerMailMessageHandlers
{
    public async Task HandleRequestMailList(RequestContext context, RequestMailListMessage request, RequestAnswer<ResponseMailListMessage> answer)
    {
        if (!GameInstance.ServerUserHandlers!.TryGetPlayerCharacter(context.ConnectionId, out var character))
        {
            answer(ResponseCode.Error, new());
            return;
        }
        var found = await OnlineHandler.Database.MailListAsync(new() { UserId = character.UserId, OnlyNewMails = request.onlyNewMails });
        // A missing list goes out as an empty one, so the client never gets null. The filter is
        // sent back to say which list this is.
        answer(found.IsSuccess ? ResponseCode.Success : ResponseCode.Error, new() { onlyNewMails = request.onlyNewMails, mails = found.Response.List ?? [] });
    }

    public async Task HandleRequestMailNotification(RequestContext context, EmptyMessage request, RequestAnswer<ResponseMailNotificationMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var found = await OnlineHandler.Database.GetMailNotificationAsync(new() { UserId = character.UserId });
        answer(ResponseCode.Success, new() { notificationCount = found.Response.NotificationCount });
    }

    public async Task HandleRequestReadMail(RequestContext context, RequestReadMailMessage request, RequestAnswer<ResponseReadMailMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var read = await OnlineHandler.Database.UpdateReadMailStateAsync(new() { MailId = request.id, UserId = character.UserId });
        // The call may fail as a whole, and then has no reason to show, or come back with an error
        // of its own. The letter is used only after both are ruled out.
        if (read.IsError || read.Response.Error != UITextKeys.NONE)
            answer.Answer(read.IsError ? UITextKeys.UI_ERROR_MAIL_READ_NOT_ALLOWED : read.Response.Error);
        else
            answer(ResponseCode.Success, new() { mail = read.Response.Mail! });
    }

    public async Task HandleRequestClaimMailItems(
        RequestContext context, RequestClaimMailItemsMessage request, RequestAnswer<ResponseClaimMailItemsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await ClaimMailItems(request.id, character));
    }

    /// <summary>As far as there is room.</summary>
    public async Task HandleRequestClaimAllMailsItems(RequestContext context, EmptyMessage request, RequestAnswer<ResponseClaimAllMailsItemsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var message = UITextKeys.NONE;
        foreach (var mail in await ListMails(character))
        {
            // Each claim is awaited, so the next one sees the room that is left. Lack of room is
            // remembered but doesn't end the loop, as a smaller letter may still fit: if the
            // second of three is too big, the first and third are claimed and the answer still
            // says that room was lacking. Other failures aren't reported.
            if (!mail.IsClaim && await ClaimMailItems(mail.Id, character) is UITextKeys.UI_ERROR_MAIL_CLAIM_WILL_OVERWHELMING and var full)
                message = full;
        }
        answer.Answer(message);
    }

    public async Task HandleRequestDeleteMail(RequestContext context, RequestDeleteMailMessage request, RequestAnswer<ResponseDeleteMailMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await DeleteMail(request.id, character.UserId));
    }

    /// <summary>What still holds something stays.</summary>
    public async Task HandleRequestDeleteAllMails(RequestContext context, EmptyMessage request, RequestAnswer<ResponseDeleteAllMailsMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        foreach (var mail in await ListMails(character))
        {
            // Unread letters are passed over. If one can't be deleted, the others are still tried,
            // and the answer stays the same.
            if (mail.IsRead)
                await DeleteMail(mail.Id, character.UserId);
        }
        answer.Answer(UITextKeys.NONE);
    }

    public async Task HandleRequestSendMail(RequestContext context, RequestSendMailMessage request, RequestAnswer<ResponseSendMailMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer.Answer(await SendMail(character, request));
    }

    public async Task<UITextKeys> ClaimMailItems(string mailId, IPlayerCharacterData playerCharacter)
    {
        var userId = playerCharacter.UserId;
        // A letter with an empty Id counts as none, just like null.
        if ((await OnlineHandler.Database.GetMailAsync(new() { MailId = mailId, UserId = userId })).Response.Mail is not { Id.Length: > 0 } mail)
            return UITextKeys.UI_ERROR_MAIL_CLAIM_NOT_ALLOWED;
        if (mail.IsClaim)
            return UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED;
        // Set by the first step of the exchange and read after it, to tell lack of room from other
        // failures.
        var hasRoom = true;
        // The first step only checks and gives nothing; the goods come with gain. Room is judged
        // here and not earlier, because the inventory may have changed while the letter was read.
        // A letter without items passes even when the inventory is full.
        var (isKept, _) = await OnlineHandler.Map.Exchange(
            playerCharacter,
            () => hasRoom = mail.Items.Count == 0 || !playerCharacter.IncreasingItemsWillOverwhelming(mail.Items),
            () =>
            {
                // Cash belongs to the user and not to the character, so it needs a call of its
                // own. It isn't awaited, so nothing comes between it and the claim.
                if (mail.Cash > 0)
                    OnlineHandler.Database.ChangeCashAsync(new() { UserId = userId, ChangeAmount = mail.Cash }).Forget();
                return OnlineHandler.Database.UpdateClaimMailItemsStateAsync(new() { MailId = mailId, UserId = userId });
            },
            gain: character => Open(mail, character));
        // Open doesn't touch cash, so the character's figure is brought up to date here.
        if (isKept && mail.Cash > 0)
            await MMOServerCashShopMessageHandlers.RefreshCash(playerCharacter);
        // If there was room and the exchange still wasn't kept, the letter is taken to have been
        // claimed already.
        return isKept ? UITextKeys.NONE : hasRoom ? UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED : UITextKeys.UI_ERROR_MAIL_CLAIM_WILL_OVERWHELMING;
    }

    public async Task<UITextKeys> DeleteMail(string mailId, string userId)
    {
        var deleted = await OnlineHandler.Database.UpdateDeleteMailStateAsync(new() { MailId = mailId, UserId = userId });
        return deleted.IsError ? UITextKeys.UI_ERROR_MAIL_DELETE_NOT_ALLOWED : deleted.Response.Error;
    }

    private static async Task<UITextKeys> SendMail(IPlayerCharacterData sender, RequestSendMailMessage request)
    {
        // Negative gold has to be stopped here: with -100, the payment below would pass its test
        // and add 100 to the sender. A title or text of exactly the greatest length is still
        // allowed.
        if (request.gold < 0 || request.title.Length > Writing.MailTitle.MostLetters() || request.content.Length > Writing.MailText.MostLetters())
            return UITextKeys.UI_ERROR_MAIL_SEND_NOT_ALLOWED;
        var receiver = await OnlineHandler.Database.GetUserIdByCharacterNameAsync(new() { CharacterName = request.receiverName });
        if (receiver.Response.UserId is not { Length: > 0 } receiverId)
            return UITextKeys.UI_ERROR_MAIL_SEND_NO_RECEIVER;
        // Turns false only if the sender lacks the gold, which tells that case from a letter that
        // wasn't kept.
        var isPaid = true;
        var mail = new Mail
        {
            SenderId = sender.UserId,
            SenderName = sender.CharacterName,
            ReceiverId = receiverId,
            Title = request.title,
            Content = request.content,
            Gold = request.gold,
        };
        var (isKept, _) = await OnlineHandler.Map.Exchange(
            sender,
            () =>
            {
                // Tested at the moment of paying, as gold may have gone during the lookup of the
                // receiver. With 80 gold and 100 to send, nothing is taken and the exchange ends;
                // with exactly 100, all of it goes.
                isPaid = sender.Gold >= request.gold;
                sender.Gold -= isPaid ? request.gold : 0;
                return isPaid;
            },
            () => OnlineHandler.Database.SendMailAsync(new() { ReceiverId = receiverId, Mail = mail }),
            () => sender.Gold += request.gold);
        return isKept ? UITextKeys.NONE : isPaid ? UITextKeys.UI_ERROR_MAIL_SEND_NOT_ALLOWED : UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
    }

    /// <summary>
    /// Doesn't ask for new letters only, since deleting all needs those already read. A missing
    /// list becomes an empty one, so callers can loop over it.
    /// </summary>
    private static async Task<List<MailListEntry>> ListMails(IPlayerCharacterData character) =>
        (await OnlineHandler.Database.MailListAsync(new() { UserId = character.UserId })).Response.List ?? [];

    /// <summary>
    /// Checks no room itself, so it relies on the first step of the exchange in ClaimMailItems.
    /// Items go in as clones, apart from those in the letter.
    /// </summary>
    private static void Open(Mail mail, IPlayerCharacterData character)
    {
        character.Gold = character.Gold.Increase(mail.Gold);
        character.IncreaseCurrencies(mail.Currencies);
        foreach (var item in mail.Items)
            character.IncreaseItems(item.Clone());
        character.FillEmptySlots();
    }
}
