/*
 * Plays a castle war from the minute before it to its end, moving the clock by hand to 19:01 for
 * the start and 19:46 for the finish. Arrive adds to Players in the order early bird, larks, owls,
 * stranger, and the final check goes by that order. Until lets the game run between the steps, so
 * each one begins only when the last has taken effect.
 */
namespace Online;

/// <summary>Two guilds fight for the castle.</summary>
public sealed class WarDay() : EventDay("Map03_Storm_Keep_MapInfo", new(2027, 3, 5, 18, 59, 0))
{
    /// <param name="players">Of both guilds together.</param>
    public override void Play(int players)
    {
        ((CastleWarsMapInfo)BaseGameNetworkManager.CurrentMapInfo!).delayBeforeEndTime = 1;
        // One of the reports is lost, and nobody is the worse for it.
        Scores.Answer("/guildwar/gmode/1", 500, "").Answer("/guildwar/pmode/1", 200, """{"type":"ok"}""");
        Arrive(Lead("Early"));
        Until(() => Players[0].Way is not null, "somebody stays before the war");

        SetClock(new(2027, 3, 5, 19, 1, 0));
        Until(() => Heard.Contains("Guild Raid Wars has begun. Join the war at the NPC Dominion."), "the war doesn't begin");
        LightPlayer[] larks = [.. Enumerable.Range(1, players / 2).Select(i => Lead($"Lark{i}"))];
        LightPlayer[] owls = [.. Enumerable.Range(1, players / 2).Select(i => Lead($"Owl{i}"))];
        Found("Larks", larks);
        Found("Owls", owls);
        // With fewer than six players this would also be the lark who leaves below.
        Cheater = larks[1];
        Arrive([.. larks, .. owls, Lead("Stranger")]);
        Until(() => Players[^1].Way is not null, "somebody without a guild stays");
        Gather(new(2000, 0, 1000), 1);
        Cheat();
        Leave(larks[^1]);
        Leave(owls[^1]);

        Fell(owls[0].Character!, larks[0]);
        // The same owl has to fell the crystal next, so he must be alive again first.
        Until(() => !owls[0].Character!.IsDead(), "nobody gets up again");
        Fell(Scenes.FindAll<CastleWarsCrystal>().Single(), owls[0]);
        Until(() => Heard.Contains("The castle is now owned by Guild [Owls]."), "the castle is nobody's");
        SetClock(new(2027, 3, 5, 19, 46, 0));
        Until(() => Heard.Exists(text => text.StartsWith("Guild [Owls] got", StringComparison.Ordinal)), "nobody wins");

        var half = players / 2;
        // With 20 players, half is 10. Index 0 came too early, 10 and 20 are the lark and the owl
        // who left, and 21 has no guild: they get nothing. Larks 1 to 9 get 2, and the winning
        // owls 11 to 19 get 3.
        AssertAllAreHome("Dawnstone", i => i == 0 || i == half || i >= 2 * half ? 0 : i < half ? 2 : 3);
        // One request for each report: the one answered with 500 isn't sent again.
        Assert.Equal(2, Scores.Requests.Count);
    }
}
