/*
 * Adds up gold, things, crystals and VIP experience from users, guilds, characters, storages,
 * buildings and letters. Count reads them in one transaction and passes each row to Add, which
 * books it in the totals and writes a line for its place. Value turns bought goods back into their
 * price, and CountHelp subtracts what guild help has created. So moving, buying or refunding
 * something shifts wealth from place to place while Sum is meant to stay the same.
 */
using System.Data;
using Dapper;
using Engine.Storage;

namespace Online;

/// <summary>All that players own, wherever it lies, at one moment.</summary>
internal sealed class Wealth
{
    private const string Crystals = "crystals";
    private const string VipExp = "VIP experience";

    private static readonly int Coin = BaseGameData.MakeDataId("GuildCoin");

    /// <summary>
    /// Sorted by ordinal comparison, so that equal wealth gives the same text whatever order the
    /// rows came in.
    /// </summary>
    private readonly SortedDictionary<string, int> things = new(StringComparer.Ordinal);
    private readonly List<string> places = [];
    private long gold;

    private Wealth() { }

    /// <summary>How often somebody has got what he asked his guild for, and how often a member has helped with that.</summary>
    public int Fetched { get; private set; }

    public int Helped { get; private set; }

    public string Sum => Describe(gold, things);

    /// <summary>What lies where, to see which way something went.</summary>
    public string Places => string.Join("\n", places);

    public static Wealth Count(BaseDatabase database)
    {
        using var connection = database.Connect();
        // The level holds for transactions begun afterwards, so it is set first. Under it all the
        // queries see one state, and nothing that moves between two of them is counted twice or
        // missed.
        if (database is MySQLDatabase)
            connection.Execute("set session transaction isolation level repeatable read");
        // The command type is given because Dapper may take a single word for the name of a stored
        // procedure.
        connection.Execute("begin", commandType: CommandType.Text);
        var wealth = new Wealth();
        foreach (var (user, gold, cash, vipExp) in connection.Query<(string, long, int, int)>("select username, gold, cash, vipExp from users"))
            wealth.Add($"bank of {user}", gold, [], (Crystals, cash), (VipExp, vipExp));
        foreach (var (id, gold, help) in connection.Query<(int, long, string)>("select id, gold, helpRequests from guilds"))
            wealth.Add($"guild {id}", gold, [], wealth.CountHelp(Json.FromJson<GuildRequestHelpData[]>(help) ?? []));
        foreach (var data in connection.Query<byte[]>("select data from characters"))
        {
            var character = StoreForms.UnpackCharacter(data);
            // Things worn and things in each weapon set count as well as the bag, or putting
            // something on would look like a loss. Of the currencies only the guild coin is
            // counted, under the same name that CountHelp uses, so that the two cancel out.
            wealth.Add(character.CharacterName, character.Gold,
                [.. character.NonEquipItems, .. character.EquipItems,
                    .. character.SelectableWeaponSets.SelectMany(set => (CharacterItem[])[set.rightHand, set.leftHand])],
                [.. character.Currencies.Where(currency => currency.dataId == Coin).Select(currency => ("coins", currency.amount))]);
        }
        foreach (var (type, owner, items) in connection.Query<(int, string, byte[])>(
            "select storageType, storageOwnerId, items from storages where items is not null"))
            wealth.Add($"storage of {(StorageType)type} {owner}", 0, StoreForms.UnpackItems(items));
        // A chest that stands somewhere is worth the one that was carried.
        foreach (var building in connection.Query<byte[]>("select data from buildings")
            .Select(StoreForms.UnpackBuilding).Where(building => building.CreatorId is { Length: > 0 }))
            wealth.Add($"building {building.Id}", 0,
                [CharacterItem.Create(GameInstance.Items.Values.OfType<BuildingItem>().First(item => item.BuildingEntity!.EntityId == building.EntityId))]);
        // A claimed letter is left out, as its contents would be counted a second time with
        // whoever took them.
        foreach (var (id, gold, items) in connection.Query<(string, long, string)>("select id, gold, items from mails where isClaim = 0"))
        {
            var mail = new Mail();
            mail.ReadItems(items);
            wealth.Add($"letter {id}", gold, mail.Items);
        }
        return wealth;
    }

    // What was given has come from nowhere.
    private (string, int)[] CountHelp(GuildRequestHelpData[] requests)
    {
        var offers = GameInstance.Singleton.SocialSystemSetting.GetRequestableItem(1);
        var fetched = requests.Where(request => request.IsCompleted).Select(request => request.GetObject<GuildRequestItemPayload>()!.ItemDataId).ToArray();
        (Fetched, Helped) = (fetched.Length, requests.Sum(request => request.PlayerHelpList.Count));
        // The amounts are negative to offset what the players hold: with 3 helps and a reward of 5
        // each, -15 coins stand against the 15 paid out. For a fetched request the amount of its
        // offer is subtracted, and Single throws unless exactly one offer has that item.
        return
        [
            ("coins", -Helped * GameInstance.Singleton.SocialSystemSetting.RequestHelpItemRewardAmount),
            .. fetched.Select(id => offers.Single(offer => offer.item!.DataId == id)).Select(offer => (offer.item!.Id, -offer.amount)),
        ];
    }

    private void Add(string place, long money, IEnumerable<CharacterItem> items, params (string Thing, int Amount)[] others)
    {
        // The same amounts are booked twice, here for the line of this place and in things for the
        // whole.
        var here = new SortedDictionary<string, int>(StringComparer.Ordinal);
        foreach (var (thing, amount) in items.Where(item => item.NotEmptySlot()).SelectMany(Value).Concat(others))
        {
            here[thing] = here.GetValueOrDefault(thing) + amount;
            things[thing] = things.GetValueOrDefault(thing) + amount;
        }
        gold += money;
        places.Add($"{place}: {Describe(money, here)}");
    }

    // What was bought for crystals is worth them.
    private static IEnumerable<(string, int)> Value(CharacterItem item)
    {
        // Two crafted things at a price of 10 count as 20 crystals and -20 VIP experience. That
        // undoes a purchase, which costs 20 crystals and brings 20 experience, and Refund reverses
        // it by the same amounts.
        if (item.GetItem() == Bargain.Recipe.craftingItem)
            return [(Crystals, item.amount * Bargain.CraftPrice), (VipExp, -item.amount * Bargain.CraftPrice)];
        var thing = (item.GetItem()!.Id, item.amount);
        // Any durability above zero adds the full repair price, so a blade that has been mended
        // weighs the same as a worn one and the crystals paid.
        return item.GetItem() == Bargain.Blade && item.durability > 0 ? [thing, (Crystals, Bargain.RepairPrice)] : [thing];
    }

    /// <summary>
    /// Zero amounts are left out, so that having spent all crystals reads like never having had
    /// any: 5 gold, 0 crystals and 3 coins become "5 gold, 3 coins".
    /// </summary>
    private static string Describe(long gold, SortedDictionary<string, int> things) =>
        $"{gold} gold{string.Concat(things.Where(thing => thing.Value != 0).Select(thing => $", {thing.Value} {thing.Key}"))}";
}
