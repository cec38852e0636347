using Engine.Net;

namespace Torvane;

/// <summary>Sells bundles for premium currency or gold. On a host nobody is asked about the receipt of a package.</summary>
public partial class LanRpgServerCashShopMessageHandlers : Component, IServerCashShopMessageHandlers
{
    public async Task HandleRequestCashShopInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashShopInfoMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = character.UserCash, cashShopItemIds = [.. GameInstance.CashShopItems.Keys] });
    }

    public async Task HandleRequestCashPackageInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashPackageInfoMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = character.UserCash, cashPackageIds = [.. GameInstance.CashPackages.Keys] });
    }

    public async Task HandleRequestCashShopBuy(RequestContext context, RequestCashShopBuyMessage request, RequestAnswer<ResponseCashShopBuyMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var message = Buy(character, request, out var rewards);
        if (message == UITextKeys.NONE)
            answer(ResponseCode.Success, new() { dataId = request.dataId, rewardGold = GameInstance.CashShopItems[request.dataId].ReceiveGold, rewardItems = rewards });
        else
            answer(ResponseCode.Error, new() { message = message });
    }

    public async Task HandleRequestCashPackageBuyValidation(
        RequestContext context, RequestCashPackageBuyValidationMessage request, RequestAnswer<ResponseCashPackageBuyValidationMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        if (!GameInstance.CashPackages.TryGetValue(request.dataId, out var package))
        {
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_CASH_PACKAGE_NOT_FOUND });
            return;
        }
        character.UserCash = character.UserCash.Increase(package.CashAmount);
        answer(ResponseCode.Success, new() { dataId = request.dataId, cash = character.UserCash });
    }

    private static UITextKeys Buy(IPlayerCharacterData character, RequestCashShopBuyMessage request, out List<RewardedItem> rewards)
    {
        rewards = [];
        if (request.amount < 1)
            return UITextKeys.UI_ERROR_INVALID_DATA;
        if (!GameInstance.CashShopItems.TryGetValue(request.dataId, out var sold))
            return UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
        var price = request.currencyType switch
        {
            CashShopItemCurrencyType.CASH => sold.SellPriceCash,
            CashShopItemCurrencyType.GOLD => sold.SellPriceGold,
            _ => 0,
        };
        if (price < 1)
            return UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        var cost = (long)price * request.amount;
        var isCash = request.currencyType == CashShopItemCurrencyType.CASH;
        if ((isCash ? character.UserCash : character.Gold) < cost)
            return isCash ? UITextKeys.UI_ERROR_NOT_ENOUGH_CASH : UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
        foreach (var received in sold.ReceiveItems)
        {
            for (var i = 0; i < request.amount; i++)
                rewards.Add(new() { item = received.item, level = 1, amount = received.amount, randomSeed = SharedRandom.Range(int.MinValue, int.MaxValue) });
        }
        if (rewards.Count > 0 && character.IncreasingItemsWillOverwhelming(rewards))
            return UITextKeys.UI_ERROR_WILL_OVERWHELMING;
        var gold = character.Gold - (isCash ? 0 : cost) + (long)sold.ReceiveGold * request.amount;
        character.Gold = (int)Math.Min(gold, int.MaxValue);
        if (isCash)
            character.UserCash -= (int)cost;
        character.IncreaseItems(rewards);
        foreach (var received in sold.ReceiveCurrencies)
            character.IncreaseCurrencies([CharacterCurrency.Create(received.currency!, (int)Math.Min((long)received.amount * request.amount, int.MaxValue))]);
        character.FillEmptySlots();
        return UITextKeys.NONE;
    }
}
