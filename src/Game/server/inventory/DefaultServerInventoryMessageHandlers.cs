/*
 * Answers a client's requests about items. Each handler gives ServerRequest.Handle the context,
 * the answer and a rule; the rule receives the character, returns whether it worked and sets the
 * message that explains the outcome. Most rules just pass the request's indexes to a method of the
 * character, while switching weapon sets and sorting are worked out here. The two equip handlers
 * add Explain, which tells the player what level an item needs. The class keeps no state between
 * requests.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Moves, equips and sorts items, and asks for the services of smiths and merchants.</summary>
public partial class DefaultServerInventoryMessageHandlers : Component, IServerInventoryMessageHandlers
{
    public Task HandleRequestSwapOrMergeItem(
        RequestContext context, RequestSwapOrMergeItemMessage request, RequestAnswer<ResponseSwapOrMergeItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.SwapOrMergeItem(request.fromIndex, request.toIndex, out message));

    /// <summary>
    /// The right side of || runs only when EquipWeapon refuses. Explain returns false, so the
    /// refusal stands, and the message stays the one EquipWeapon set.
    /// </summary>
    public Task HandleRequestEquipWeapon(
        RequestContext context, RequestEquipWeaponMessage request, RequestAnswer<ResponseEquipWeaponMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.EquipWeapon(request.nonEquipIndex, request.equipWeaponSet, request.isLeftHand, out message)
                || Explain(character, request.nonEquipIndex, message));

    /// <summary>
    /// Works like equipping a weapon: Explain is reached only after a refusal and looks the item up
    /// by the same nonEquipIndex that was to be equipped.
    /// </summary>
    public Task HandleRequestEquipArmor(
        RequestContext context, RequestEquipArmorMessage request, RequestAnswer<ResponseEquipArmorMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.EquipArmor(request.nonEquipIndex, request.equipSlotIndex, out message)
                || Explain(character, request.nonEquipIndex, message));

    /// <summary>
    /// A refusal needs no Explain here, since all that adds is the level required to put an item
    /// on.
    /// </summary>
    public Task HandleRequestUnEquipWeapon(
        RequestContext context, RequestUnEquipWeaponMessage request, RequestAnswer<ResponseUnEquipWeaponMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.UnEquipWeapon(request.equipWeaponSet, request.isLeftHand, false, out message, out _, request.nonEquipIndex));

    public Task HandleRequestUnEquipArmor(
        RequestContext context, RequestUnEquipArmorMessage request, RequestAnswer<ResponseUnEquipArmorMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.UnEquipArmor(request.equipIndex, false, out message, out _, request.nonEquipIndex));

    public Task HandleRequestSwitchEquipWeaponSet(
        RequestContext context, RequestSwitchEquipWeaponSetMessage request, RequestAnswer<ResponseSwitchEquipWeaponSetMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // A set number at or beyond the maximum falls back to set 0. With a maximum of 2,
                // sets 0 and 1 are kept and 2 becomes 0.
                var set = request.equipWeaponSet < GameInstance.Singleton.maxEquipWeaponSet ? request.equipWeaponSet : (byte)0;
                // The sets are filled up before the switch, so that EquipWeaponSet doesn't point
                // at one that has yet to be made.
                character.FillWeaponSetsIfNeeded(set);
                character.EquipWeaponSet = set;
                // There is no refusal on this path, as a bad number was already turned into 0, but
                // the out parameter must still be set.
                message = UITextKeys.NONE;
                return true;
            });

    public Task HandleRequestSortItems(
        RequestContext context, RequestSortItemsMessage request, RequestAnswer<ResponseSortItemsMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // Order leaves the character's list as it is and ToList makes a new one, so
                // nothing changes for the character until the assignment below.
                var items = character.NonEquipItems.Order(new CharacterItemSort()).ToList();
                // Reversing turns round items that compare as equal as well: a, b1, b2 becomes b2,
                // b1, a.
                if (!request.asc)
                    items.Reverse();
                // The finished list is assigned as a whole, so the character never holds a
                // half-sorted one.
                character.NonEquipItems = items;
                message = UITextKeys.NONE;
                return true;
            });

    public Task HandleRequestCraftLiquidFromWaterSource(
        RequestContext context, RequestEmptyMessage request, RequestAnswer<ResponseCommonMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // Only a character that is an entity in the world can do this; plain character
                // data is refused without a try.
                var isFilled = character is BasePlayerCharacterEntity player && player.CraftLiquidFromWaterSource();
                // Each failure gets the same message, whether there was no entity or the crafting
                // itself failed.
                message = isFilled ? UITextKeys.UI_LABEL_SUCCESS : UITextKeys.UI_ERROR_CONNECTION_REJECTED;
                return isFilled;
            });

    public Task HandleRequestDismantleItem(
        RequestContext context, RequestDismantleItemMessage request, RequestAnswer<ResponseDismantleItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.DismantleItem(request.index, request.amount, out message));

    /// <summary>
    /// The whole selection goes to the character in one call, so the client gets one result and one
    /// message for all of it.
    /// </summary>
    public Task HandleRequestDismantleItems(
        RequestContext context, RequestDismantleItemsMessage request, RequestAnswer<ResponseDismantleItemsMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.DismantleItems(request.selectedIndexes, out message));

    /// <summary>
    /// The index has a meaning only together with inventoryType, which says where to look for the
    /// item; socketIndex then counts within that item.
    /// </summary>
    public Task HandleRequestEnhanceSocketItem(
        RequestContext context, RequestEnhanceSocketItemMessage request, RequestAnswer<ResponseEnhanceSocketItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.EnhanceSocketItem(request.inventoryType, request.index, request.enhancerId, request.socketIndex, out message));

    public Task HandleRequestRefineItem(
        RequestContext context, RequestRefineItemMessage request, RequestAnswer<ResponseRefineItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.RefineItem(request.inventoryType, request.index, request.enhancerDataIds, out message));

    public Task HandleRequestReforgeItem(
        RequestContext context, RequestReforgeItemMessage request, RequestAnswer<ResponseReforgeItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.ReforgeItem(request.inventoryType, request.index, out message));

    public Task HandleRequestRemoveEnhancerFromItem(
        RequestContext context, RequestRemoveEnhancerFromItemMessage request, RequestAnswer<ResponseRemoveEnhancerFromItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.RemoveEnhancerFromItem(request.inventoryType, request.index, request.socketIndex, out message));

    /// <summary>
    /// Shares its request and response types with the removal above. Only the method called on the
    /// character tells the two apart, so a change to those messages touches both.
    /// </summary>
    public Task HandleRequestDestroyEnhancerFromItem(
        RequestContext context, RequestRemoveEnhancerFromItemMessage request, RequestAnswer<ResponseRemoveEnhancerFromItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.DestroyEnhancerFromItem(request.inventoryType, request.index, request.socketIndex, out message));

    public Task HandleRequestRepairItem(
        RequestContext context, RequestRepairItemMessage request, RequestAnswer<ResponseRepairItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.RepairItem(request.inventoryType, request.index, out message));

    /// <summary>
    /// The request is empty because there is nothing to choose: the character's own equipment
    /// decides what is repaired.
    /// </summary>
    public Task HandleRequestRepairEquipItems(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseRepairEquipItemsMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.RepairEquipItems(out message));

    public Task HandleRequestSellItem(
        RequestContext context, RequestSellItemMessage request, RequestAnswer<ResponseSellItemMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // Set beforehand because SellItem, which would otherwise set it, isn't reached
                // when the amount is refused.
                message = UITextKeys.NONE;
                // An amount of 0 or less stops here and is answered as a failure with the message
                // NONE. With 1 or more, SellItem decides both the result and the message.
                return request.amount > 0 && character.SellItem(request.index, request.amount, out message);
            });

    /// <summary>
    /// Carries indexes but no amounts, so unlike the single sale there is no amount to check before
    /// the call.
    /// </summary>
    public Task HandleRequestSellItems(
        RequestContext context, RequestSellItemsMessage request, RequestAnswer<ResponseSellItemsMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) => character.SellItems(request.selectedIndexes, out message));

    /// <summary>
    /// Sends the player the level an item needs, if that was the reason for the refusal. It changes
    /// neither the refusal nor the item, and returns a bool only so that it can stand behind || in
    /// a rule.
    /// </summary>
    private static bool Explain(IPlayerCharacterData character, int index, UITextKeys refusal)
    {
        // The refusal is compared first, so the list is indexed only for this one reason; an index
        // outside the list would throw. Something that isn't equipment gives null and nothing is
        // told.
        if (refusal == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL && character.NonEquipItems[index].GetEquipmentItem() is { } item)
            character.TellNeededLevel(item.Requirement.level);
        return false;
    }
}
