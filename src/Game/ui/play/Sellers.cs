using Torvane;

namespace Brevant;

/// <summary>Who sells a thing, for whoever has run out of it.</summary>
internal static class Sellers
{
    // All people of all maps are looked through, and whoever has run out is told several times a second.
    private static (BaseItem? Thing, string? Map, string? Language) lookedFor;
    private static string? found;

    /// <summary>By the name that people use, rather somebody of this map; of anybody else, also where he lives.</summary>
    public static string? Find(BaseItem thing)
    {
        var map = BaseGameNetworkManager.CurrentMapInfo?.Id;
        if (lookedFor != (thing, map, LanguageManager.CurrentLanguageKey))
            (found, lookedFor) = (LookFor(thing, map), (thing, map, LanguageManager.CurrentLanguageKey));
        return found;
    }

    private static string? LookFor(BaseItem thing, string? map)
    {
        if (FindOn(map ?? "", thing) is { } near)
            return near;
        foreach (var other in GameInstance.MapInfos.Values)
        {
            if (FindOn(other.Id, thing) is { } far)
                return $"{far} ({other.Title})";
        }
        return null;
    }

    private static string? FindOn(string map, BaseItem thing)
    {
        foreach (var person in GameInstance.MapNpcs.GetValueOrDefault(map) ?? [])
        {
            if (Sells(person.graph, thing) || Sells(person.entityPrefab?.Graph, thing))
                return person.Title.Split(',')[0];
        }
        return null;
    }

    private static bool Sells(NpcDialogGraph? graph, BaseItem thing) => graph?.GetDialogs().Exists(
        dialog => dialog is NpcDialog { IsShop: true } shop && Array.Exists(shop.sellItems, offer => offer.item == thing && offer.sellPrice > 0)) == true;
}
