/*
 * Carries values from the former fields into randomExp, randomGold and itemDropManager. Each
 * former field is emptied once it is moved, so a second run of Validate adds nothing twice and
 * reports no change for them.
 */
namespace Torvane;

// How monsters were written once. What stands here is moved to its place of today when the class is registered.
public partial class MonsterCharacter
{
    public ItemDrop[] randomItems = [];
    public ItemDropTable[] itemDropTables = [];
    public ItemRandomByWeightTable[] itemRandomByWeightTables = [];

    /// <summary>0 leaves the limit to the drops themselves.</summary>
    public byte maxDropItems;

    public int randomExpMin;
    public int randomExpMax;
    public int randomGoldMin;
    public int randomGoldMax;
    public ItemDropTable? itemDropTable;

    /// <summary>Whether anything was moved.</summary>
    public override bool Validate()
    {
        var isChanged = MoveRange(ref randomExpMin, ref randomExpMax, ref randomExp);
        // The |= operator evaluates its right side even when isChanged is already true, so no move
        // is skipped.
        isChanged |= MoveRange(ref randomGoldMin, ref randomGoldMax, ref randomGold);
        isChanged |= Move(ref randomItems, ref itemDropManager.randomItems);
        if (itemDropTable.Exists())
        {
            itemDropManager.itemDropTables = [.. itemDropManager.itemDropTables, itemDropTable];
            itemDropTable = null;
            isChanged = true;
        }
        isChanged |= Move(ref itemDropTables, ref itemDropManager.itemDropTables);
        isChanged |= Move(ref itemRandomByWeightTables, ref itemDropManager.itemRandomByWeightTables);
        if (maxDropItems != 0)
        {
            // Unlike the ranges above, a former limit replaces the one the manager has.
            itemDropManager.maxDropItems = maxDropItems;
            maxDropItems = 0;
            isChanged = true;
        }
        // The base call stands first because || would skip it if isChanged came first and was
        // true.
        return base.Validate() || isChanged;
    }

    private static bool MoveRange(ref int min, ref int max, ref IncrementalMinMaxInt range)
    {
        if (min == 0 && max == 0)
            return false;
        // A range already authored wins, and the former one is then dropped: 5 and 9 become a base
        // of 5 to 9 only if base and growth are all 0. Both cases count as a change, since the
        // former fields are cleared.
        if (range is { baseAmount: { min: 0, max: 0 }, amountIncreaseEachLevel: { min: 0, max: 0 } })
            range.baseAmount = new MinMaxInt(min, max);
        (min, max) = (0, 0);
        return true;
    }

    private static bool Move<T>(ref T[] former, ref T[] current)
    {
        if (former.Length == 0)
            return false;
        // Former entries go behind those already there.
        current = [.. current, .. former];
        former = [];
        return true;
    }
}
