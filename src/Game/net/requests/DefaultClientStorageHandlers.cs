/*
 * Carries storage requests to the server: opening, closing, and moving or merging items. The
 * storage's contents aren't kept here; HandleNotifyStorageOpened and HandleNotifyStorageItems in
 * DefaultClientGameMessageHandlers pass on what the server tells of them.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientStorageHandlers : ClientRequests, IClientStorageHandlers
{
    public bool RequestOpenStorage(RequestOpenStorageMessage data, ResponseCallback<ResponseOpenStorageMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.OpenStorage, data, callback);

    /// <summary>
    /// Doesn't say which storage to close, so the server has to know which one is open.
    /// </summary>
    public bool RequestCloseStorage(ResponseCallback<ResponseCloseStorageMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CloseStorage, default(EmptyMessage), callback);

    /// <summary>
    /// The direction lies in the method chosen: this one takes out of the storage, the next puts
    /// in.
    /// </summary>
    public bool RequestMoveItemFromStorage(RequestMoveItemFromStorageMessage data, ResponseCallback<ResponseMoveItemFromStorageMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.MoveItemFromStorage, data, callback);

    public bool RequestMoveItemToStorage(RequestMoveItemToStorageMessage data, ResponseCallback<ResponseMoveItemToStorageMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.MoveItemToStorage, data, callback);

    public bool RequestSwapOrMergeStorageItem(RequestSwapOrMergeStorageItemMessage data, ResponseCallback<ResponseSwapOrMergeStorageItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SwapOrMergeStorageItem, data, callback);
}
