/*
 * Passes the answers about gold put into or taken out of the bank, for a user or a guild, on to
 * whoever listens. Each method hands context, code and message unread to the event of its own
 * name. Nothing is kept between calls but the listeners.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientBankActions
{
    /// <summary>
    /// Static, so a listener stays reachable and goes on being called until it unsubscribes.
    /// </summary>
    public static event ResponseCallback<ResponseWithdrawUserGoldMessage>? onResponseWithdrawUserGold;
    public static event ResponseCallback<ResponseDepositUserGoldMessage>? onResponseDepositUserGold;
    public static event ResponseCallback<ResponseWithdrawGuildGoldMessage>? onResponseWithdrawGuildGold;
    public static event ResponseCallback<ResponseDepositGuildGoldMessage>? onResponseDepositGuildGold;

    /// <summary>
    /// Raise is an extension method, so it is called even when nobody has subscribed and the event
    /// is null.
    /// </summary>
    public static void ResponseWithdrawUserGold(ResponseContext context, ResponseCode code, ResponseWithdrawUserGoldMessage response) =>
        onResponseWithdrawUserGold.Raise(context, code, response);

    public static void ResponseDepositUserGold(ResponseContext context, ResponseCode code, ResponseDepositUserGoldMessage response) =>
        onResponseDepositUserGold.Raise(context, code, response);

    public static void ResponseWithdrawGuildGold(ResponseContext context, ResponseCode code, ResponseWithdrawGuildGoldMessage response) =>
        onResponseWithdrawGuildGold.Raise(context, code, response);

    public static void ResponseDepositGuildGold(ResponseContext context, ResponseCode code, ResponseDepositGuildGoldMessage response) =>
        onResponseDepositGuildGold.Raise(context, code, response);
}
