/*
 * Lists the gachas with the sender's cash, and opens one on request: GachaDraw.Make either refuses
 * with a message or returns a draw, which is then paid, delivered and answered.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Draws prizes for premium currency.</summary>
public partial class LanRpgServerGachaMessageHandlers : Component, IServerGachaMessageHandlers
{
    public Task HandleRequestGachaInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGachaInfoMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is { } character)
            answer(ResponseCode.Success, new() { cash = character.UserCash, gachaIds = [.. GameInstance.Gachas.Keys] });
        return Task.CompletedTask;
    }

    public Task HandleRequestOpenGacha(RequestContext context, RequestOpenGachaMessage request, RequestAnswer<ResponseOpenGachaMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return Task.CompletedTask;
        if (GachaDraw.Make(character, request, out var message) is not { } draw)
        {
            answer(ResponseCode.Error, new() { message = message });
            return Task.CompletedTask;
        }
        // Price, delivery and answer all come from this one draw. Calling Make again for the
        // answer could show the player other prizes than he was given.
        character.UserCash -= draw.Price;
        draw.Deliver(character);
        answer(ResponseCode.Success, new() { dataId = request.dataId, rewardItems = draw.Rewards });
        return Task.CompletedTask;
    }
}
