/*
 * Lists what the shop and the packages offer, together with the sender's cash, and carries out
 * purchases. A shop purchase becomes an order in CashShopOrder.Make, which is then paid, delivered
 * and answered in that order. A package has no order: once its id is found, its amount is added to
 * the character's cash.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Sells bundles for premium currency or gold. On a host nobody is asked about the receipt of a package.</summary>
public partial class LanRpgServerCashShopMessageHandlers : Component, IServerCashShopMessageHandlers
{
    public Task HandleRequestCashShopInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashShopInfoMessage> answer)
    {
        // FindSender is given the answer too; where it returns null, this method adds no answer of
        // its own.
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = character.UserCash, cashShopItemIds = [.. GameInstance.CashShopItems.Keys] });
        return Task.CompletedTask;
    }

    public Task HandleRequestCashPackageInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashPackageInfoMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = character.UserCash, cashPackageIds = [.. GameInstance.CashPackages.Keys] });
        return Task.CompletedTask;
    }

    public Task HandleRequestCashShopBuy(RequestContext context, RequestCashShopBuyMessage request, RequestAnswer<ResponseCashShopBuyMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return Task.CompletedTask;
        if (CashShopOrder.Make(character, request, out var message) is not { } order)
        {
            answer(ResponseCode.Error, new() { message = message });
            return Task.CompletedTask;
        }
        // Payment is taken only once there is an order, so a refusal has returned before cash or
        // gold is touched here.
        character.UserCash -= order.Cash;
        character.Gold -= order.Gold;
        order.Deliver(character);
        // The indexer throws for an unknown id, so this relies on Make giving an order only for a
        // dataId that is in CashShopItems.
        answer(ResponseCode.Success,
            new() { dataId = request.dataId, rewardGold = GameInstance.CashShopItems[request.dataId].ReceiveGold, rewardItems = order.Rewards });
        return Task.CompletedTask;
    }

    public Task HandleRequestCashPackageBuyValidation(
        RequestContext context, RequestCashPackageBuyValidationMessage request, RequestAnswer<ResponseCashPackageBuyValidationMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return Task.CompletedTask;
        // An unknown package is answered with an error before the cash changes.
        if (!GameInstance.CashPackages.TryGetValue(request.dataId, out var package))
        {
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_CASH_PACKAGE_NOT_FOUND });
            return Task.CompletedTask;
        }
        character.UserCash = character.UserCash.Increase(package.CashAmount);
        // The answer reads the cash after the increase, so the client gets the new balance and not
        // the amount added.
        answer(ResponseCode.Success, new() { dataId = request.dataId, cash = character.UserCash });
        return Task.CompletedTask;
    }
}
