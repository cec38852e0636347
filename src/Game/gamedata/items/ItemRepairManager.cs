namespace Torvane;

/// <summary>Repairs at a crafting station: only worn out equipment of the higher tiers.</summary>
public partial class ItemRepairManager
{
    private const float repairableRate = 0.1f;
    private const int minTier = 2;
    private readonly Dictionary<int, ItemRepair> repairDict = [];

    public void Init(ItemRepair[]? itemRepairs)
    {
        if (repairDict.Count > 0)
            return;
        foreach (var itemRepair in itemRepairs ?? [])
        {
            if (itemRepair.Exists())
                repairDict.TryAdd(itemRepair.Tier, itemRepair);
        }
    }

    public bool IsRepairable(CharacterItem characterItem) =>
        characterItem.GetItem() is { } item
        && item.Tier >= minTier
        && characterItem.GetMaxDurability() > 0
        && characterItem.durability <= characterItem.GetMaxDurability() * repairableRate;

    public bool CanRepair(IPlayerCharacterData character, CharacterItem characterItem) =>
        IsRepairable(characterItem)
        && GetRepairItem(characterItem.GetItem()) is { } recipe
        && recipe.CanRepair(character, (Rarity)characterItem.GetItem()!.Rarity);

    public bool CanQuickRepair(IPlayerCharacterData character, CharacterItem characterItem) =>
        IsRepairable(characterItem)
        && GetRepairItem(characterItem.GetItem()) is { } recipe
        && recipe.CanQuickRepair(character);

    public ItemRepair? GetRepairItem(BaseItem? itemData) =>
        itemData.Exists() ? repairDict.GetValueOrDefault(itemData.Tier) : null;
}
