/*
 * Searches the fields of an asset, or of every component below a GameObject, for amount ranges
 * that can only give their lower end, and yields a message for each. Look unpacks lists and sends
 * a nested ItemDropManager back through LookInto until single rows reach Judge.
 */
using System.Collections;

namespace Torvane;

/// <summary>Refuses ranges that are none: the upper end is never drawn, so from n to n + 1 it's always n.</summary>
internal sealed class AmountRangeCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        asset is GameObject root ? root.GetAllInChildren<Component>(includeInactive: true).SelectMany(LookInto) : LookInto(asset);

    private static IEnumerable<string> LookInto(object owner) =>
        ContentCheck.FieldsOf(owner.GetType()).SelectMany(field => Look(field.GetValue(owner)));

    private static IEnumerable<string> Look(object? value) => value switch
    {
        ItemDrop drop => Judge(drop.item, drop.minAmount, drop.maxAmount),
        ItemRandomByWeight drop => Judge(drop.item, drop.minAmount, drop.maxAmount),
        CurrencyRandomAmount drop => Judge(drop.currency, drop.minAmount, drop.maxAmount),
        IList list => list.Cast<object?>().SelectMany(Look),
        ItemDropManager drops => LookInto(drops),
        _ => [],
    };

    /// <summary>
    /// From 3 to 4 is reported. From 3 to 3 passes as a fixed amount, and from 0 to 1 passes
    /// because a minimum below 1 makes DrawAmount return the maximum.
    /// </summary>
    private static IEnumerable<string> Judge(BaseGameData? what, int min, int max) =>
        min >= 1 && max == min + 1 ? [$"'{what?.Name}' from {min} to {max} always gives {min}: the upper end is never drawn"] : [];
}
