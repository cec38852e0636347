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
        if (GachaDraw.Make(character, request, out var message) is not { } draw)
        {
            answer(ResponseCode.Error, new() { message = message });
            return;
        }
        character.UserCash -= draw.Price;
        draw.Deliver(character);
        answer(ResponseCode.Success, new() { dataId = request.dataId, rewardItems = draw.Rewards });
    }
}
