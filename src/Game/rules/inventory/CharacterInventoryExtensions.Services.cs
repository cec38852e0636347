/*
 * Routes smith requests such as refining, reforging, sockets and repair to BaseItem, by the place
 * where the item lies. Each one first asks IsServiceOffered, which also guards selling and
 * dismantling but not buying. The && binds looser than the switch, so no BaseItem method runs once
 * the service is refused. The result and message are then those of the chosen BaseItem method, or
 * of RefusePlace for a place that the request doesn't cover.
 */
namespace Torvane;

/// <summary>
/// What smiths and merchants do for a character. A game whose settings don't offer it refuses each request.
/// </summary>
public static partial class CharacterInventoryExtensions
{
    /// <summary>
    /// The index counts for the two lists, NonEquipItems and EquipItems. For a hand it is ignored,
    /// because the inventory type alone already names the item. The enhancer ids are passed on
    /// unchecked by this method, so judging them is left to BaseItem.
    /// </summary>
    public static bool RefineItem(
        this IPlayerCharacterData character, InventoryType inventoryType, int index, int[] enhancerDataIds, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage) && inventoryType switch
        {
            InventoryType.NonEquipItems => BaseItem.RefineNonEquipItem(character, index, enhancerDataIds, out gameMessage),
            InventoryType.EquipItems => BaseItem.RefineEquipItem(character, index, enhancerDataIds, out gameMessage),
            InventoryType.EquipWeaponRight => BaseItem.RefineRightHandItem(character, enhancerDataIds, out gameMessage),
            InventoryType.EquipWeaponLeft => BaseItem.RefineLeftHandItem(character, enhancerDataIds, out gameMessage),
            _ => RefusePlace(out gameMessage),
        };

    /// <summary>What is worn has to be taken off first, because its successor may ask more of who wears it.</summary>
    public static bool ReforgeItem(this IPlayerCharacterData character, InventoryType inventoryType, int index, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage) && inventoryType switch
        {
            InventoryType.NonEquipItems => BaseItem.ReforgeNonEquipItem(character, index, out gameMessage),
            _ => RefusePlace(out gameMessage),
        };

    /// <summary>
    /// Here index finds the item and socketIndex the socket on it, two numbers that are easily
    /// swapped since both are int. For a hand, index is ignored and socketIndex still counts.
    /// </summary>
    public static bool EnhanceSocketItem(
        this IPlayerCharacterData character, InventoryType inventoryType, int index, int enhancerId, int socketIndex, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage) && inventoryType switch
        {
            InventoryType.NonEquipItems => BaseItem.EnhanceSocketNonEquipItem(character, index, enhancerId, socketIndex, out gameMessage),
            InventoryType.EquipItems => BaseItem.EnhanceSocketEquipItem(character, index, enhancerId, socketIndex, out gameMessage),
            InventoryType.EquipWeaponRight => BaseItem.EnhanceSocketRightHandItem(character, enhancerId, socketIndex, out gameMessage),
            InventoryType.EquipWeaponLeft => BaseItem.EnhanceSocketLeftHandItem(character, enhancerId, socketIndex, out gameMessage),
            _ => RefusePlace(out gameMessage),
        };

    /// <summary>
    /// Differs from DestroyEnhancerFromItem in the true alone, which TakeOutEnhancer hands on as
    /// returnEnhancer.
    /// </summary>
    public static bool RemoveEnhancerFromItem(
        this IPlayerCharacterData character, InventoryType inventoryType, int index, int socketIndex, out UITextKeys gameMessage) =>
        character.TakeOutEnhancer(inventoryType, index, socketIndex, true, out gameMessage);

    /// <summary>
    /// Passes false for returnEnhancer; places, checks and messages are the same as for removal.
    /// </summary>
    public static bool DestroyEnhancerFromItem(
        this IPlayerCharacterData character, InventoryType inventoryType, int index, int socketIndex, out UITextKeys gameMessage) =>
        character.TakeOutEnhancer(inventoryType, index, socketIndex, false, out gameMessage);

    /// <summary>
    /// Repairs a single item, with index ignored for the two hands; RepairEquipItems hands the
    /// whole character over instead.
    /// </summary>
    public static bool RepairItem(this IPlayerCharacterData character, InventoryType inventoryType, int index, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage) && inventoryType switch
        {
            InventoryType.NonEquipItems => BaseItem.RepairNonEquipItem(character, index, out gameMessage),
            InventoryType.EquipItems => BaseItem.RepairEquipItem(character, index, out gameMessage),
            InventoryType.EquipWeaponRight => BaseItem.RepairRightHandItem(character, out gameMessage),
            InventoryType.EquipWeaponLeft => BaseItem.RepairLeftHandItem(character, out gameMessage),
            _ => RefusePlace(out gameMessage),
        };

    /// <summary>
    /// Needs neither place nor index, so RefusePlace can't occur here: a refusal comes from the
    /// service setting or from BaseItem.
    /// </summary>
    public static bool RepairEquipItems(this IPlayerCharacterData character, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage) && BaseItem.RepairWornItems(character, out gameMessage);

    /// <summary>
    /// Shared by removal and destruction, so that a new inventory type has to be added here once
    /// for both. As elsewhere, the index plays no part for the hands.
    /// </summary>
    private static bool TakeOutEnhancer(
        this IPlayerCharacterData character,
        InventoryType inventoryType,
        int index,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) =>
        IsServiceOffered(out gameMessage) && inventoryType switch
        {
            InventoryType.NonEquipItems =>
                BaseItem.RemoveEnhancerFromNonEquipItem(character, index, socketIndex, returnEnhancer, out gameMessage),
            InventoryType.EquipItems =>
                BaseItem.RemoveEnhancerFromEquipItem(character, index, socketIndex, returnEnhancer, out gameMessage),
            InventoryType.EquipWeaponRight =>
                BaseItem.RemoveEnhancerFromRightHandItem(character, socketIndex, returnEnhancer, out gameMessage),
            InventoryType.EquipWeaponLeft =>
                BaseItem.RemoveEnhancerFromLeftHandItem(character, socketIndex, returnEnhancer, out gameMessage),
            _ => RefusePlace(out gameMessage),
        };

    /// <summary>
    /// Writes gameMessage in both cases, which lets callers chain it with &amp;&amp; and still have
    /// the out parameter set. NONE is a start value that the next check may overwrite.
    /// </summary>
    private static bool IsServiceOffered(out UITextKeys gameMessage)
    {
        var isOffered = GameInstance.Singleton.offersItemServices;
        gameMessage = isOffered ? UITextKeys.NONE : UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE;
        return isOffered;
    }

    /// <summary>
    /// The answer for inventory types without a case of their own. For reforging that includes worn
    /// items and both hands.
    /// </summary>
    private static bool RefusePlace(out UITextKeys gameMessage) => Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
}
