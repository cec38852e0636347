using System.Data;
using Dapper;

namespace Online;

/// <summary>All that players own, wherever it lies, at one moment.</summary>
internal sealed class Wealth
{
    private readonly SortedDictionary<string, int> things = new(StringComparer.Ordinal);
    private readonly List<string> places = [];
    private long gold;

    private Wealth() { }

    public string Sum => Describe(gold, things);

    /// <summary>What lies where, to see which way something went.</summary>
    public string Places => string.Join("\n", places);

    public static Wealth Count(BaseDatabase database)
    {
        using var connection = database.Connect();
        if (database is MySQLDatabase)
            connection.Execute("set session transaction isolation level repeatable read");
        connection.Execute("begin", commandType: CommandType.Text);
        var wealth = new Wealth();
        foreach (var (user, gold) in connection.Query<(string, long)>("select username, gold from users"))
            wealth.Add($"bank of {user}", gold, []);
        foreach (var (id, gold) in connection.Query<(int, long)>("select id, gold from guilds"))
            wealth.Add($"guild {id}", gold, []);
        foreach (var data in connection.Query<byte[]>("select data from characters"))
        {
            var character = StoreForms.UnpackCharacter(data);
            wealth.Add(character.CharacterName, character.Gold,
                [.. character.NonEquipItems, .. character.EquipItems, .. character.SelectableWeaponSets.SelectMany(set => (CharacterItem[])[set.rightHand, set.leftHand])]);
        }
        foreach (var (type, owner, items) in connection.Query<(int, string, byte[])>("select storageType, storageOwnerId, items from storages where items is not null"))
            wealth.Add($"storage of {(StorageType)type} {owner}", 0, StoreForms.UnpackItems(items));
        // A chest that stands somewhere is worth the one that was carried.
        foreach (var building in connection.Query<byte[]>("select data from buildings").Select(StoreForms.UnpackBuilding).Where(building => building.CreatorId is { Length: > 0 }))
            wealth.Add($"building {building.Id}", 0, [CharacterItem.Create(GameInstance.Items.Values.OfType<BuildingItem>().First(item => item.BuildingEntity!.EntityId == building.EntityId))]);
        foreach (var (id, gold, items) in connection.Query<(string, long, string)>("select id, gold, items from mails where isClaim = 0"))
        {
            var mail = new Mail();
            mail.ReadItems(items);
            wealth.Add($"letter {id}", gold, mail.Items);
        }
        return wealth;
    }

    private void Add(string place, long money, IEnumerable<CharacterItem> items)
    {
        var here = new SortedDictionary<string, int>(StringComparer.Ordinal);
        foreach (var item in items.Where(item => item.NotEmptySlot()))
        {
            var id = item.GetItem()!.Id;
            here[id] = here.GetValueOrDefault(id) + item.amount;
            things[id] = things.GetValueOrDefault(id) + item.amount;
        }
        gold += money;
        places.Add($"{place}: {Describe(money, here)}");
    }

    private static string Describe(long gold, SortedDictionary<string, int> things) =>
        $"{gold} gold{string.Concat(things.Select(thing => $", {thing.Value} {thing.Key}"))}";
}
