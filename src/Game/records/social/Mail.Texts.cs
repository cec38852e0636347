/*
 * Turns the currencies and items of a mail into text and back. Entries end with a semicolon and
 * their parts are split by colons. The write methods build the text from the lists, while the read
 * methods empty the mail's own list, refill it and return that same list, not a copy. Mail uses
 * both pairs when it is sent and received.
 */
using System.Globalization;
using System.Text;

namespace Torvane;

// What a mail brings is text, on the wire and in the database. Numbers look the same on every machine.
public partial class Mail
{
    /// <summary>
    /// Must differ from the colon and the semicolon, which already split parts and entries.
    /// </summary>
    private const char SocketSeparator = '|';

    private static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public string WriteCurrencies()
    {
        var text = new StringBuilder();
        foreach (var currency in Currencies)
            text.Append(culture, $"{currency.dataId}:{currency.amount};");
        return text.ToString();
    }

    /// <summary>
    /// The text 12:500;7:3; gives 500 of currency 12 and 3 of currency 7. An entry without exactly
    /// two parts is skipped, but two parts that aren't whole numbers make int.Parse throw.
    /// </summary>
    public List<CharacterCurrency> ReadCurrencies(string currencies)
    {
        Currencies.Clear();
        foreach (var entry in currencies.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = entry.Split(':');
            if (parts.Length == 2)
                Currencies.Add(CharacterCurrency.Create(int.Parse(parts[0], culture), int.Parse(parts[1], culture)));
        }
        return Currencies;
    }

    public string WriteItems()
    {
        var text = new StringBuilder();
        foreach (var item in Items)
        {
            if (item is null)
                continue;
            // The position of a part is its meaning: ReadItems looks up amount at 1, level at 2
            // and so on, with the sockets at 8. Add new parts behind those, never between.
            text.Append(culture, $"{item.dataId}:{item.amount}:{item.level}:{TextFormat.Number(item.durability, "N2", culture)}:{item.exp}:");
            text.Append(culture, $"{TextFormat.Number(item.lockRemainsDuration, "N2", culture)}:{item.expireTime}:{item.randomSeed}:");
            text.Append(item.WriteSockets(SocketSeparator)).Append(';');
        }
        return text.ToString();
    }

    public List<CharacterItem> ReadItems(string items)
    {
        Items.Clear();
        foreach (var entry in items.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = entry.Split(':');
            // Without a readable id there is no item, so the entry is left out. The other parts
            // have a fallback: 5:3 gives item 5 with amount 3, level 1 and zeros for the rest.
            if (!int.TryParse(parts[0], culture, out var dataId))
                continue;
            var item = new CharacterItem
            {
                dataId = dataId,
                amount = ReadPart(parts, 1, 1),
                level = ReadPart(parts, 2, 1),
                durability = ReadPart(parts, 3, 0f),
                exp = ReadPart(parts, 4, 0),
                lockRemainsDuration = ReadPart(parts, 5, 0f),
                expireTime = ReadPart(parts, 6, 0L),
                randomSeed = ReadPart(parts, 7, 0),
            };
            item.ReadSockets(parts.Length > 8 ? parts[8] : "", SocketSeparator);
            Items.Add(item);
        }
        return Items;
    }

    /// <summary>
    /// The fallback serves both for a part that isn't there and for one that can't be parsed.
    /// </summary>
    private static T ReadPart<T>(string[] parts, int index, T missing) where T : IParsable<T> =>
        index < parts.Length && T.TryParse(parts[index], culture, out var value) ? value : missing;
}
