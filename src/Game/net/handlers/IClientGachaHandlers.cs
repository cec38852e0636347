/*
 * Declares the gacha requests: one asks for information, the other opens, each answering to an
 * optional callback.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientGachaHandlers
{
    bool RequestGachaInfo(ResponseCallback<ResponseGachaInfoMessage>? callback);

    bool RequestOpenGacha(RequestOpenGachaMessage data, ResponseCallback<ResponseOpenGachaMessage>? callback);
}
