using Engine.Net;

namespace Torvane;

internal static class ResponseEvents
{
    /// <summary>
    /// Shows the answer's message, if it has one, and passes the answer on, however it went. Who is refused without a word was in the middle of
    /// a blow. Only weapons aren't spoken of: they are also taken in hand by themselves, and asked for again.
    /// </summary>
    public static void RaiseQuietly<T>(this ResponseCallback<T>? listeners, ResponseContext context, ResponseCode code, T response)
        where T : ResponseMessage
    {
        var isForBlow = code == ResponseCode.Error && response.message == UITextKeys.NONE && response is not ResponseSwitchEquipWeaponSetMessage;
        if (!isForBlow || GameInstance.PlayingCharacterEntity is not { } player || !BasePlayerCharacterController.Refuses(player))
            ClientGenericActions.ClientReceiveGameMessage(response.message);
        listeners?.Invoke(context, code, response);
    }

    /// <summary>Besides, the player is told if no answer came.</summary>
    public static void Raise<T>(this ResponseCallback<T>? listeners, ResponseContext context, ResponseCode code, T response)
        where T : ResponseMessage
    {
        listeners.RaiseQuietly(context, code, response);
        if (code is ResponseCode.Timeout or ResponseCode.Unimplemented)
            GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(code, response.message);
    }
}
