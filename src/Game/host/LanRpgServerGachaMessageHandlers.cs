using Engine.Net;

namespace Torvane;

/// <summary>Draws prizes for premium currency.</summary>
public partial class LanRpgServerGachaMessageHandlers : Component, IServerGachaMessageHandlers
{
    public async Task HandleRequestGachaInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGachaInfoMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = character.UserCash, gachaIds = [.. GameInstance.Gachas.Keys] });
    }

    public async Task HandleRequestOpenGacha(RequestContext context, RequestOpenGachaMessage request, RequestAnswer<ResponseOpenGachaMessage> answer)
    {
        if (await ServerRequest.FindSender(context, answer) is not { } character)
            return;
        var message = Open(character, request, out var rewards);
        answer(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, message == UITextKeys.NONE
            ? new() { dataId = request.dataId, rewardItems = rewards }
            : new() { message = message });
    }

    private static UITextKeys Open(IPlayerCharacterData character, RequestOpenGachaMessage request, out List<RewardedItem> rewards)
    {
        rewards = [];
        if (!GameInstance.Gachas.TryGetValue(request.dataId, out var gacha) || !gacha.HasPrizes)
            return UITextKeys.UI_ERROR_INVALID_DATA;
        var (price, count) = request.openMode == GachaOpenMode.Multiple
            ? (gacha.MultipleModeOpenPrice, gacha.MultipleModeOpenCount)
            : (gacha.SingleModeOpenPrice, 1);
        if (character.UserCash < price)
            return UITextKeys.UI_ERROR_NOT_ENOUGH_CASH;
        rewards = gacha.GetRandomedItems(count);
        if (character.IncreasingItemsWillOverwhelming(rewards))
            return UITextKeys.UI_ERROR_WILL_OVERWHELMING;
        character.UserCash -= price;
        character.IncreaseItems(rewards);
        character.FillEmptySlots();
        return UITextKeys.NONE;
    }
}
