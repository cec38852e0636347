/*
 * Lets server code send a mail; await the bool for the outcome.
 */
namespace Torvane;

public partial interface IServerMailHandlers
{
    Task<bool> SendMail(Mail mail);
}
