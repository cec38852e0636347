/*
 * Plays every sample twice, once alone and once as host with a Partner in a process of his own,
 * and fails with the report of what was done and what went wrong.
 */
namespace Samples;

/// <summary>The gallery's games, played for five minutes.</summary>
public class SampleTests
{
    /// <summary>
    /// In frames of 0.05 seconds, 20 to the second: 6000.
    /// </summary>
    private const int FiveMinutes = 5 * 60 * 20;

    public static readonly TheoryData<string> All = [.. Sample.All.Keys];

    [Theory]
    [MemberData(nameof(All))]
    public void AloneItGoesWell(string name)
    {
        using var game = new SampleGame(name, "Ada");
        game.Start(GameStartType.SinglePlayer);
        for (var i = 0; i < FiveMinutes; i++)
            game.Step();
        Assert.True(game.IsFine, game.Report);
    }

    [Theory]
    [MemberData(nameof(All))]
    public void WithASecondPlayerToo(string name)
    {
        using var game = new SampleGame(name, "Ada");
        game.Start(GameStartType.Host);
        // The host has to run first, because its port is only known then.
        using var partner = new Partner(name, game.Manager.Server.Port);
        for (var i = 0; i < FiveMinutes; i++)
        {
            // Both processes work on their frame at once, and neither begins the next before
            // EndStep has read the answer.
            partner.BeginStep();
            game.Step();
            partner.EndStep();
        }
        Assert.True(game.IsFine && partner.IsFine, $"{game.Report}\n{partner.Report}");
    }
}
