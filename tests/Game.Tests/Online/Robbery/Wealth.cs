using System.Data;
using Dapper;

namespace Online;

/// <summary>All that players own, wherever it lies, at one moment.</summary>
internal static class Wealth
{
    public static string Count(BaseDatabase database)
    {
        using var connection = database.Connect();
        if (database is MySQLDatabase)
            connection.Execute("set session transaction isolation level repeatable read");
        connection.Execute("begin", commandType: CommandType.Text);
        var gold = connection.ExecuteScalar<long>("select coalesce(sum(gold), 0) from users");
        var things = new SortedDictionary<string, int>(StringComparer.Ordinal);
        foreach (var data in connection.Query<byte[]>("select data from characters"))
        {
            var character = StoreForms.UnpackCharacter(data);
            gold += character.Gold;
            Add([.. character.NonEquipItems, .. character.EquipItems, .. character.SelectableWeaponSets.SelectMany(set => (CharacterItem[])[set.rightHand, set.leftHand])]);
        }
        foreach (var items in connection.Query<byte[]>("select items from storages where items is not null"))
            Add(StoreForms.UnpackItems(items));
        foreach (var (inside, items) in connection.Query<(long, string)>("select gold, items from mails where isClaim = 0"))
        {
            gold += inside;
            var mail = new Mail();
            mail.ReadItems(items);
            Add(mail.Items);
        }
        return $"{gold} gold, {string.Join(", ", things.Select(thing => $"{thing.Value} {thing.Key}"))}";

        void Add(IEnumerable<CharacterItem> items)
        {
            foreach (var item in items.Where(item => item.NotEmptySlot()))
                things[item.GetItem()!.Id] = things.GetValueOrDefault(item.GetItem()!.Id) + item.amount;
        }
    }
}
