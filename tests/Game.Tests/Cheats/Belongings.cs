/*
 * Takes stock of a player when constructed, as named sums, and tells in words how two such stocks
 * differ. Take one before and one after an action and ask the later one, passing the earlier.
 */
namespace Cheats;

/// <summary>All that somebody has, wherever it lies.</summary>
internal sealed class Belongings
{
    private readonly SortedDictionary<string, long> sums = new(StringComparer.Ordinal);

    public Belongings(BasePlayerCharacterEntity player)
    {
        var worth = (long)player.Gold + player.UserGold;
        IEnumerable<CharacterItem> carried =
            [.. player.NonEquipItems, .. player.EquipItems, .. player.SelectableWeaponSets.SelectMany(set => (CharacterItem[])[set.rightHand, set.leftHand])];
        // Stored things are not counted by kind, so moving one to the storage changes its count
        // but not the worth.
        foreach (var thing in carried.Where(thing => thing.NotEmptySlot()))
            sums[thing.GetItem()!.Id] = sums.GetValueOrDefault(thing.GetItem()!.Id) + thing.amount;
        // Things without a price count as 1, so that getting them still shows: three of them and
        // 10 gold make 13.
        foreach (var thing in carried.Concat(player.StorageItems).Where(thing => thing.NotEmptySlot()))
            worth += (long)Math.Max(1, thing.GetItem()!.SellPrice) * thing.amount;
        // The bracket marks sums that are no kind of thing; TellGains goes by that first
        // character.
        sums["(worth)"] = worth;
        sums["(crystals)"] = player.UserCash;
        // One number for both, so that a new level is a gain though the experience starts over:
        // level 2 with 50 is more than level 1 with 900.
        sums["(experience)"] = player.Level * 1_000_000_000L + player.Exp;
        sums["(points)"] = (long)player.StatPoint + (long)player.SkillPoint + player.Attributes.Sum(one => one.amount) + player.Skills.Sum(one => one.level);
        foreach (var currency in player.Currencies)
            sums[$"(currency {currency.GetCurrency()?.Id})"] = currency.amount;
    }

    public string TellChanges(Belongings before) => Tell(before, (_, difference) => difference != 0);

    /// <param name="withThings">Also of a kind of thing that he carries, whatever he gave for it.</param>
    public string TellGains(Belongings before, bool withThings) => Tell(before, (key, difference) => difference > 0 && (withThings || key[0] == '('));

    /// <summary>
    /// The keys of both stocks are joined and a missing one counts as 0, so things wholly gone show
    /// too, as in "-3 Potion".
    /// </summary>
    private string Tell(Belongings before, Func<string, long, bool> matters) =>
        string.Join(", ", sums.Keys.Union(before.sums.Keys)
            .Select(key => (Key: key, Difference: sums.GetValueOrDefault(key) - before.sums.GetValueOrDefault(key)))
            .Where(change => matters(change.Key, change.Difference))
            .Select(change => $"{change.Difference:+0;-0} {change.Key}"));
}
