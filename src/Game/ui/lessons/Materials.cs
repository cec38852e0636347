using Brevant;

namespace Torvane;

/// <summary>Where to go for what a thing is made of, by the names that pins look for.</summary>
internal static class Materials
{
    private const string Fire = "Station/CookingFire";

    // Any wood will do, and branches lie about.
    private const string Wood = "Branch";
    public const string Water = "Pool";
    public const string Campfire = "Campfire";

    /// <summary>Nothing if the character can make it, so many times.</summary>
    public static List<string> FindMissing(BaseItem made, IPlayerCharacterData character, int times = 1)
    {
        List<string> names = [];
        var owned = new ItemExchange(character);
        for (var i = 0; i < times; i++)
            AddMissing(made, owned, names);
        return names;
    }

    public static bool IsMadeAtFire(BaseItem item) => FindRecipe(item) is not null;

    private static void AddMissing(BaseItem wanted, ItemExchange owned, List<string> names)
    {
        if (FindRecipe(wanted) is not { } craft)
        {
            names.AddRange(FindGivers(wanted).Except(names));
            return;
        }
        foreach (var needed in craft.RequireItems)
        {
            if (needed.item is { } item && !owned.Take(item.DataId, needed.amount, ItemReach.Reachable))
                AddMissing(item, owned, names);
        }
        if (!owned.Take(entry => entry.GetItem() is WoodItem { Tier: >= 1 }, craft.RequireWoodAmount, ItemReach.Reachable))
            names.Add(Wood);
        if (craft.RequireLiquidWithContainer is not LiquidType.Empty and var liquid
            && owned.TakeWhole(entry => entry.GetItem() is LiquidWithContainerItem bottle && bottle.LiquidType == liquid, ItemReach.Reachable) is null)
            names.Add(Water);
    }

    private static ItemCraft? FindRecipe(BaseItem made) =>
        Array.Find(Assets.Load<GameObject>(Fire)!.Get<CraftStationEntity>()!.craftFormulas, formula => formula.ItemCraft.CraftingItem == made)?.ItemCraft
            as ItemCraft;

    // Guests don't know of all that lies about, but they know where.
    private static IEnumerable<string> FindGivers(BaseItem item) =>
        KindsOf<ItemDropEntity>(kind => kind.itemDropManager.MayGive(item))
            .Concat(KindsOf<BaseMonsterCharacterEntity>(kind => kind.CharacterDatabase is MonsterCharacter beast && beast.ItemDropManager.MayGive(item)))
            .Select(kind => kind.GameObject.GetInChildren<NavigatorTracking>(includeInactive: true)?.gameObjectName)
            .OfType<string>()
            .Distinct();

    private static IEnumerable<BaseGameEntity> KindsOf<T>(Func<T, bool> gives) where T : BaseGameEntity =>
        Scenes.FindAll<GameSpawnArea<T>>().SelectMany(area => area.Kinds).Where(gives);
}
