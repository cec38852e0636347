/*
 * Shows one group of objects while the entry's item is worn and the other while it isn't.
 * OnCreated subscribes first and then forces an update, so that the groups are right from the
 * start. Without an entry it does nothing.
 */
namespace Torvane;

/// <summary>Marks what is worn.</summary>
public partial class EquipPlaceHolderActivatorForUICharacterItem : Component
{
    public List<GameObject> activateWhileEquippedObjects = [];
    public List<GameObject> activateWhileUnEquippedObjects = [];

    public void OnSetEquippedData() => Switch(true);

    public void OnSetUnEquippedData() => Switch(false);

    protected override void OnCreated()
    {
        if (Get<UICharacterItem>() is not { } ui)
            return;
        ui.onSetEquippedData.Add(OnSetEquippedData);
        ui.onSetUnEquippedData.Add(OnSetUnEquippedData);
        // What can't be worn at all is marked like what isn't worn.
        ui.onSetUnEquippableData.Add(OnSetUnEquippedData);
        ui.ForceUpdate();
    }

    private void Switch(bool isEquipped)
    {
        activateWhileEquippedObjects.SetActive(isEquipped, otherwise: activateWhileUnEquippedObjects);
    }
}
