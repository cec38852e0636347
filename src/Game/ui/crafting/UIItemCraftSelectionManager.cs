/*
 * Closes the generic selection manager and its events over recipes and their rows, adding nothing.
 */
namespace Torvane;

public class ItemCraftEvent : AuthoredEvent<BaseItemCraft?>;

public class UIItemCraftEvent : AuthoredEvent<UIItemCraft>;

public partial class UIItemCraftSelectionManager : UISelectionManager<BaseItemCraft?, UIItemCraft, ItemCraftEvent, UIItemCraftEvent>;
