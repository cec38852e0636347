/*
 * Answers requests to move gold in and out of the bank, with one pair for the user's own gold and
 * one for the guild's. The plain Task carries no result, so the outcome has to go through answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerBankMessageHandlers
{
    Task HandleRequestDepositUserGold(RequestContext context, RequestDepositUserGoldMessage request, RequestAnswer<ResponseDepositUserGoldMessage> answer);

    Task HandleRequestWithdrawUserGold(RequestContext context, RequestWithdrawUserGoldMessage request, RequestAnswer<ResponseWithdrawUserGoldMessage> answer);

    Task HandleRequestDepositGuildGold(RequestContext context, RequestDepositGuildGoldMessage request, RequestAnswer<ResponseDepositGuildGoldMessage> answer);

    Task HandleRequestWithdrawGuildGold(RequestContext context, RequestWithdrawGuildGoldMessage request, RequestAnswer<ResponseWithdrawGuildGoldMessage> answer);
}
