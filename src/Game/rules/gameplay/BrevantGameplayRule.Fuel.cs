/*
 * Tells whether an item burns and for how long, both by one search of FiringDatas for its id.
 */
namespace Torvane;

public partial class BrevantGameplayRule
{
    /// <summary>
    /// Three units of 20 seconds give 60; without a match the product is null and becomes 0.
    /// </summary>
    public override float GetFiringDuration(int itemDataId, int amount) => FindFuel(itemDataId)?.duration * amount ?? 0;

    public override bool IsFiringItem(int itemDataId) => FindFuel(itemDataId) is not null;

    private FiringData? FindFuel(int itemDataId)
    {
        foreach (var fuel in FiringDatas)
        {
            if (fuel.item.Exists() && fuel.item.DataId == itemDataId)
                return fuel;
        }
        return null;
    }
}
