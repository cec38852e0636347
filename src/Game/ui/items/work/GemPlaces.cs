using Torvane;

namespace Brevant;

/// <summary>Says what a gem is set into.</summary>
internal static class GemPlaces
{
    public static string Tell(BaseItem gem) => Say(gem, "TEXT_FOR_SOCKETS", "TEXT_FOR_WEAPONS", "TEXT_FOR_GEAR");

    /// <summary>To whoever tries something else.</summary>
    public static string Refuse(BaseItem gem) => Say(gem, "TEXT_FOR_SOCKETS", "TEXT_ONLY_FOR_WEAPONS", "TEXT_ONLY_FOR_GEAR");

    private static string Say(BaseItem gem, string forAll, string forWeapons, string forGear)
    {
        var kinds = (gem as SocketEnhancerItem)?.allowedItemTypes;
        return LocalizeManager.Instance.GetText(
            kinds is not { Count: > 0 } ? forAll
            : !kinds.Contains(EquipType.Weapon) ? forGear
            : kinds.Count == 1 ? forWeapons
            : forAll);
    }
}
