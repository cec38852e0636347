namespace Torvane;

public partial class LiquidWithContainerItem
{
    /// <summary>Puts the empty container where the last unit was.</summary>
    public void AddContainer(IList<CharacterItem> itemList, int index)
    {
        if (ContainerItem.Exists())
            itemList.AddOrSetItems(CharacterItem.Create(ContainerItem.DataId, 1, 1), index);
    }
}
