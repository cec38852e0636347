/*
 * Lets a changed client try everything, on a host in the situation "dead" and on a map in
 * "leaving", and expects its findings to stay empty.
 */
namespace Cheats;

/// <summary>A short form of the trial.</summary>
public sealed class ChangedClientTests
{
    [Theory]
    [InlineData("host", "dead")]
    [InlineData("map", "leaving")]
    public void Who_can_do_nothing_gets_nothing_whatever_he_sends(string side, string situation)
    {
        using var stage = ChangedClient.Open(side);
        using var client = new ChangedClient(stage, 1);
        client.TryEverything(situation, 2);
        Assert.Empty(client.Findings);
    }
}
