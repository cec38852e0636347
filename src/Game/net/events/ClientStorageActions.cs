/*
 * Passes the answers to storage requests on to static events through Raise, which also takes care
 * of the answer's message and of the dialog for a missing answer. The open storage and its items
 * are not touched here: they change only through the Notify methods of the same class.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientStorageActions
{
    public static event ResponseCallback<ResponseOpenStorageMessage>? onResponseOpenStorage;
    public static event ResponseCallback<ResponseCloseStorageMessage>? onResponseCloseStorage;
    public static event ResponseCallback<ResponseMoveItemFromStorageMessage>? onResponseMoveItemFromStorage;
    public static event ResponseCallback<ResponseMoveItemToStorageMessage>? onResponseMoveItemToStorage;
    public static event ResponseCallback<ResponseSwapOrMergeStorageItemMessage>? onResponseSwapOrMergeStorageItem;

    /// <summary>
    /// A successful answer doesn't set OpenedStorageType or show the storage dialog;
    /// NotifyStorageOpened does both.
    /// </summary>
    public static void ResponseOpenStorage(ResponseContext context, ResponseCode code, ResponseOpenStorageMessage response) =>
        onResponseOpenStorage.Raise(context, code, response);

    /// <summary>
    /// Likewise, the dialog is hidden and the items are dropped by NotifyStorageClosed, not by this
    /// answer.
    /// </summary>
    public static void ResponseCloseStorage(ResponseContext context, ResponseCode code, ResponseCloseStorageMessage response) =>
        onResponseCloseStorage.Raise(context, code, response);

    public static void ResponseMoveItemFromStorage(ResponseContext context, ResponseCode code, ResponseMoveItemFromStorageMessage response) =>
        onResponseMoveItemFromStorage.Raise(context, code, response);

    /// <summary>
    /// OpenedStorageItems still holds the old contents when the listeners run, unless an items
    /// update came first.
    /// </summary>
    public static void ResponseMoveItemToStorage(ResponseContext context, ResponseCode code, ResponseMoveItemToStorageMessage response) =>
        onResponseMoveItemToStorage.Raise(context, code, response);

    public static void ResponseSwapOrMergeStorageItem(ResponseContext context, ResponseCode code, ResponseSwapOrMergeStorageItemMessage response) =>
        onResponseSwapOrMergeStorageItem.Raise(context, code, response);
}
