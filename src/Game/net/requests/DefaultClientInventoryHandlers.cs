/*
 * Carries requests about the player's items to the server: moving, equipping, dismantling,
 * improving, repairing, selling and sorting. Each method gives SendRequest a message type, a
 * payload and the callback, and returns its bool untouched. No item is changed on the client here,
 * so a panel must not take a returned true as proof that the item was changed. Several requests
 * come in a single and a plural form with separate payload types.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientInventoryHandlers : ClientRequests, IClientInventoryHandlers
{
    /// <summary>
    /// One request covers both swapping and merging; the payload doesn't pass through a choice
    /// between them here.
    /// </summary>
    public bool RequestSwapOrMergeItem(RequestSwapOrMergeItemMessage data, ResponseCallback<ResponseSwapOrMergeItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SwapOrMergeItem, data, callback);

    /// <summary>
    /// Weapons and armor have separate message types for equipping and unequipping, so callers must
    /// pick the method that fits the item.
    /// </summary>
    public bool RequestEquipWeapon(RequestEquipWeaponMessage data, ResponseCallback<ResponseEquipWeaponMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.EquipWeapon, data, callback);

    public bool RequestEquipArmor(RequestEquipArmorMessage data, ResponseCallback<ResponseEquipArmorMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.EquipArmor, data, callback);

    public bool RequestUnEquipWeapon(RequestUnEquipWeaponMessage data, ResponseCallback<ResponseUnEquipWeaponMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.UnEquipWeapon, data, callback);

    public bool RequestUnEquipArmor(RequestUnEquipArmorMessage data, ResponseCallback<ResponseUnEquipArmorMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.UnEquipArmor, data, callback);

    /// <summary>
    /// Changes which weapon set is in use, as a request apart from equipping a weapon.
    /// </summary>
    public bool RequestSwitchEquipWeaponSet(RequestSwitchEquipWeaponSetMessage data, ResponseCallback<ResponseSwitchEquipWeaponSetMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SwitchEquipWeaponSet, data, callback);

    public bool RequestDismantleItem(RequestDismantleItemMessage data, ResponseCallback<ResponseDismantleItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DismantleItem, data, callback);

    /// <summary>
    /// Sends several items in one request with one answer, instead of one RequestDismantleItem per
    /// item.
    /// </summary>
    public bool RequestDismantleItems(RequestDismantleItemsMessage data, ResponseCallback<ResponseDismantleItemsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DismantleItems, data, callback);

    public bool RequestEnhanceSocketItem(RequestEnhanceSocketItemMessage data, ResponseCallback<ResponseEnhanceSocketItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.EnhanceSocketItem, data, callback);

    public bool RequestRefineItem(RequestRefineItemMessage data, ResponseCallback<ResponseRefineItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.RefineItem, data, callback);

    public bool RequestReforgeItem(RequestReforgeItemMessage data, ResponseCallback<ResponseReforgeItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ReforgeItem, data, callback);

    /// <summary>
    /// Differs from the other requests without data in this class: the payload is a
    /// RequestEmptyMessage, not an EmptyMessage, and the answer is a ResponseCommonMessage.
    /// </summary>
    public bool RequestCraftLiquidFromWaterSource(ResponseCallback<ResponseCommonMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CraftLiquidFromWaterSource, default(RequestEmptyMessage), callback);

    /// <summary>
    /// Has the same payload and response types as RequestDestroyEnhancer, so the message type is
    /// the sole difference between the two requests.
    /// </summary>
    public bool RequestRemoveEnhancerFromItem(RequestRemoveEnhancerFromItemMessage data, ResponseCallback<ResponseRemoveEnhancerFromItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.RemoveEnhancerFromItem, data, callback);

    /// <summary>
    /// Reuses the types of RequestRemoveEnhancerFromItem. Mixing up the two constants would still
    /// compile but ask for the other operation.
    /// </summary>
    public bool RequestDestroyEnhancer(RequestRemoveEnhancerFromItemMessage data, ResponseCallback<ResponseRemoveEnhancerFromItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DestroyEnhancer, data, callback);

    public bool RequestRepairItem(RequestRepairItemMessage data, ResponseCallback<ResponseRepairItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.RepairItem, data, callback);

    /// <summary>
    /// No item is named, unlike in RequestRepairItem; the message type stands for the equipped
    /// items as a whole.
    /// </summary>
    public bool RequestRepairEquipItems(ResponseCallback<ResponseRepairEquipItemsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.RepairEquipItems, default(EmptyMessage), callback);

    public bool RequestSellItem(RequestSellItemMessage data, ResponseCallback<ResponseSellItemMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SellItem, data, callback);

    /// <summary>
    /// One answer covers the whole sale, so the callback runs for the batch and not per item.
    /// </summary>
    public bool RequestSellItems(RequestSellItemsMessage data, ResponseCallback<ResponseSellItemsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SellItems, data, callback);

    /// <summary>
    /// Sorting is asked of the server as well; the client's own list isn't reordered here.
    /// </summary>
    public bool RequestSortItems(RequestSortItemsMessage data, ResponseCallback<ResponseSortItemsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SortItems, data, callback);
}
