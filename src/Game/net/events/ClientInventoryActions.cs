/*
 * Turns the answers to inventory requests into static events, so that code which didn't make a
 * request can still follow its outcome. An answer comes in through a Response method, whose
 * signature fits ResponseCallback, so the method itself can be handed over as a request's
 * callback. It calls Raise on its event, which deals with the answer's message first, then calls
 * the listeners, and last opens a dialog for Timeout or Unimplemented. Nothing is kept here but
 * the listeners. As the events are static, a listener stays referenced until it is removed.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientInventoryActions
{
    /// <summary>
    /// Outside this class an event can only be added to or removed from, not raised, which is why
    /// the Response methods are public. It is null while nobody listens.
    /// </summary>
    public static event ResponseCallback<ResponseSwapOrMergeItemMessage>? onResponseSwapOrMergeItem;
    /// <summary>
    /// Listeners are called for failed answers too, so a handler has to look at the code before it
    /// acts on the response.
    /// </summary>
    public static event ResponseCallback<ResponseEquipWeaponMessage>? onResponseEquipWeapon;
    public static event ResponseCallback<ResponseEquipArmorMessage>? onResponseEquipArmor;
    public static event ResponseCallback<ResponseUnEquipWeaponMessage>? onResponseUnEquipWeapon;
    public static event ResponseCallback<ResponseUnEquipArmorMessage>? onResponseUnEquipArmor;
    public static event ResponseCallback<ResponseSwitchEquipWeaponSetMessage>? onResponseSwitchEquipWeaponSet;
    public static event ResponseCallback<ResponseDismantleItemMessage>? onResponseDismantleItem;
    public static event ResponseCallback<ResponseDismantleItemsMessage>? onResponseDismantleItems;
    public static event ResponseCallback<ResponseEnhanceSocketItemMessage>? onResponseEnhanceSocketItem;
    public static event ResponseCallback<ResponseRefineItemMessage>? onResponseRefineItem;
    public static event ResponseCallback<ResponseReforgeItemMessage>? onResponseReforgeItem;
    public static event ResponseCallback<ResponseRemoveEnhancerFromItemMessage>? onResponseRemoveEnhancerFromItem;
    public static event ResponseCallback<ResponseRepairItemMessage>? onResponseRepairItem;
    public static event ResponseCallback<ResponseRepairEquipItemsMessage>? onResponseRepairEquipItems;
    public static event ResponseCallback<ResponseSellItemMessage>? onResponseSellItem;
    public static event ResponseCallback<ResponseSellItemsMessage>? onResponseSellItems;
    public static event ResponseCallback<ResponseSortItemsMessage>? onResponseSortItems;

    /// <summary>
    /// Raise is an extension method, so it may be called on a null event: the message and the
    /// dialog still come when nobody listens.
    /// </summary>
    public static void ResponseSwapOrMergeItem(ResponseContext context, ResponseCode code, ResponseSwapOrMergeItemMessage response) =>
        onResponseSwapOrMergeItem.Raise(context, code, response);

    /// <summary>
    /// An Error with UITextKeys.NONE makes RaiseQuietly ask Refuses about the playing character. If
    /// that returns true, the message is held back, but the listeners still get the answer.
    /// </summary>
    public static void ResponseEquipWeapon(ResponseContext context, ResponseCode code, ResponseEquipWeaponMessage response) =>
        onResponseEquipWeapon.Raise(context, code, response);

    public static void ResponseEquipArmor(ResponseContext context, ResponseCode code, ResponseEquipArmorMessage response) =>
        onResponseEquipArmor.Raise(context, code, response);

    public static void ResponseUnEquipWeapon(ResponseContext context, ResponseCode code, ResponseUnEquipWeaponMessage response) =>
        onResponseUnEquipWeapon.Raise(context, code, response);

    public static void ResponseUnEquipArmor(ResponseContext context, ResponseCode code, ResponseUnEquipArmorMessage response) =>
        onResponseUnEquipArmor.Raise(context, code, response);

    /// <summary>
    /// This message type is left out of the Refuses check, so even an Error with UITextKeys.NONE is
    /// handed to ClientReceiveGameMessage.
    /// </summary>
    public static void ResponseSwitchEquipWeaponSet(ResponseContext context, ResponseCode code, ResponseSwitchEquipWeaponSetMessage response) =>
        onResponseSwitchEquipWeaponSet.Raise(context, code, response);

    public static void ResponseDismantleItem(ResponseContext context, ResponseCode code, ResponseDismantleItemMessage response) =>
        onResponseDismantleItem.Raise(context, code, response);

    public static void ResponseDismantleItems(ResponseContext context, ResponseCode code, ResponseDismantleItemsMessage response) =>
        onResponseDismantleItems.Raise(context, code, response);

    public static void ResponseEnhanceSocketItem(ResponseContext context, ResponseCode code, ResponseEnhanceSocketItemMessage response) =>
        onResponseEnhanceSocketItem.Raise(context, code, response);

    public static void ResponseRefineItem(ResponseContext context, ResponseCode code, ResponseRefineItemMessage response) =>
        onResponseRefineItem.Raise(context, code, response);

    public static void ResponseReforgeItem(ResponseContext context, ResponseCode code, ResponseReforgeItemMessage response) =>
        onResponseReforgeItem.Raise(context, code, response);

    /// <summary>
    /// Fits RequestDestroyEnhancer as well, which answers with the same type. Used for both, it
    /// raises one event, and the type doesn't tell listeners which was asked.
    /// </summary>
    public static void ResponseRemoveEnhancerFromItem(ResponseContext context, ResponseCode code, ResponseRemoveEnhancerFromItemMessage response) =>
        onResponseRemoveEnhancerFromItem.Raise(context, code, response);

    public static void ResponseRepairItem(ResponseContext context, ResponseCode code, ResponseRepairItemMessage response) =>
        onResponseRepairItem.Raise(context, code, response);

    public static void ResponseRepairEquipItems(ResponseContext context, ResponseCode code, ResponseRepairEquipItemsMessage response) =>
        onResponseRepairEquipItems.Raise(context, code, response);

    /// <summary>
    /// If a sale ends in Timeout, the message is passed on, the listeners run with Timeout, and
    /// then the dialog opens. An Error goes the same way but opens no dialog.
    /// </summary>
    public static void ResponseSellItem(ResponseContext context, ResponseCode code, ResponseSellItemMessage response) =>
        onResponseSellItem.Raise(context, code, response);

    public static void ResponseSellItems(ResponseContext context, ResponseCode code, ResponseSellItemsMessage response) =>
        onResponseSellItems.Raise(context, code, response);

    public static void ResponseSortItems(ResponseContext context, ResponseCode code, ResponseSortItemsMessage response) =>
        onResponseSortItems.Raise(context, code, response);
}
