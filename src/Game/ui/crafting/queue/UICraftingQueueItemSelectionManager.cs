/*
 * Closes the generic selection manager over queue orders, whose record type isn't nullable, unlike
 * that of the recipe lists.
 */
namespace Torvane;

public class CraftingQueueItemEvent : AuthoredEvent<CraftingQueueItem>;

public class UICraftingQueueItemEvent : AuthoredEvent<UICraftingQueueItem>;

public partial class UICraftingQueueItemSelectionManager :
    UISelectionManager<CraftingQueueItem, UICraftingQueueItem, CraftingQueueItemEvent, UICraftingQueueItemEvent>;
