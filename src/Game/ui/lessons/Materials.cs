using Brevant;

namespace Torvane;

/// <summary>Where to go for what a thing is made of, by the names that pins look for.</summary>
internal static class Materials
{
    private const string Fire = "Station/CookingFire";

    // Any wood will do, and branches lie about.
    private const string Wood = "Branch";
    private const string PondWater = "DirtyWaterBottle";
    public const string Water = "Pool";
    public const string Campfire = "Campfire";

    /// <summary>Nothing if the character can make it, so many times.</summary>
    public static List<string> FindMissing(BaseItem made, IPlayerCharacterData character, int times = 1)
    {
        List<string> names = [];
        foreach (var lacking in FindLacking(made, character, times))
            names.AddRange(FindPins(lacking).Except(names));
        return names;
    }

    /// <summary>Of each kind that is missing.</summary>
    public static List<List<string>> FindMissingKinds(BaseItem made, IPlayerCharacterData character, int times) =>
        [.. FindLacking(made, character, times).Select(lacking => FindPins(lacking).ToList()).Where(names => names.Count > 0)];

    /// <summary>What its recipe names and the character hasn't enough of.</summary>
    public static string TellMissing(BaseItem made, IPlayerCharacterData character, int times)
    {
        var parts = new List<string>();
        foreach (var needed in FindRecipe(made)?.RequireItems ?? [])
        {
            if (needed.item is { } item && character.CountNonEquipItems(item.DataId) is var owned && owned < needed.amount * times)
                parts.Add($"{item.PlainTitle} {owned} / {needed.amount * times}");
        }
        return string.Join(", ", parts);
    }

    /// <summary>What can't be made of anything that the character has.</summary>
    public static List<BaseItem> FindLacking(BaseItem made, IPlayerCharacterData character, int times = 1)
    {
        List<BaseItem> lacking = [];
        var owned = new ItemExchange(character);
        for (var i = 0; i < times; i++)
            AddLacking(made, owned, lacking);
        return lacking;
    }

    /// <summary>
    /// Something to carry pond water in, or some of it: a bottle of clear water takes none. The cook gives one to whoever has roasted
    /// something for him.
    /// </summary>
    public static bool HasBottle => GameInstance.PlayingCharacter?.NonEquipItems
        .Any(item => item.GetItem() is LiquidContainerItem or LiquidWithContainerItem { LiquidType: LiquidType.DirtyWater }) == true;

    public static bool IsMadeAtFire(BaseItem item) => FindRecipe(item) is not null;

    private static void AddLacking(BaseItem wanted, ItemExchange owned, List<BaseItem> lacking)
    {
        if (FindRecipe(wanted) is not { } craft)
        {
            Add(wanted);
            return;
        }
        foreach (var needed in craft.RequireItems)
        {
            if (needed.item is { } item && !owned.Take(item.DataId, needed.amount, ItemReach.Reachable))
                AddLacking(item, owned, lacking);
        }
        if (craft is not ItemCraft work)
            return;
        if (!owned.Take(entry => entry.GetItem() is WoodItem { Tier: >= 1 }, work.RequireWoodAmount, ItemReach.Reachable))
            Add(Find(Wood));
        if (work.RequireLiquidWithContainer is not LiquidType.Empty and var liquid
            && owned.TakeWhole(entry => entry.GetItem() is LiquidWithContainerItem bottle && bottle.LiquidType == liquid, ItemReach.Reachable) is null)
            Add(Find(PondWater));

        void Add(BaseItem item)
        {
            if (!lacking.Contains(item))
                lacking.Add(item);
        }
    }

    private static BaseItem Find(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];

    private static BaseItemCraft? FindRecipe(BaseItem made) =>
        Array.Find(Assets.Load<GameObject>(Fire)!.Get<CraftStationEntity>()!.craftFormulas, formula => formula.ItemCraft.CraftingItem == made)?.ItemCraft;

    private static IEnumerable<string> FindPins(BaseItem item) =>
        item.Id switch { Wood => [Wood], PondWater => [Water], _ => FindGivers(item) };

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
