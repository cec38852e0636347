/*
 * Opens one storage at a time and answers which storage or container panels are visible.
 * ShowStorageDialog hides the old ones, finds the building if there is one, picks the panel, then
 * shows and remembers it beside the bag. Containers go their own way: they are neither remembered
 * nor closed by HideStorages.
 */
using Brevant;

namespace Torvane;

// What lies in chests, fires and guild halls, and in what the dead leave behind.
public partial class UISceneGameplay
{
    public UIStorageItems? uiPlayerStorageItems;
    public UIStorageItems? uiGuildStorageItems;
    public UIStorageItems? uiBuildingStorageItems;
    public UICampfireItems? uiBuildingCampfireItems;
    public UIItemsContainer? uiItemsContainer;

    public override ItemsContainerEntity? ItemsContainerEntity => uiItemsContainer?.TargetEntity;

    public override bool IsStorageDialogVisible() =>
        PlayerStoragePopup.Instance is { GameObject.ActiveInHierarchy: true }
        || IsVisible(uiPlayerStorageItems) || IsVisible(uiGuildStorageItems) || IsVisible(uiBuildingStorageItems) || IsVisible(uiBuildingCampfireItems);

    public override bool IsItemsContainerDialogVisible() => IsVisible(uiItemsContainer);

    public override void ShowStorageDialog(StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit)
    {
        // This comes before any check, so the old panels are gone even if nothing new opens.
        HideStorages(doNotClose: true);
        BaseGameEntity? building = null;
        // Only a building is looked up by objectId. For a player or a guild, building stays null
        // and is passed on so.
        if (storageType == StorageType.Building && !BaseGameNetworkManager.Singleton!.Assets.TryGetSpawnedObject(objectId, out building))
            return;
        // The campfire is asked for first, so it gets its own panel even if it is a StorageEntity
        // as well. A building of neither kind gives null, and nothing opens.
        var panel = storageType switch
        {
            StorageType.Player => uiPlayerStorageItems,
            StorageType.Guild => uiGuildStorageItems,
            StorageType.Building when building is CampFireEntity => uiBuildingCampfireItems,
            StorageType.Building when building is StorageEntity => uiBuildingStorageItems,
            _ => null,
        };
        if (panel is null)
            return;
        panel.Show(storageType, storageOwnerId, building, weightLimit, slotLimit);
        Remember(panel);
        GenericLayoutPanel.Instance?.OpenBag(panel);
    }

    public override void HideStorageDialog() => HideStorages(doNotClose: false);

    public override void ShowItemsContainerDialog(ItemsContainerEntity itemsContainerEntity) => uiItemsContainer?.Show(itemsContainerEntity);

    public override void HideItemsContainerDialog() => uiItemsContainer?.Hide();

    /// <summary>
    /// A missing panel counts as hidden, so callers needn't test for null.
    /// </summary>
    private static bool IsVisible(UIBase? panel) => panel?.IsVisible() == true;

    /// <summary>
    /// Fields may share one panel, see FindPanels; that panel is then told to hide more than once.
    /// </summary>
    private void HideStorages(bool doNotClose)
    {
        uiPlayerStorageItems?.Hide(doNotClose);
        uiGuildStorageItems?.Hide(doNotClose);
        uiBuildingStorageItems?.Hide(doNotClose);
        uiBuildingCampfireItems?.Hide(doNotClose);
    }
}
