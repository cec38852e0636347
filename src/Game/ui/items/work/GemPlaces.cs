using Torvane;

namespace Brevant;

/// <summary>Says what a gem is set into, and where there is one for a thing.</summary>
internal static class GemPlaces
{
    public static string Tell(BaseItem gem) => Say(gem, "TEXT_FOR_SOCKETS", "TEXT_FOR_WEAPONS", "TEXT_FOR_GEAR");

    /// <summary>To whoever tries something else.</summary>
    public static string Refuse(BaseItem gem) => Say(gem, "TEXT_FOR_SOCKETS", "TEXT_ONLY_FOR_WEAPONS", "TEXT_ONLY_FOR_GEAR");

    /// <summary>What hides in rocks, and in which; empty if none of that fits.</summary>
    public static string TellFitting(BaseItem? thing)
    {
        foreach (var rock in GameInstance.Harvestables.Values)
        {
            foreach (var work in rock.harvestEffectivenesses)
            {
                if (Array.Find(work.items ?? [], drop => drop.item is SocketEnhancerItem gem && gem.Fits(thing)).item is { } found)
                    return TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_GEM_THAT_FITS"), found.Title, rock.Title);
            }
        }
        return "";
    }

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
