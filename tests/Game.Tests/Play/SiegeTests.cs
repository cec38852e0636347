/*
 * Sets limits to what a host may suffer from each kind of senseless traffic. The constructor hosts
 * a game and waits for the host's own player, whom Siege needs to aim an attack at. Bear then runs
 * one attack with a fresh Siege, and the tests judge its figures or watch the manager's list of
 * players.
 */
namespace Play;

/// <summary>Whoever only sends rubbish to a host bothers nobody.</summary>
public sealed class SiegeTests : PlayTest
{
    public SiegeTests()
    {
        // The system picks a free port; Siege hands the real one to the attacking process.
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
    }

    [Theory]
    [InlineData("ready again", 2)]
    [InlineData("many buffs", 1)]
    [InlineData("refused", 1)]
    [InlineData("impossible", 2)]
    [InlineData("rubbish by a player", 2)]
    [InlineData("datagrams", 1)]
    public void Rubbish_fills_neither_the_world_nor_the_log(string attack, int players)
    {
        var siege = Bear(attack, 1.5);
        Assert.InRange(siege.LogLines, 0, 5); // of thousands of messages: each kind of complaint is written once
        Assert.InRange(siege.MostPlayers, 1, players);
        Assert.True(siege.Frames > 20, "the host stood still");
    }

    [Fact]
    public void Who_never_enters_gives_his_place_back()
    {
        Manager.enterTime = 1;
        var most = 0;
        // Stops as soon as somebody had joined and only the host is left. The 100 seconds are
        // merely the upper bound, and without the memory in most it would stop before anybody
        // came.
        Bear("silence", 100, () => (most = Math.Max(most, Manager.Players.Count)) > 1 && Manager.Players.Count == 1);
        Assert.InRange(most, 2, 5);
        Assert.Single(Manager.Players);
    }

    public Siege Bear(string attack, double seconds, Func<bool>? isOver = null)
    {
        var siege = new Siege(Manager);
        siege.Bear(attack, seconds, isOver);
        return siege;
    }
}
