/*
 * Holds SeededRandom to fixed numbers and to the sequence of .NET's seeded Random, and checks the
 * bounds of SharedRandom.
 */
using Engine;

public class RandomTests
{
    /// <summary>
    /// The sign of a seed is dropped, so 7 and -7 share a sequence.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 1559595546, 1755192844, 1649316166, 1198642031, 442452829 })]
    [InlineData(42, new[] { 1434747710, 302596119, 269548474 })]
    [InlineData(-7, new[] { 822959691, 1871007331 })]
    [InlineData(7, new[] { 822959691, 1871007331 })]
    public void A_seed_gives_its_sequence_for_ever(int seed, int[] numbers)
    {
        var random = new SeededRandom(seed);
        Assert.All(numbers, number => Assert.Equal(number, random.Next()));
    }

    [Fact]
    public void Seeded_ranges()
    {
        // int.MinValue has no positive counterpart in an int and is treated as int.MaxValue.
        Assert.Equal(new SeededRandom(int.MaxValue).Next(), new SeededRandom(int.MinValue).Next());
        var random = new SeededRandom(1);
        for (var i = 0; i < 1000; i++)
        {
            Assert.Equal(5, random.Next(5, 5));
            // The upper bound is left out, except that equal bounds, as above, give that number.
            Assert.InRange(random.Next(-2, 1), -2, 0);
            // The range is wider than an int can hold; the call just has to succeed.
            random.Next(int.MinValue, int.MaxValue);
        }
        Assert.Throws<ArgumentOutOfRangeException>(() => random.Next(2, 1));
        // Ranges wider than an int take two draws.
        Assert.Equal(new Random(3).Next(-2_000_000_000, 2_000_000_000), new SeededRandom(3).Next(-2_000_000_000, 2_000_000_000));
    }

    [Fact]
    public void Shared_draws_stay_in_their_range()
    {
        var drawn = new HashSet<int>();
        for (var i = 0; i < 2000; i++)
        {
            drawn.Add(SharedRandom.Range(1, 4));
            Assert.InRange(SharedRandom.Range(-1f, 1f), -1, 1);
            Assert.InRange(SharedRandom.InsideUnitCircle.Length(), 0, 1.00001f);
        }
        // After 2000 draws a missing number would be next to impossible by chance.
        Assert.Equal([1, 2, 3], drawn.Order());
        Assert.Equal(4, SharedRandom.Range(4, 4));
    }
}
