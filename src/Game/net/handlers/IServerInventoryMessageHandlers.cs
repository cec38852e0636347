/*
 * Answers what players do with their items: moving, equipping, dismantling, improving, repairing,
 * selling and sorting. A handler learns who asks from the context and what is wanted from the
 * request. The Task only says when the handling is over; the outcome goes through answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerInventoryMessageHandlers
{
    Task HandleRequestSwapOrMergeItem(RequestContext context, RequestSwapOrMergeItemMessage request, RequestAnswer<ResponseSwapOrMergeItemMessage> answer);

    Task HandleRequestEquipWeapon(RequestContext context, RequestEquipWeaponMessage request, RequestAnswer<ResponseEquipWeaponMessage> answer);

    Task HandleRequestEquipArmor(RequestContext context, RequestEquipArmorMessage request, RequestAnswer<ResponseEquipArmorMessage> answer);

    Task HandleRequestUnEquipWeapon(RequestContext context, RequestUnEquipWeaponMessage request, RequestAnswer<ResponseUnEquipWeaponMessage> answer);

    Task HandleRequestUnEquipArmor(RequestContext context, RequestUnEquipArmorMessage request, RequestAnswer<ResponseUnEquipArmorMessage> answer);

    Task HandleRequestSwitchEquipWeaponSet(RequestContext context, RequestSwitchEquipWeaponSetMessage request, RequestAnswer<ResponseSwitchEquipWeaponSetMessage> answer);

    /// <summary>
    /// Takes one item, and HandleRequestDismantleItems takes several, with other message types;
    /// selling is split in the same way.
    /// </summary>
    Task HandleRequestDismantleItem(RequestContext context, RequestDismantleItemMessage request, RequestAnswer<ResponseDismantleItemMessage> answer);

    Task HandleRequestDismantleItems(RequestContext context, RequestDismantleItemsMessage request, RequestAnswer<ResponseDismantleItemsMessage> answer);

    Task HandleRequestEnhanceSocketItem(RequestContext context, RequestEnhanceSocketItemMessage request, RequestAnswer<ResponseEnhanceSocketItemMessage> answer);

    Task HandleRequestRefineItem(RequestContext context, RequestRefineItemMessage request, RequestAnswer<ResponseRefineItemMessage> answer);

    Task HandleRequestReforgeItem(RequestContext context, RequestReforgeItemMessage request, RequestAnswer<ResponseReforgeItemMessage> answer);

    Task HandleRequestRemoveEnhancerFromItem(RequestContext context, RequestRemoveEnhancerFromItemMessage request, RequestAnswer<ResponseRemoveEnhancerFromItemMessage> answer);

    /// <summary>
    /// Uses the same request and response types as HandleRequestRemoveEnhancerFromItem, so nothing
    /// in the message tells removing from destroying. Only the handler that is called does, and
    /// mixing up the two when registering them would still compile.
    /// </summary>
    Task HandleRequestDestroyEnhancerFromItem(RequestContext context, RequestRemoveEnhancerFromItemMessage request, RequestAnswer<ResponseRemoveEnhancerFromItemMessage> answer);

    Task HandleRequestRepairItem(RequestContext context, RequestRepairItemMessage request, RequestAnswer<ResponseRepairItemMessage> answer);

    /// <summary>
    /// Names no items, as the request is empty; HandleRequestRepairItem is the one that takes a
    /// choice.
    /// </summary>
    Task HandleRequestRepairEquipItems(RequestContext context, EmptyMessage request, RequestAnswer<ResponseRepairEquipItemsMessage> answer);

    Task HandleRequestSellItem(RequestContext context, RequestSellItemMessage request, RequestAnswer<ResponseSellItemMessage> answer);

    Task HandleRequestSellItems(RequestContext context, RequestSellItemsMessage request, RequestAnswer<ResponseSellItemsMessage> answer);

    Task HandleRequestSortItems(RequestContext context, RequestSortItemsMessage request, RequestAnswer<ResponseSortItemsMessage> answer);

    /// <summary>
    /// Takes a RequestEmptyMessage and not the EmptyMessage used for repairing all equipment, and
    /// answers with the common response.
    /// </summary>
    Task HandleRequestCraftLiquidFromWaterSource(RequestContext context, RequestEmptyMessage request, RequestAnswer<ResponseCommonMessage> answer);
}
