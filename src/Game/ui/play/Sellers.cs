using Torvane;

namespace Brevant;

/// <summary>Who sells a thing, for whoever has run out of it.</summary>
internal static class Sellers
{
    /// <summary>By the name that people use, rather somebody of this map.</summary>
    public static string? Find(BaseItem thing)
    {
        var here = GameInstance.MapNpcs.GetValueOrDefault(BaseGameNetworkManager.CurrentMapInfo?.Id ?? "") ?? [];
        foreach (var people in GameInstance.MapNpcs.Values.Prepend(here))
        {
            foreach (var person in people)
            {
                if (Sells(person.graph, thing) || Sells(person.entityPrefab?.Graph, thing))
                    return person.Title.Split(',')[0];
            }
        }
        return null;
    }

    private static bool Sells(NpcDialogGraph? graph, BaseItem thing) => graph?.GetDialogs().Exists(
        dialog => dialog is NpcDialog { IsShop: true } shop && Array.Exists(shop.sellItems, offer => offer.item == thing && offer.sellPrice > 0)) == true;
}
