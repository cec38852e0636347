namespace Screens;

/// <summary>A short game of the random player, who plays long ones by hand.</summary>
public class RandomPlayerTests
{
    [Fact]
    public void NothingThatAnybodyDoesDisturbsTheGame()
    {
        using var player = new RandomPlayer(1);
        player.Play(200);
        Assert.Empty(player.Faults);
    }
}
