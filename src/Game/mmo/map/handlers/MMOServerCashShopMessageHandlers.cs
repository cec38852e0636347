using Engine.Net;

namespace Torvane.MMO;

/// <summary>Sells bundles for gold or for the user's premium currency. A receipt counts only if somebody can judge it.</summary>
public partial class MMOServerCashShopMessageHandlers : Component, IServerCashShopMessageHandlers
{
    public IIAPReceiptValidator ReceiptValidator => field ??= Get<IIAPReceiptValidator>() ?? Add<DefaultIAPReceiptValidator>();

    public async Task HandleRequestCashShopInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashShopInfoMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = await RefreshCash(character), cashShopItemIds = [.. GameInstance.CashShopItems.Keys] });
    }

    public async Task HandleRequestCashPackageInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashPackageInfoMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = await RefreshCash(character), cashPackageIds = [.. GameInstance.CashPackages.Keys] });
    }

    public async Task HandleRequestCashShopBuy(RequestContext context, RequestCashShopBuyMessage request, RequestAnswer<ResponseCashShopBuyMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        CashShopOrder? order = null;
        var message = UITextKeys.NONE;
        var (isKept, _) = await OnlineHandler.Map.Exchange(
            character,
            () =>
            {
                order = CashShopOrder.Make(character, request, out message);
                character.Gold -= order?.Gold ?? 0;
                return order is not null;
            },
            () => OnlineHandler.Database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = -order!.Cash }),
            () => character.Gold += order!.Gold,
            buyer => order!.Deliver(buyer));
        if (!isKept)
        {
            answer.Answer(message == UITextKeys.NONE ? UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR : message);
            return;
        }
        await RefreshCash(character);
        answer(ResponseCode.Success,
            new() { dataId = request.dataId, rewardGold = GameInstance.CashShopItems[request.dataId].ReceiveGold, rewardItems = order!.Rewards });
    }

    public async Task HandleRequestCashPackageBuyValidation(
        RequestContext context, RequestCashPackageBuyValidationMessage request, RequestAnswer<ResponseCashPackageBuyValidationMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var receipt = await ReceiptValidator.ValidateIAPReceipt(request.receipt);
        if (!receipt.IsSuccess)
        {
            answer.Answer(UITextKeys.UI_ERROR_INVALID_IAP_RECEIPT);
            return;
        }
        var cash = receipt.CashPackages.Sum(package => package.CashAmount);
        var (isKept, _) = await OnlineHandler.Map.Exchange(
            character, null, () => OnlineHandler.Database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = cash }));
        if (isKept)
            answer(ResponseCode.Success, new() { dataId = request.dataId, cash = await RefreshCash(character) });
        else
            answer.Answer(UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
    }

    /// <summary>It may have been spent or bought elsewhere.</summary>
    internal static async Task<int> RefreshCash(IPlayerCharacterData character)
    {
        var found = await OnlineHandler.Database.GetCashAsync(new() { UserId = character.UserId });
        return found.IsSuccess ? character.UserCash = found.Response.Cash : character.UserCash;
    }
}
