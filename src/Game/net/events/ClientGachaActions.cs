/*
 * Passes the answers about gachas on to whoever listens, one event for the information and one for
 * an opening.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientGachaActions
{
    public static event ResponseCallback<ResponseGachaInfoMessage>? onResponseGachaInfo;
    public static event ResponseCallback<ResponseOpenGachaMessage>? onResponseOpenGacha;

    public static void ResponseGachaInfo(ResponseContext context, ResponseCode code, ResponseGachaInfoMessage response) =>
        onResponseGachaInfo.Raise(context, code, response);

    /// <summary>
    /// Listeners get refusals too, and must check the code before they show a result.
    /// </summary>
    public static void ResponseOpenGacha(ResponseContext context, ResponseCode code, ResponseOpenGachaMessage response) =>
        onResponseOpenGacha.Raise(context, code, response);
}
