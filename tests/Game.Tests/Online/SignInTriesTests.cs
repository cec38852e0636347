/*
 * Checks how many sign-in tries SignInTries lets through for an address and a name, using Count,
 * which returns how many of its calls to Add were accepted.
 */
using System.Net;
using Torvane.MMO;

namespace Online;

public sealed class SignInTriesTests
{
    private readonly SignInTries tries = new();

    [Fact]
    public void AStrangerCannotKeepTheOwnerOfANameOut()
    {
        // Five of nine pass, and "ADA" shares the count of "ada". Another name or another address
        // still gets its try.
        Assert.Equal(5, Count("1.2.3.4", "ada", 9));
        Assert.Equal(0, Count("1.2.3.4", "ADA", 1));
        Assert.Equal(1, Count("1.2.3.4", "ben", 1));
        Assert.Equal(1, Count("5.6.7.8", "ada", 1));
    }

    /// <summary>
    /// The 30 addresses share their first 64 bits and each brings a new name, so only a limit on
    /// the whole line can stop them at 20.
    /// </summary>
    [Fact]
    public void ALineIsCountedWhateverItsAddress() => Assert.Equal(20, Enumerable.Range(0, 30).Sum(i => Count($"2001:db8:1:2::{i:x}", $"user{i}", 1)));

    [Fact]
    public void WhoKnowsThePasswordMayComeMoreOften()
    {
        var times = 0;
        // Each accepted try is taken back, under another spelling of the name, yet the 18th is
        // refused. The bound of 99 ends the loop if none ever is.
        for (; Count("1.2.3.4", "ada", 1) == 1 && times < 99; times++)
            tries.TakeBack(IPAddress.Parse("1.2.3.4"), "Ada");
        Assert.Equal(17, times);
    }

    private int Count(string address, string name, int times) => Enumerable.Range(0, times).Count(_ => tries.Add(IPAddress.Parse(address), name));
}
