/*
 * Asks the server about the gacha and asks it to open one; what comes out isn't decided here but
 * arrives in the callback's response.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientGachaHandlers : ClientRequests, IClientGachaHandlers
{
    public bool RequestGachaInfo(ResponseCallback<ResponseGachaInfoMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.GachaInfo, default(EmptyMessage), callback);

    public bool RequestOpenGacha(RequestOpenGachaMessage data, ResponseCallback<ResponseOpenGachaMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.OpenGacha, data, callback);
}
