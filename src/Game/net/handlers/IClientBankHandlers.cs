/*
 * Declares the requests that move gold into and out of the user's and the guild's bank. The answer
 * goes to the callback, which may be null if the caller doesn't need it, and not into the returned
 * bool.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientBankHandlers
{
    bool RequestWithdrawUserGold(RequestWithdrawUserGoldMessage data, ResponseCallback<ResponseWithdrawUserGoldMessage>? callback);

    bool RequestDepositUserGold(RequestDepositUserGoldMessage data, ResponseCallback<ResponseDepositUserGoldMessage>? callback);

    bool RequestWithdrawGuildGold(RequestWithdrawGuildGoldMessage data, ResponseCallback<ResponseWithdrawGuildGoldMessage>? callback);

    bool RequestDepositGuildGold(RequestDepositGuildGoldMessage data, ResponseCallback<ResponseDepositGuildGoldMessage>? callback);
}
