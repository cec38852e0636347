/*
 * Fills and empties the sockets of equipment, which are a list of enhancer ids where 0 marks an
 * empty one. The entry points for hands and lists wrap the location in an ItemPlace and lead to
 * the public EnhanceSocketItem or RemoveEnhancerFromItem, with the place's Store as callback. Both
 * check everything first and plan the items to take or give in an ItemExchange. Only then do they
 * write the socket, store the item, settle the exchange and log the change with the sockets from
 * before.
 */
namespace Torvane;

// Setting enhancers into the sockets of equipment and taking them out again.
public abstract partial class BaseItem
{
    public static bool EnhanceSocketRightHandItem(
        IPlayerCharacterData character,
        int enhancerId,
        int socketIndex,
        out UITextKeys gameMessage
    ) => EnhanceSocketItem(character, ItemPlace.RightHand(character), enhancerId, socketIndex, out gameMessage);

    public static bool EnhanceSocketLeftHandItem(
        IPlayerCharacterData character,
        int enhancerId,
        int socketIndex,
        out UITextKeys gameMessage
    ) => EnhanceSocketItem(character, ItemPlace.LeftHand(character), enhancerId, socketIndex, out gameMessage);

    public static bool EnhanceSocketEquipItem(
        IPlayerCharacterData character,
        int index,
        int enhancerId,
        int socketIndex,
        out UITextKeys gameMessage
    ) => EnhanceSocketItemByList(character, character.EquipItems, index, enhancerId, socketIndex, out gameMessage);

    public static bool EnhanceSocketNonEquipItem(
        IPlayerCharacterData character,
        int index,
        int enhancerId,
        int socketIndex,
        out UITextKeys gameMessage
    ) => EnhanceSocketItemByList(character, character.NonEquipItems, index, enhancerId, socketIndex, out gameMessage);

    public static bool EnhanceSocketItemByList(
        IPlayerCharacterData character,
        IList<CharacterItem> list,
        int index,
        int enhancerId,
        int socketIndex,
        out UITextKeys gameMessage
    ) => EnhanceSocketItem(character, ItemPlace.At(list, index), enhancerId, socketIndex, out gameMessage);

    /// <summary>A negative index means the first empty socket. The callback stores the item where it came from.</summary>
    public static bool EnhanceSocketItem(
        IPlayerCharacterData character,
        CharacterItem? enhancingItem,
        int enhancerId,
        int socketIndex,
        Action<CharacterItem> onEnhanceSocket,
        out UITextKeys gameMessage
    )
    {
        // Passed by reference: a negative index comes back as the socket that was found, and the
        // lines below and the log use that one.
        gameMessage = FindSocket(character, enhancingItem, ref socketIndex);
        if (gameMessage != UITextKeys.NONE)
            return false;
        // The enhancer is only taken in the exchange for now; a refusal further down drops the
        // exchange and the character keeps it.
        var exchange = new ItemExchange(character);
        // The order of the checks matters: the id must belong to a known enhancer before one is
        // looked for among the carried items, and only then is its fit judged. The fit is asked of
        // a SocketEnhancerItem; another kind of enhancer passes without it.
        if (!GameInstance.Items.TryGetValue(enhancerId, out var enhancer) || !enhancer.IsSocketEnhancer())
            gameMessage = UITextKeys.UI_ERROR_CANNOT_ENHANCE_SOCKET;
        else if (!exchange.Take(enhancerId, 1, ItemReach.Carried))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_SOCKET_ENCHANER;
        else if (enhancer is SocketEnhancerItem gem && !gem.Fits(enhancingItem!.GetItem()))
            gameMessage = UITextKeys.UI_ERROR_CANNOT_ENHANCE_SOCKET;
        if (gameMessage != UITextKeys.NONE)
            return false;

        // Written out before the change, because the next line alters the list in place and the
        // log needs the old state.
        var socketsBefore = enhancingItem!.WriteSockets(';');
        enhancingItem.Sockets[socketIndex] = enhancerId;
        // Stored before the enhancer is taken away, since removing items could shift the place
        // this one came from.
        onEnhanceSocket(enhancingItem);
        exchange.Apply();
        LogSocketing.Write(character, LogKind.Socketing, enhancingItem, socketIndex, enhancerId, socketsBefore);
        return true;
    }

    public static bool RemoveEnhancerFromRightHandItem(
        IPlayerCharacterData character,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) => RemoveEnhancerFromItem(character, ItemPlace.RightHand(character), socketIndex, returnEnhancer, out gameMessage);

    public static bool RemoveEnhancerFromLeftHandItem(
        IPlayerCharacterData character,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) => RemoveEnhancerFromItem(character, ItemPlace.LeftHand(character), socketIndex, returnEnhancer, out gameMessage);

    public static bool RemoveEnhancerFromEquipItem(
        IPlayerCharacterData character,
        int index,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) => RemoveEnhancerFromItemByList(character, character.EquipItems, index, socketIndex, returnEnhancer, out gameMessage);

    public static bool RemoveEnhancerFromNonEquipItem(
        IPlayerCharacterData character,
        int index,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) => RemoveEnhancerFromItemByList(character, character.NonEquipItems, index, socketIndex, returnEnhancer, out gameMessage);

    public static bool RemoveEnhancerFromItemByList(
        IPlayerCharacterData character,
        IList<CharacterItem> list,
        int index,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) => RemoveEnhancerFromItem(character, ItemPlace.At(list, index), socketIndex, returnEnhancer, out gameMessage);

    /// <summary>The callback stores the item where it came from.</summary>
    public static bool RemoveEnhancerFromItem(
        IPlayerCharacterData character,
        CharacterItem? enhancedItem,
        int socketIndex,
        bool returnEnhancer,
        Action<CharacterItem> onRemoveEnhancer,
        out UITextKeys gameMessage
    )
    {
        // The checks build on each other: the slot must be filled before its sockets are counted,
        // and the index must be in range before the socket is read. Unlike setting an enhancer, a
        // negative index is an error here.
        gameMessage = UITextKeys.NONE;
        if (enhancedItem.IsEmptySlot())
            gameMessage = UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
        else if (socketIndex < 0 || socketIndex >= enhancedItem.Sockets.Count)
            gameMessage = UITextKeys.UI_ERROR_INVALID_ENHANCER_ITEM_INDEX;
        else if (enhancedItem.Sockets[socketIndex] == 0)
            gameMessage = UITextKeys.UI_ERROR_NO_ENHANCER;
        if (gameMessage != UITextKeys.NONE)
            return false;
        // Remembered because the socket is cleared before the log is written; it can't be 0 after
        // the checks above.
        var enhancerId = enhancedItem!.Sockets[socketIndex];
        // Getting the enhancer back and destroying it have separate prices.
        var price = returnEnhancer ? GameInstance.Singleton.enhancerRemoval : GameInstance.Singleton.enhancerDestroyer;
        var exchange = new ItemExchange(character);
        // Keeps the item itself from being spent on the price.
        exchange.Keep(enhancedItem);
        // Success has to leave the message at NONE, because the checks for returning the enhancer
        // go on from it.
        if (!price.CanRemove(character, exchange, out gameMessage))
            return false;
        // Destroying needs neither a known enhancer nor room for it, so both checks apply only to
        // a return.
        if (returnEnhancer)
        {
            // One that the game doesn't know any more can only be destroyed.
            if (!GameInstance.Items.TryGetValue(enhancerId, out var enhancer))
                gameMessage = UITextKeys.UI_ERROR_CANNOT_REMOVE_ENHANCER;
            else
                exchange.Give(CharacterItem.Create(enhancer));
            // Asked after Give, so that the returned enhancer is counted in the room needed.
            if (gameMessage == UITextKeys.NONE && !exchange.HasRoom())
                gameMessage = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
            if (gameMessage != UITextKeys.NONE)
                return false;
        }

        var socketsBefore = enhancedItem.WriteSockets(';');
        // The entry is set to 0 and not removed, so the other enhancers keep their socket indices:
        // 5, 7, 9 without the middle one becomes 5, 0, 9.
        enhancedItem.Sockets[socketIndex] = 0;
        onRemoveEnhancer(enhancedItem);
        // Pay receives the exchange with the returned enhancer in it; there is no separate Apply
        // here.
        price.Pay(character, exchange);
        var kind = returnEnhancer ? LogKind.RemoveEnhancer : LogKind.DestroyEnhancer;
        LogSocketing.Write(character, kind, enhancedItem, socketIndex, enhancerId, socketsBefore);
        return true;
    }

    /// <summary>
    /// Reads the item from the place and stores it back there, so hands and lists share one
    /// implementation.
    /// </summary>
    private static bool EnhanceSocketItem(
        IPlayerCharacterData character,
        ItemPlace place,
        int enhancerId,
        int socketIndex,
        out UITextKeys gameMessage
    ) => EnhanceSocketItem(character, place.Item, enhancerId, socketIndex, place.Store, out gameMessage);

    private static bool RemoveEnhancerFromItem(
        IPlayerCharacterData character,
        ItemPlace place,
        int socketIndex,
        bool returnEnhancer,
        out UITextKeys gameMessage
    ) => RemoveEnhancerFromItem(character, place.Item, socketIndex, returnEnhancer, place.Store, out gameMessage);

    /// <summary>
    /// Checks the item and settles which socket to fill. NONE means that socketIndex now points to
    /// an empty socket.
    /// </summary>
    private static UITextKeys FindSocket(IPlayerCharacterData character, CharacterItem? item, ref int socketIndex)
    {
        if (item.IsEmptySlot())
            return UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
        if (item.GetEquipmentItem() is null)
            return UITextKeys.UI_ERROR_ITEM_NOT_EQUIPMENT;
        // The rules decide how many sockets this item may have; with 0 there is nothing to fill.
        var maxSocket = GameInstance.Singleton.GameplayRule.GetItemMaxSocket(character, item);
        if (maxSocket == 0)
            return UITextKeys.UI_ERROR_NO_EMPTY_SOCKET;
        // Missing sockets are added as empty ones, so that the search and the index check can rely
        // on the list. With a maximum of 3, a list of just 7 becomes 7, 0, 0, and a negative index
        // then finds socket 1. The list stays extended even if the enhancer is refused later, and
        // a longer list isn't cut.
        while (item.Sockets.Count < maxSocket)
            item.Sockets.Add(0);
        if (socketIndex < 0)
        {
            socketIndex = item.Sockets.IndexOf(0);
            return socketIndex < 0 ? UITextKeys.UI_ERROR_NO_EMPTY_SOCKET : UITextKeys.NONE;
        }
        // An index beyond the list gets the same message as an occupied socket.
        return socketIndex < item.Sockets.Count && item.Sockets[socketIndex] == 0
            ? UITextKeys.NONE
            : UITextKeys.UI_ERROR_SOCKET_NOT_EMPTY;
    }
}
