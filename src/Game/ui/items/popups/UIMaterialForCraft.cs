using Torvane;

namespace Brevant;

/// <summary>What can be made of an item.</summary>
public partial class UIMaterialForCraft : Component
{
    public ItemIcon itemIcon = null!;
    public Transform container = null!;

    private readonly List<ItemIcon> itemIconPooling = [];

    public void SetData(List<string> itemId)
    {
        GameObject.SetActive(itemId.Count > 0);
        if (itemId.Count == 0)
            return;
        BaseItem[] items = [.. GameInstance.Items.Values.Where(item => itemId.Contains(item.Id))];
        ItemIcons.Fill(itemIconPooling, itemIcon, container, items.Length, (icon, i) => icon.SetData(new ItemAmount { item = items[i] }));
    }
}
