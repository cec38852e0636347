/*
 * Kills the service, the map and then everything together, and demands that all counts in between
 * gave the same full sum.
 */
namespace Database;

public class BankTests : GameTest
{
    [Theory]
    [MemberData(nameof(ServiceTest.Stores), MemberType = typeof(ServiceTest))]
    public void GoldKeepsItsSumWhoeverIsKilled(string store)
    {
        using var bank = new Bank(store, 1);
        bank.Kill(1);
        bank.Kill(2);
        bank.Kill(0);
        Assert.Equal([Bank.Whole], bank.Sums);
        Assert.True(bank.Kept >= 3);
    }
}
