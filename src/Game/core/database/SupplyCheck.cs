using System.Collections;

namespace Torvane;

/// <summary>
/// Refuses dead ends: things that nobody can get, recipes that nobody offers, materials and currencies that are good for
/// nothing, sets with too few pieces. Whatever names an item gives it, unless the field's name says that it's required.
/// </summary>
internal sealed class SupplyCheck : IContentCheck
{
    private readonly HashSet<BaseGameData> known = [];
    private readonly HashSet<Currency> currencies = [];
    private readonly HashSet<BaseGameData> given = [];
    private readonly HashSet<BaseGameData> required = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        // Guilds bring their badge themselves.
        if (asset is BaseCraftFormula or BaseItem and not ArmorItem { ArmorType.IsGuildBadge: true })
            known.Add((BaseGameData)asset);
        else if (asset is Currency { Id: not "Fame" } currency) // that works without being spent
            currencies.Add(currency);
        if (asset is GameObject template)
        {
            foreach (var component in template.GetAllInChildren<Component>(true))
                ReadFields(component, false);
        }
        else
        {
            ReadFields(asset, false);
        }
        return [];
    }

    public IEnumerable<string> CheckAll()
    {
        var formulas = known.OfType<BaseCraftFormula>().ToArray();
        foreach (var data in known.OrderBy(data => data.Id, StringComparer.Ordinal))
        {
            if (data is BaseItem { listCanCraftItemId.Count: > 0 } item)
            {
                foreach (var id in item.listCanCraftItemId.Except(ItemUses.FindMade(item, formulas).Select(made => made.Id)))
                    yield return $"the item '{item.Id}' names '{id}' in 'listCanCraftItemId', but no recipe makes that of it";
            }
            if (!given.Contains(data))
                yield return data is BaseItem ? $"nobody can get the item '{data.Id}'" : $"nobody offers the recipe '{data.Id}'";
            else if (data is GeneralItem and not (WoodItem or FuelItem) && !required.Contains(data))
                yield return $"the material '{data.Id}' is good for nothing";
        }
        foreach (var currency in currencies.Except(required))
            yield return $"nobody takes the currency '{currency.Id}'";
        // The first effect comes with the second piece.
        foreach (var set in known.OfType<BaseEquipmentItem>().Where(item => item.EquipmentSet.Exists()).GroupBy(item => item.EquipmentSet!))
        {
            if (set.Key.effects.Length >= set.Count())
                yield return $"the set '{set.Key.Id}' has effects that need more pieces than there are";
        }
    }

    private void ReadFields(object owner, bool isPrice)
    {
        // What somebody wants to have is no present.
        isPrice |= owner is QuestTask;
        foreach (var field in ContentCheck.FieldsOf(owner.GetType()))
            Read(field.GetValue(owner), isPrice || IsPrice(field.Name));
    }

    private static bool IsPrice(string field) => field.StartsWith("require", StringComparison.OrdinalIgnoreCase) || field == nameof(NpcSellItem.sellPrices);

    // Other assets are read by themselves.
    private void Read(object? value, bool isPrice)
    {
        if (value is BaseItem or BaseCraftFormula or Currency)
            (isPrice ? required : given).Add((BaseGameData)value);
        else if (value is IEnumerable list and not string)
            foreach (var entry in list)
                Read(entry, isPrice);
        else if (value is not (null or EngineObject or Delegate) && value.GetType() is { IsPrimitive: false, IsEnum: false, Namespace: "Torvane" or "Brevant" })
            ReadFields(value, isPrice);
    }
}
