using Engine.Net;

namespace Torvane.MMO;

/// <summary>Draws prizes for the user's premium currency.</summary>
public partial class MMOServerGachaMessageHandlers : Component, IServerGachaMessageHandlers
{
    public async Task HandleRequestGachaInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGachaInfoMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success,
                new() { cash = await MMOServerCashShopMessageHandlers.RefreshCash(character), gachaIds = [.. GameInstance.Gachas.Keys] });
    }

    public async Task HandleRequestOpenGacha(RequestContext context, RequestOpenGachaMessage request, RequestAnswer<ResponseOpenGachaMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        GachaDraw? draw = null;
        var message = UITextKeys.NONE;
        var (isKept, _) = await OnlineHandler.Map.Exchange(
            character,
            () => (draw = GachaDraw.Make(character, request, out message)) is not null,
            () => OnlineHandler.Database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = -draw!.Price }),
            gain: winner => draw!.Deliver(winner));
        if (!isKept)
        {
            answer.Answer(message == UITextKeys.NONE ? UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR : message);
            return;
        }
        await MMOServerCashShopMessageHandlers.RefreshCash(character);
        answer(ResponseCode.Success, new() { dataId = request.dataId, rewardItems = draw!.Rewards });
    }
}
