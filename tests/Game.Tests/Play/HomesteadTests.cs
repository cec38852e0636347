namespace Play;

public sealed class HomesteadTests
{
    /// <summary>From two bare hands to a locked hut, a guest, and a month of wear and tear.</summary>
    [Fact]
    public void WhatASettlerMakesIsThereAfterAKillAndServesHimForAMonth()
    {
        var homestead = new Homestead(static _ => { });
        Assert.True(homestead.ExitCode == 0, homestead.Errors);
        Assert.True(homestead.IsAllThere, string.Join('\n', homestead.Before.Append("and then:").Concat(homestead.After)));
        Assert.Contains("the guest has ridden along", homestead.After);
    }
}
