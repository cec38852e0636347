/*
 * Checks how loot is drawn, by rows with a rate and by tables with weights. The drop methods hand
 * each result to a callback, which notes names or amounts, so no inventory is involved. Where
 * chance decides, enough draws are made that a failure by bad luck is practically ruled out.
 */
namespace Items;

public class DropTests : ItemTest
{
    private readonly List<string> dropped = [];

    [Theory]
    [InlineData(3, 1, 3, "Rare Rare Rare Common Table Table Table")]
    [InlineData(3, 2, 3, "Rare Rare Rare Common Common")]
    [InlineData(0, 7, 0, "Common Common Common Common Common")]
    public void TablesDrawOnlyBelowTheLimit(int uncertain, int certain, int tables, string expected)
    {
        var drops = new ItemDropManager
        {
            randomItems = [.. Rows("Common", certain, 1), .. Rows("Rare", uncertain, 0.5f)],
            itemRandomByWeightTables = [.. Enumerable.Repeat(0, tables).Select(_ => Table("Table", 1))],
        };
        // The 2 doubles the rates, so a Rare at 0.5 is sure to drop. Rows stop at five drops,
        // uncertain ones first. Tables are drawn only if fewer have dropped by then, but then all
        // of them: 3 + 1 leaves room, and three tables make seven.
        drops.RandomItems(Hear, 2);
        Assert.Equal(expected, string.Join(' ', dropped));
    }

    /// <summary>
    /// A minimum of 0 means exactly the maximum, and a minimum at or above the maximum means the
    /// minimum. Otherwise the maximum is excluded: 2 to 5 gives 2, 3 or 4.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 4, 4)]
    [InlineData(2, 2, 2, 2)]
    [InlineData(2, 5, 2, 4)]
    [InlineData(5, 2, 5, 5)]
    public void TheUpperEndIsLeftOut(int min, int max, int lowest, int highest)
    {
        var row = new ItemDrop { item = Iron, minAmount = min, maxAmount = max, dropRate = 1 };
        var drops = new ItemDropManager { randomItems = [row] };
        var amounts = new HashSet<int>();
        for (var i = 0; i < 200; i++)
            drops.RandomItems((_, amount) => amounts.Add(amount));
        Assert.Equal((lowest, highest), (amounts.Min(), amounts.Max()));
    }

    [Fact]
    public void WeightsAreShares()
    {
        var table = Make<GeneralItem>("Heavy");
        var drops = new ItemRandomByWeightTable
        {
            randomItems = [Row("Light", 1), new() { item = table, maxAmount = 1, randomWeight = 3 }, Row("Never", 0)],
        };
        for (var i = 0; i < 4000; i++)
            drops.RandomItem(Hear);
        // Weight 3 of 4 in all gives about 3000 of 4000 draws; the margin of 200 is some seven
        // standard deviations.
        Assert.InRange(dropped.Count(name => name == "Heavy"), 2800, 3200);
        Assert.DoesNotContain("Never", dropped);
        new ItemRandomByWeightTable().RandomItem((_, _) => Assert.Fail("An empty table has nothing to give."));
    }

    private void Hear(BaseItem item, int amount) => dropped.Add(item.Name);

    private static IEnumerable<ItemDrop> Rows(string name, int count, float rate) =>
        Enumerable.Range(0, count).Select(_ => new ItemDrop { item = Make<GeneralItem>(name), maxAmount = 1, dropRate = rate });

    private static ItemRandomByWeight Row(string name, int weight) =>
        new() { item = Make<GeneralItem>(name), maxAmount = 1, randomWeight = weight };

    private static ItemRandomByWeightTable Table(string name, int weight) => new() { randomItems = [Row(name, weight)] };
}
