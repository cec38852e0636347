/*
 * Sends the client's requests to open, close and rearrange a storage, with the reply going to an
 * optional callback.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientStorageHandlers
{
    bool RequestOpenStorage(RequestOpenStorageMessage data, ResponseCallback<ResponseOpenStorageMessage>? callback);

    /// <summary>
    /// Doesn't say which storage: the server remembers what a connection has open, see
    /// IServerStorageHandlers.TryGetOpenedStorageId.
    /// </summary>
    bool RequestCloseStorage(ResponseCallback<ResponseCloseStorageMessage>? callback);

    bool RequestMoveItemFromStorage(RequestMoveItemFromStorageMessage data, ResponseCallback<ResponseMoveItemFromStorageMessage>? callback);

    bool RequestMoveItemToStorage(RequestMoveItemToStorageMessage data, ResponseCallback<ResponseMoveItemToStorageMessage>? callback);

    bool RequestSwapOrMergeStorageItem(RequestSwapOrMergeStorageItemMessage data, ResponseCallback<ResponseSwapOrMergeStorageItemMessage>? callback);
}
