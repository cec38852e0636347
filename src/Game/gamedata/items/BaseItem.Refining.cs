/*
 * Raises equipment by one level per attempt, following the steps in the item's itemRefine table.
 * The entry points for hands and lists wrap the item's location in an ItemPlace, and their calls
 * end in the public RefineItem with the place's Store and Clear as callbacks. That method checks
 * the item, asks HasRefineLevel for the step, lets a RefineAttempt judge the cost and draw the
 * outcome, then stores, pays and logs, in that order. The instance methods CanRefine and
 * FindWhyNotRefined answer questions through the same HasRefineLevel without changing anything
 * themselves.
 */
namespace Torvane;

public abstract partial class BaseItem
{
    /// <summary>The step that leads on from a level.</summary>
    public bool TryGetItemRefineLevel(int level, out ItemRefineLevel refineLevel)
    {
        // Levels count from 1 but the array from 0: with 10 entries, level 1 reads Levels[0] and
        // level 10 reads Levels[9], whose success leads to level 11. Level 0 and level 11 have no
        // step.
        var isKnown = itemRefine.Exists() && level >= 1 && level <= itemRefine.Levels.Length;
        refineLevel = isKnown ? itemRefine!.Levels[level - 1] : default;
        return isKnown;
    }

    public bool CanRefine(IPlayerCharacterData character, int level, int[]? enhancerDataIds) =>
        CanRefine(character, level, enhancerDataIds, out _);

    /// <summary>
    /// The table is asked first; the character's means are looked at only if there is a step, so
    /// the message names the first obstacle.
    /// </summary>
    public bool CanRefine(IPlayerCharacterData character, int level, int[]? enhancerDataIds, out UITextKeys gameMessage) =>
        HasRefineLevel(level, out var refineLevel, out gameMessage)
        && refineLevel.CanRefine(character, enhancerDataIds, out gameMessage);

    public static bool RefineRightHandItem(
        IPlayerCharacterData character,
        int[]? enhancerDataIds,
        out UITextKeys gameMessageType
    ) => RefineItem(character, ItemPlace.RightHand(character), enhancerDataIds, out gameMessageType);

    public static bool RefineLeftHandItem(
        IPlayerCharacterData character,
        int[]? enhancerDataIds,
        out UITextKeys gameMessageType
    ) => RefineItem(character, ItemPlace.LeftHand(character), enhancerDataIds, out gameMessageType);

    public static bool RefineEquipItem(
        IPlayerCharacterData character,
        int itemIndex,
        int[]? enhancerDataIds,
        out UITextKeys gameMessageType
    ) => RefineItemByList(character, character.EquipItems, itemIndex, enhancerDataIds, out gameMessageType);

    public static bool RefineNonEquipItem(
        IPlayerCharacterData character,
        int itemIndex,
        int[]? enhancerDataIds,
        out UITextKeys gameMessageType
    ) => RefineItemByList(character, character.NonEquipItems, itemIndex, enhancerDataIds, out gameMessageType);

    public static bool RefineItemByList(
        IPlayerCharacterData character,
        IList<CharacterItem> list,
        int itemIndex,
        int[]? enhancerDataIds,
        out UITextKeys gameMessageType
    ) => RefineItem(character, ItemPlace.At(list, itemIndex), enhancerDataIds, out gameMessageType);

    /// <summary>True once it was tried; the message tells whether it worked. The callbacks store or remove the item where it came from.</summary>
    public static bool RefineItem(
        IPlayerCharacterData character,
        CharacterItem? refiningItem,
        int[]? enhancerDataIds,
        Action<CharacterItem> onRefine,
        Action onDestroy,
        out UITextKeys gameMessage
    )
    {
        gameMessage = UITextKeys.NONE;
        // The empty slot has to be ruled out first, since the later lines read the item's
        // definition and level.
        if (refiningItem.IsEmptySlot())
            gameMessage = UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
        else if (refiningItem.GetEquipmentItem() is null)
            gameMessage = UITextKeys.UI_ERROR_ITEM_NOT_EQUIPMENT;
        if (gameMessage != UITextKeys.NONE)
            return false;
        // Kept because the level changes in place below, while the log needs the one from before.
        var levelBefore = refiningItem!.level;
        if (!refiningItem.GetItem()!.HasRefineLevel(levelBefore, out var refineLevel, out gameMessage))
            return false;
        var attempt = new RefineAttempt(character, refineLevel, enhancerDataIds, refiningItem);
        // Nothing has been changed up to here, so a false result costs the character nothing.
        if (!attempt.IsAffordable(out gameMessage))
            return false;

        // The item is stored before anything is taken, while its place is still the same.
        if (attempt.DrawSuccess())
        {
            gameMessage = UITextKeys.UI_REFINE_SUCCESS;
            // The item is changed in place and then handed to the callback, so the caller's own
            // reference shows the new level too.
            refiningItem.level++;
            onRefine(refiningItem);
        }
        else
        {
            gameMessage = UITextKeys.UI_REFINE_FAIL;
            // A failure does harm only if this second draw says so. Otherwise the item stays as it
            // is and no callback runs, but the attempt is still paid for below.
            if (attempt.DrawHarm())
                Harm(refiningItem, refineLevel, onRefine, onDestroy);
        }
        attempt.Pay();
        LogUpgrade.Write(character, refiningItem, levelBefore, refineLevel, enhancerDataIds, gameMessage);
        return true;
    }

    private static void Harm(CharacterItem item, ItemRefineLevel refineLevel, Action<CharacterItem> onRefine, Action onDestroy)
    {
        // Destruction takes precedence: a step that destroys the item ignores its
        // RefineFailDecreaseLevels.
        if (refineLevel.RefineFailDestroyItem)
        {
            onDestroy();
            return;
        }
        // The level never falls below 1, the first that the table knows: level 7 less 2 gives 5,
        // level 3 less 5 gives 1.
        item.level = Math.Max(1, item.level - refineLevel.RefineFailDecreaseLevels);
        onRefine(item);
    }

    /// <summary>
    /// Binds the callbacks to the place the item was read from, so that the result goes back to the
    /// same hand or list position.
    /// </summary>
    private static bool RefineItem(
        IPlayerCharacterData character,
        ItemPlace place,
        int[]? enhancerDataIds,
        out UITextKeys gameMessage
    ) => RefineItem(character, place.Item, enhancerDataIds, place.Store, place.Clear, out gameMessage);

    /// <summary>Why nobody can make it any better; <see cref="UITextKeys.NONE"/> if somebody can.</summary>
    public UITextKeys FindWhyNotRefined(int level)
    {
        // An empty table makes each level look like the highest one, so the next line replaces
        // that message.
        HasRefineLevel(level, out _, out var why);
        return itemRefine is { Levels.Length: 0 } ? UITextKeys.UI_ERROR_CANNOT_REFINE : why; // such a table only says what a repair costs
    }

    private bool HasRefineLevel(int level, out ItemRefineLevel refineLevel, out UITextKeys gameMessage)
    {
        // Both results are set beforehand, because the chain below fills refineLevel only when it
        // gets as far as the table. A level below 1 is also reported as the maximum reached.
        refineLevel = default;
        gameMessage = UITextKeys.NONE;
        if (!this.IsEquipment())
            gameMessage = UITextKeys.UI_ERROR_ITEM_NOT_EQUIPMENT;
        else if (!itemRefine.Exists())
            gameMessage = UITextKeys.UI_ERROR_CANNOT_REFINE;
        else if (!TryGetItemRefineLevel(level, out refineLevel))
            gameMessage = UITextKeys.UI_ERROR_REFINE_ITEM_REACHED_MAX_LEVEL;
        return gameMessage == UITextKeys.NONE;
    }
}
