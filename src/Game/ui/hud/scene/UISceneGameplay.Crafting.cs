/*
 * Opens the crafting panels for a workbench or a crafting queue, and does nothing where the screen
 * has no such panel. Each opened panel goes to Remember, so HideNpcDialog closes it too.
 */
namespace Torvane;

// What workbenches open.
public partial class UISceneGameplay
{
    public UIItemCrafts? uiBuildingCraftItems;
    public UICraftingQueueItems? uiCraftingQueueItems;

    public override void ShowWorkbenchDialog(WorkbenchEntity workbenchEntity)
    {
        if (uiBuildingCraftItems is null)
            return;
        uiBuildingCraftItems.Show(CrafterType.Workbench, workbenchEntity);
        Remember(uiBuildingCraftItems);
    }

    public override void ShowCraftingQueueItemsDialog(ICraftingQueueSource source)
    {
        // Having no character is answered like being too far away. The null test stands first, so
        // CanInteractEntity gets a real player.
        if (GameInstance.PlayingCharacterEntity is not { } player || !GameInstance.Singleton.GameplayRule.CanInteractEntity(player, source.ObjectId))
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
            return;
        }
        if (uiCraftingQueueItems is null)
            return;
        uiCraftingQueueItems.Show(source);
        Remember(uiCraftingQueueItems);
    }
}
