/*
 * Declares the requests that change what a character carries or wears. Most of the answer types
 * have a matching Response method in ClientInventoryActions, which can be given as the callback so
 * that the answer also reaches that class's listeners. With a null callback, nothing given in the
 * call receives the answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientInventoryHandlers
{
    bool RequestSwapOrMergeItem(RequestSwapOrMergeItemMessage data, ResponseCallback<ResponseSwapOrMergeItemMessage>? callback);

    bool RequestEquipWeapon(RequestEquipWeaponMessage data, ResponseCallback<ResponseEquipWeaponMessage>? callback);

    bool RequestEquipArmor(RequestEquipArmorMessage data, ResponseCallback<ResponseEquipArmorMessage>? callback);

    bool RequestUnEquipWeapon(RequestUnEquipWeaponMessage data, ResponseCallback<ResponseUnEquipWeaponMessage>? callback);

    bool RequestUnEquipArmor(RequestUnEquipArmorMessage data, ResponseCallback<ResponseUnEquipArmorMessage>? callback);

    bool RequestSwitchEquipWeaponSet(RequestSwitchEquipWeaponSetMessage data, ResponseCallback<ResponseSwitchEquipWeaponSetMessage>? callback);

    bool RequestDismantleItem(RequestDismantleItemMessage data, ResponseCallback<ResponseDismantleItemMessage>? callback);

    bool RequestDismantleItems(RequestDismantleItemsMessage data, ResponseCallback<ResponseDismantleItemsMessage>? callback);

    bool RequestEnhanceSocketItem(RequestEnhanceSocketItemMessage data, ResponseCallback<ResponseEnhanceSocketItemMessage>? callback);

    bool RequestRefineItem(RequestRefineItemMessage data, ResponseCallback<ResponseRefineItemMessage>? callback);

    bool RequestReforgeItem(RequestReforgeItemMessage data, ResponseCallback<ResponseReforgeItemMessage>? callback);

    /// <summary>
    /// Answers with the general ResponseCommonMessage, so the type doesn't tell a shared callback
    /// which request it belongs to.
    /// </summary>
    bool RequestCraftLiquidFromWaterSource(ResponseCallback<ResponseCommonMessage>? callback);

    bool RequestRemoveEnhancerFromItem(RequestRemoveEnhancerFromItemMessage data, ResponseCallback<ResponseRemoveEnhancerFromItemMessage>? callback);

    /// <summary>
    /// Uses the same types as RequestRemoveEnhancerFromItem, so calling one in place of the other
    /// compiles without a warning.
    /// </summary>
    bool RequestDestroyEnhancer(RequestRemoveEnhancerFromItemMessage data, ResponseCallback<ResponseRemoveEnhancerFromItemMessage>? callback);

    bool RequestRepairItem(RequestRepairItemMessage data, ResponseCallback<ResponseRepairItemMessage>? callback);

    /// <summary>
    /// Takes no data, so the caller can't choose the items; for a chosen one there is
    /// RequestRepairItem.
    /// </summary>
    bool RequestRepairEquipItems(ResponseCallback<ResponseRepairEquipItemsMessage>? callback);

    bool RequestSellItem(RequestSellItemMessage data, ResponseCallback<ResponseSellItemMessage>? callback);

    bool RequestSellItems(RequestSellItemsMessage data, ResponseCallback<ResponseSellItemsMessage>? callback);

    bool RequestSortItems(RequestSortItemsMessage data, ResponseCallback<ResponseSortItemsMessage>? callback);
}
