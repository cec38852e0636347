/*
 * Sends the four requests that move gold into or out of the user's and the guild's bank. Each
 * method pairs its message with its constant in GameNetworkingConsts and passes both to the
 * client's SendRequest. Manager is set in OnCreated, so no request can be sent before then.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientBankHandlers : ClientRequests, IClientBankHandlers
{
    /// <summary>
    /// The bool comes straight from SendRequest; the server's reply arrives through the callback. A
    /// wrong constant would still compile, so check it against the message type.
    /// </summary>
    public bool RequestWithdrawUserGold(RequestWithdrawUserGoldMessage data, ResponseCallback<ResponseWithdrawUserGoldMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.WithdrawUserGold, data, callback);

    public bool RequestDepositUserGold(RequestDepositUserGoldMessage data, ResponseCallback<ResponseDepositUserGoldMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DepositUserGold, data, callback);

    public bool RequestWithdrawGuildGold(RequestWithdrawGuildGoldMessage data, ResponseCallback<ResponseWithdrawGuildGoldMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.WithdrawGuildGold, data, callback);

    public bool RequestDepositGuildGold(RequestDepositGuildGoldMessage data, ResponseCallback<ResponseDepositGuildGoldMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DepositGuildGold, data, callback);
}
