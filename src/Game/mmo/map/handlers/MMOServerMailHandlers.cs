namespace Torvane.MMO;

/// <summary>Letters that the server itself sends, as events do.</summary>
public partial class MMOServerMailHandlers : Component, IServerMailHandlers
{
    [OutsideExchange("Nobody here gives what is in it.")]
    public async Task<bool> SendMail(Mail mail)
    {
        var sent = await OnlineHandler.Database.SendMailAsync(new() { ReceiverId = mail.ReceiverId, Mail = mail });
        return sent.IsSuccess && sent.Response.Error == UITextKeys.NONE;
    }
}
