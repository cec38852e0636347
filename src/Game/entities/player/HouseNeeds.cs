namespace Torvane;

/// <summary>What somebody still lacks who may build his first house, and where he gets it.</summary>
internal static class HouseNeeds
{
    private const float InSight = 42;

    public static int Count(BasePlayerCharacterEntity player, int itemId)
    {
        foreach (var (item, amount) in FindAll(player))
        {
            if (item.DataId == itemId)
                return Math.Max(0, amount - player.CountItemFromAllStorages(itemId));
        }
        return 0;
    }

    /// <summary>Whether it may give some of that.</summary>
    public static bool AreMetBy(HarvestableEntity work, BasePlayerCharacterEntity player) =>
        FindAll(player).Any(needed => QuestTask.MayGive(work, needed.Key) && Count(player, needed.Key.DataId) > 0);

    /// <summary>The nearest tree or boulder; first what he has a tool for.</summary>
    public static Vector3? FindWork(BasePlayerCharacterEntity player)
    {
        var from = player.EntityTransform.Position;
        var tools = Tools.FindCarried(player).Select(tool => tool.WeaponType).ToHashSet();
        var standing = Scenes.FindAll<HarvestableEntity>().Where(work => !work.IsHideOrDead()).Select(work => (Kind: work, At: work.EntityTransform.Position));
        // A guest doesn't see what stands far off. What was near is felled, and takes a while to come back.
        var places = Scenes.FindAll<HarvestableSpawnArea>()
            .Where(area => MapPlane.Along(area.Transform.Position - from).Length() > InSight)
            .SelectMany(area => area.Kinds, (area, kind) => (Kind: kind, At: area.Transform.Position));
        return standing.Concat(places)
            .Where(work => AreMetBy(work.Kind, player))
            .OrderBy(work => !tools.Contains(Tools.FindBest(work.Kind.Harvestable)))
            .ThenBy(work => MapPlane.Along(work.At - from).Length())
            .Select(work => (Vector3?)work.At)
            .FirstOrDefault();
    }

    private static Dictionary<BaseItem, int> FindAll(BasePlayerCharacterEntity player) =>
        GameInstance.HouseData is { } house && player.GetSkillLevel(house.Id) == 0 && player.Level >= house.GetRequireCharacterLevel(0)
            ? house.GetRequireItemAmounts(0)
            : [];
}
