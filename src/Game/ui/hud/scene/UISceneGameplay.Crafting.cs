namespace Torvane;

// What workbenches open.
public partial class UISceneGameplay
{
    public UIItemCrafts? uiBuildingCraftItems;
    public UICraftingQueueItems? uiCraftingQueueItems;

    public override void ShowWorkbenchDialog(WorkbenchEntity workbenchEntity) => uiBuildingCraftItems?.Show(CrafterType.Workbench, workbenchEntity);

    public override void ShowCraftingQueueItemsDialog(ICraftingQueueSource source)
    {
        if (GameInstance.PlayingCharacterEntity is { } player && GameInstance.Singleton.GameplayRule.CanInteractEntity(player, source.ObjectId))
            uiCraftingQueueItems?.Show(source);
        else
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
    }
}
