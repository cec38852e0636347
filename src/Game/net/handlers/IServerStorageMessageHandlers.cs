/*
 * Answers the storage requests that IClientStorageHandlers sends, with replies going through
 * answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerStorageMessageHandlers
{
    Task HandleRequestOpenStorage(RequestContext context, RequestOpenStorageMessage request, RequestAnswer<ResponseOpenStorageMessage> answer);

    /// <summary>
    /// An empty request: the storage to close is the one that the asking connection has open.
    /// </summary>
    Task HandleRequestCloseStorage(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCloseStorageMessage> answer);

    Task HandleRequestMoveItemFromStorage(RequestContext context, RequestMoveItemFromStorageMessage request, RequestAnswer<ResponseMoveItemFromStorageMessage> answer);

    Task HandleRequestMoveItemToStorage(RequestContext context, RequestMoveItemToStorageMessage request, RequestAnswer<ResponseMoveItemToStorageMessage> answer);

    /// <summary>
    /// Rearranges inside a storage, while the two move requests carry items across its border.
    /// </summary>
    Task HandleRequestSwapOrMergeStorageItem(RequestContext context, RequestSwapOrMergeStorageItemMessage request, RequestAnswer<ResponseSwapOrMergeStorageItemMessage> answer);
}
