/*
 * Runs the guild ranking panel against a small web service inside the test, from the first failed
 * answer to the rows on the screen. The service's address is put into a static path before the
 * panel opens, and Dispose clears it again. After that the test counts requests, to show that
 * changing tabs asks for no ranking a second time.
 */
using Engine.Storage;
using Play;
using VYD;

namespace Screens;

/// <summary>Who is best, as a small service of our own tells it.</summary>
public class RankingTests : ScreenTest
{
    private const string Season =
        """{"arraylist":[{"guildid":"1","guildname":"Larks","win":3,"score":20000001},{"guildid":"2","guildname":"Owls","win":1,"score":40}],"rating":2,"ratingdata":{"guildid":"2","guildname":"Owls","win":1,"score":40}}""";

    public override void Dispose()
    {
        base.Dispose();
        ServerApi.LeaderboardApiPath = null!; // read from the settings again
    }

    [Fact]
    public void ARankingIsReadOnceAndKeptUntilTheNextWar()
    {
        // The service fails at first. Nobody clicks again once it answers properly, so rows can
        // only come if the panel asks anew by itself.
        using var scores = new StudioServer().Answer("/guildwar/gvmode/1", 500, "");
        ServerApi.LeaderboardApiPath = scores.Address;
        // In the middle of a month, because a ranking never outlasts its own.
        var tuesday = new DateTime(2026, 6, 9, 12, 0, 0);
        // The difference is worked out before the provider is replaced, so the clock is moved to
        // noon of that day and runs on from there.
        Time.Provider = new MovedTime(tuesday - Time.EventNow);
        Enter();
        Click(First<UILeaderboard>().openPanelButton!);
        Await(() => !scores.Requests.IsEmpty, "nobody asks");
        scores.Answer("/guildwar/gvmode/1", 200, $$"""{"season":{{Season}},"lastseason":{"arraylist":[],"rating":0},"allseason":{{Season}}}""");
        Await(() => Scenes.FindAll<GuildRankItem>().Count() == 2, "no rows");
        Assert.Equal(["Larks", "Owls"], Scenes.FindAll<GuildRankItem>().Select(row => row.guildName!.text).Order());
        Assert.Contains("20,000,001", Scenes.FindAll<GuildRankItem>().Select(row => row.score!.text));
        Assert.False(UILeaderboard.NeedUpdate("NextUpdateGuildWars"));

        // Requests up to here are skipped below; just later ones would betray a second reading.
        var asked = scores.Requests.Count;
        Click("Last season");
        Assert.Empty(Scenes.FindAll<GuildRankItem>());
        Click("This season");
        Step(2);
        Assert.Equal(2, Scenes.FindAll<GuildRankItem>().Count()); // her own is seen among them
        Click("Fighters");
        Click("Guilds");
        Step(3);
        Assert.DoesNotContain(scores.Requests.Skip(asked), request => request.Contains("gvmode", StringComparison.Ordinal));
        // A due time one minute past makes the kept ranking stale.
        Preferences.SetString("NextUpdateGuildWars", Json.ToJson(Time.EventNow.AddMinutes(-1)));
        Assert.True(UILeaderboard.NeedUpdate("NextUpdateGuildWars"));
    }
}
