using Engine.Net;

namespace Torvane;

/// <summary>Moves, equips and sorts items. The services of smiths and merchants are refused here: this server has none.</summary>
public partial class DefaultServerInventoryMessageHandlers : Component, IServerInventoryMessageHandlers
{
    public Task HandleRequestSwapOrMergeItem(
        RequestContext context, RequestSwapOrMergeItemMessage request, RequestAnswer<ResponseSwapOrMergeItemMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanMoveItem(),
            (IPlayerCharacterData character, out UITextKeys message) => character.SwapOrMergeItem(request.fromIndex, request.toIndex, out message));

    public Task HandleRequestEquipWeapon(
        RequestContext context, RequestEquipWeaponMessage request, RequestAnswer<ResponseEquipWeaponMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanEquipItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.EquipWeapon(request.nonEquipIndex, request.equipWeaponSet, request.isLeftHand, out message));

    public Task HandleRequestEquipArmor(
        RequestContext context, RequestEquipArmorMessage request, RequestAnswer<ResponseEquipArmorMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanEquipItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.EquipArmor(request.nonEquipIndex, request.equipSlotIndex, out message));

    public Task HandleRequestUnEquipWeapon(
        RequestContext context, RequestUnEquipWeaponMessage request, RequestAnswer<ResponseUnEquipWeaponMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanUnEquipItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.UnEquipWeapon(request.equipWeaponSet, request.isLeftHand, false, out message, out _, request.nonEquipIndex));

    public Task HandleRequestUnEquipArmor(
        RequestContext context, RequestUnEquipArmorMessage request, RequestAnswer<ResponseUnEquipArmorMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanUnEquipItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
                character.UnEquipArmor(request.equipIndex, false, out message, out _, request.nonEquipIndex));

    public Task HandleRequestSwitchEquipWeaponSet(
        RequestContext context, RequestSwitchEquipWeaponSetMessage request, RequestAnswer<ResponseSwitchEquipWeaponSetMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanEquipItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                var set = request.equipWeaponSet < GameInstance.Singleton.maxEquipWeaponSet ? request.equipWeaponSet : (byte)0;
                character.FillWeaponSetsIfNeeded(set);
                character.EquipWeaponSet = set;
                message = UITextKeys.NONE;
                return true;
            });

    public Task HandleRequestSortItems(
        RequestContext context, RequestSortItemsMessage request, RequestAnswer<ResponseSortItemsMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanMoveItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                var items = character.NonEquipItems.Order(new CharacterItemSort()).ToList();
                if (!request.asc)
                    items.Reverse();
                character.NonEquipItems = items;
                message = UITextKeys.NONE;
                return true;
            });

    public Task HandleRequestCraftLiquidFromWaterSource(
        RequestContext context, RequestEmptyMessage request, RequestAnswer<ResponseCommonMessage> answer) =>
        ServerRequest.Handle(context, answer, player => player.CanRefineItem(),
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                var isFilled = character is BasePlayerCharacterEntity player && player.CraftLiquidFromWaterSource();
                message = isFilled ? UITextKeys.UI_LABEL_SUCCESS : UITextKeys.UI_ERROR_CONNECTION_REJECTED;
                return isFilled;
            },
            UITextKeys.UI_ERROR_CANNOT_REFINE);

    public Task HandleRequestDismantleItem(
        RequestContext context, RequestDismantleItemMessage request, RequestAnswer<ResponseDismantleItemMessage> answer) =>
        Refuse(context, answer, player => player.CanDismentleItem());

    public Task HandleRequestDismantleItems(
        RequestContext context, RequestDismantleItemsMessage request, RequestAnswer<ResponseDismantleItemsMessage> answer) =>
        Refuse(context, answer, player => player.CanDismentleItem());

    public Task HandleRequestEnhanceSocketItem(
        RequestContext context, RequestEnhanceSocketItemMessage request, RequestAnswer<ResponseEnhanceSocketItemMessage> answer) =>
        Refuse(context, answer, player => player.CanEnhanceSocketItem());

    public Task HandleRequestRefineItem(
        RequestContext context, RequestRefineItemMessage request, RequestAnswer<ResponseRefineItemMessage> answer) =>
        Refuse(context, answer, player => player.CanRefineItem());

    public Task HandleRequestReforgeItem(
        RequestContext context, RequestReforgeItemMessage request, RequestAnswer<ResponseReforgeItemMessage> answer) =>
        Refuse(context, answer, player => player.CanRefineItem(), UITextKeys.UI_ERROR_CANNOT_REFINE);

    public Task HandleRequestRemoveEnhancerFromItem(
        RequestContext context, RequestRemoveEnhancerFromItemMessage request, RequestAnswer<ResponseRemoveEnhancerFromItemMessage> answer) =>
        Refuse(context, answer, player => player.CanRemoveEnhancerFromItem());

    public Task HandleRequestDestroyEnhancerFromItem(
        RequestContext context, RequestRemoveEnhancerFromItemMessage request, RequestAnswer<ResponseRemoveEnhancerFromItemMessage> answer) =>
        Refuse(context, answer, player => player.CanRemoveEnhancerFromItem());

    public Task HandleRequestRepairItem(
        RequestContext context, RequestRepairItemMessage request, RequestAnswer<ResponseRepairItemMessage> answer) =>
        Refuse(context, answer, player => player.CanRepairItem());

    public Task HandleRequestRepairEquipItems(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseRepairEquipItemsMessage> answer) =>
        Refuse(context, answer, player => player.CanRepairItem());

    public Task HandleRequestSellItem(
        RequestContext context, RequestSellItemMessage request, RequestAnswer<ResponseSellItemMessage> answer) =>
        Refuse(context, answer, player => request.amount > 0 && IsShopping(player));

    public Task HandleRequestSellItems(
        RequestContext context, RequestSellItemsMessage request, RequestAnswer<ResponseSellItemsMessage> answer) =>
        Refuse(context, answer, IsShopping);

    private static bool IsShopping(BasePlayerCharacterEntity player) => player.CanSellItem() && player.NpcAction.AccessingNpcShopDialog;

    private static Task Refuse<TResponse>(
        RequestContext context, RequestAnswer<TResponse> answer, Predicate<BasePlayerCharacterEntity> isAllowed, UITextKeys refusal = UITextKeys.NONE)
        where TResponse : ResponseMessage, new() =>
        ServerRequest.Handle(context, answer, isAllowed,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                message = UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE;
                return false;
            },
            refusal);
}
