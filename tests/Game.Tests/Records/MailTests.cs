/*
 * Pins down the text forms of a mail's items and currencies, written and read back, and the ids
 * built from a storage's type and owner.
 */
namespace Records;

public class MailTests : RecordTest
{
    [Fact]
    public void Items_as_text_say_all_that_counts()
    {
        var mail = new Mail
        {
            Items = { new() { dataId = 7, amount = 3, level = 2, durability = 50, randomSeed = 99, sockets = [4, 8] },
                new() { dataId = 1, durability = 1512.346f } },
            Currencies = { CharacterCurrency.Create(10, 5), CharacterCurrency.Create(11, 250) },
        };
        TextFormat.SetSigns(".", ","); // a host's language mustn't change what it sends
        // Colons part the fields, a bar ends each socket and a semicolon each item; 1512.346 is
        // rounded to two decimals with a thousands comma, 1,512.35.
        Assert.Equal("7:3:2:50.00:0:0.00:0:99:4|8|;1:0:0:1,512.35:0:0.00:0:0:;", mail.WriteItems());
        Assert.Equal("10:5;11:250;", mail.WriteCurrencies());

        var copy = Wire.Copy(mail);
        Assert.Equal((mail.WriteItems(), mail.WriteCurrencies()), (copy.WriteItems(), copy.WriteCurrencies()));
        Assert.Equal((1512.35f, true), (copy.Items[1].durability, copy.HaveItemsToClaim()));
    }

    [Fact]
    public void What_is_missing_has_its_usual_value()
    {
        var mail = new Mail();
        // The empty entry and the one whose id is no number are dropped, so just 7 remains.
        var item = Assert.Single(mail.ReadItems("7;;x:3;"));
        Assert.Equal((7, 1, 1, 0f, 0), (item.dataId, item.amount, item.level, item.durability, item.sockets.Count));
        // Keeps entries of exactly two parts, so 12 and 13:1:2 drop out; the last needs no
        // semicolon.
        Assert.Equal([10, 11], mail.ReadCurrencies("10:5;;12;13:1:2;11:250").Select(currency => currency.dataId));
        Assert.Throws<FormatException>(() => mail.ReadCurrencies("a:1;"));
    }

    [Fact]
    public void A_storage_is_named_by_its_owner()
    {
        var mine = new StorageId(StorageType.Player, "u1");
        Assert.Equal((true, false), (mine == new StorageId(StorageType.Player, "u" + 1), mine == new StorageId(StorageType.Guild, "u1")));
        Assert.Equal(("3_b-7", "1_u1_4", "0__-1"),
            (new StorageId(StorageType.Building, "b-7").GetId(), $"{new StorageItemId(StorageType.Player, "u1", 4)}", StorageItemId.Empty.GetId()));
    }
}
