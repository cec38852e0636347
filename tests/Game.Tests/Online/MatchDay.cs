/*
 * Plays one battle royale from announcement to rewards by setting the clock and waiting for
 * messages or player states. Early comes before the start and Late after it, and both are expected
 * to be sent away; the fighters arrive in between. The order of arrival matters, because the
 * reward checks at the end go by player index.
 */
namespace Online;

/// <summary>A battle royale.</summary>
public sealed class MatchDay() : EventDay("Map02_Ash_Basin_MapInfo", new(2027, 3, 3, 17, 20, 0))
{
    private static BattleRoyaleController Match => BattleRoyaleController.Instance!;

    public override void Play(int players)
    {
        ((BattleRoyaleMapInfo)BaseGameNetworkManager.CurrentMapInfo!).DelayBeforeEndTime = 1;
        Scores.Answer("/guildwar/bmode/1", 200, """{"type":"ok"}""");
        SetClock(new(2027, 3, 3, 17, 40, 0));
        Until(() => Heard.Exists(text => text.StartsWith("Battle Royale will begin at 18:00", StringComparison.Ordinal)), "nobody announces the match");
        Arrive(Lead("Early"));
        Until(() => Players[0].Way is not null, "somebody stays before the match");

        SetClock(new(2027, 3, 3, 18, 1, 0));
        Until(() => Heard.Exists(text => text.StartsWith("Battle Royale has started", StringComparison.Ordinal)), "the match doesn't begin");
        LightPlayer[] fighters = [.. Enumerable.Range(1, players).Select(i => Lead($"Fighter{i}"))];
        Cheater = fighters[1];
        Arrive(fighters);
        Until(() => Match.AliveCount == players, "not all are counted");
        // Wherever they begin, they have time to look around.
        Gather(new(Match.GameData.SafeAreaCenter.X, 0, Match.GameData.SafeAreaCenter.Y), 2.5);
        Assert.All(fighters, fighter => Assert.True(BattleRoyaleSafeAreaController.Instance!.IsInSafeArea(fighter.Character!)));
        Assert.Equal(players, Match.AliveCount);
        Cheat();

        // With 10 players, 2 leave, Fighter1 fells the 7 between, and kills is 10 - 2 - 1 = 7.
        // Below 5 players nobody leaves.
        var leavers = players / 5;
        foreach (var leaver in fighters[^leavers..])
            Leave(leaver);
        SetClock(new(2027, 3, 3, 18, 6, 0));
        Arrive(Lead("Late"));
        Until(() => Players[^1].Way is not null, "somebody who is late stays");
        foreach (var victim in fighters[1..^leavers])
            Fell(victim.Character!, fighters[0]);
        var kills = players - leavers - 1;
        Until(() => Heard.Contains($"Player [Fighter1] got {kills} kills win this battle royale. Congratulation!"), "nobody wins");

        // At this hour all is given twice.
        AssertAllAreHome("HuntersFeast", i => i == 0 || i > players - leavers ? 0 : 2);
        // Index 0 is Early and 1 is Fighter1, so of 10 players only the winner holds potions, 2 *
        // 7 = 14.
        AssertAllAreHome("GreatHealthPotion", i => i == 1 ? 2 * kills : 0);
        // Split yields one piece more than there are markers, hence the - 1. Leavers count as
        // participants too, and Single demands exactly one request.
        Assert.Equal(players, Scores.Requests.Single().Split("\"participate\":1").Length - 1);
    }
}
