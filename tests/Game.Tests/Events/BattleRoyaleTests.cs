/*
 * Plays whole matches on one map by setting the clock, letting players join and stepping the
 * world, then looks at who is alive, who was sent home and what was announced. Open loads the map
 * at a given time and must come before Match is used. Two smaller tests need no running match and
 * ask the map info directly.
 */
using VYD;

namespace Events;

public class BattleRoyaleTests : EventTest
{
    private const string Map = "Map02_Ash_Basin_MapInfo";

    /// <summary>
    /// Midnight, to which the tests add hours and days. The weekday matters to the skipped hour,
    /// which is set for Thursday.
    /// </summary>
    private static readonly DateTime Wednesday = new(2027, 3, 3);

    private static BattleRoyaleController Match => BattleRoyaleController.Instance!;

    [Fact]
    public void TheLastOfFiftyWinsAndEverybodyGetsHome()
    {
        using var scores = new StudioServer().Answer("/guildwar/bmode/1", 200, """{"status":1,"type":"ok"}""");
        ServerApi.LeaderboardApiPath = scores.Address;
        Open(Map, Wednesday.AddHours(18).AddMinutes(1));
        // Hero is put in front, so players[0] is Hero and the 49 who join follow from index 1,
        // which makes 50.
        var players = Enumerable.Range(1, 49).Select(i => Join($"Player{i}")).Prepend(Hero).ToArray();
        Step(3);
        Assert.Equal(50, Match.AliveCount);
        Assert.Contains(Heard, text => text.StartsWith("Battle Royale has started.", StringComparison.Ordinal));
        Assert.Equal(players[1].MaxHp, players[1].CurrentHp);

        // Seven fall, one leaves, and one who has come too late is sent away.
        foreach (var victim in players[1..8])
            Kill(victim, Hero);
        Step(2);
        // The range 1..8 leaves out its end, so indexes 1 to 7 fall: 50 - 7 = 43 alive and 7 sent
        // home.
        Assert.Equal((43, 7), (Match.AliveCount, Host.Left.Count));
        Assert.All(Host.Left, left => Assert.True(left.Hp > 0));
        // Player 8 leaves without being killed. The count drops to 42, but Ada's kills must stay
        // at 7.
        Manager.ServerUserHandlers!.RemovePlayerCharacter(players[8].ConnectionId);
        players[8].NetworkDestroy();
        Step(25);
        Assert.Equal(42, Match.AliveCount);
        // One minute past the last in which the map is open, so whoever joins now is late.
        SetClock(Wednesday.AddHours(18).AddMinutes(6));
        Step(3);
        var late = Join("Late");
        Step(25);
        Assert.False(late.Exists());
        Assert.Equal(("Ada", 7), (Match.PlayerLadderDict.First().Key, Match.PlayerLadderDict.First().Value));

        // Indexes 9 to 49 are 41 more victims, and 7 + 41 = 48 kills. Only Hero is left, which
        // ends the match.
        foreach (var victim in players[9..])
            Kill(victim, Hero);
        Step(3);
        Assert.Contains("Player [Ada] got 48 kills win this battle royale. Congratulation!", Heard);
        // At 18:00 all is given twice.
        Assert.Equal((96, 2, 4), (Hero.CountNonEquipItems("GreatHealthPotion"), Hero.CountNonEquipItems("HuntersFeast"), Hero.CountNonEquipItems("Dawnstone")));
        // The report may arrive some steps after the win, so it is waited for. Single then also
        // fails if it was sent twice.
        StepUntil(() => !scores.Requests.IsEmpty, "no report");
        Assert.Contains("\"id\":\"Ada\",\"name\":\"Ada\",\"guildname\":null,\"kill\":48,\"win\":1,\"participate\":1",
            scores.Requests.Single(), StringComparison.Ordinal);

        // He dies before they are sent home, and has had his share.
        Kill(Hero, Hero);
        // Still 2, as before his death: the reward is neither lost nor given again.
        Assert.Equal(2, Hero.CountNonEquipItems("HuntersFeast"));
        StepUntil(() => Host.Left.Exists(left => left.Name == "Ada"), "the winner stays", 80);
        Assert.All(Host.Left, left => Assert.Equal("Map00_Zerezo_Country_Side_MapInfo", left.Map));
    }

    [Fact]
    public void TheGroundGetsLessAndOutsideItNobodyLastsLong()
    {
        Open(Map, Wednesday.AddHours(20).AddMinutes(1));
        var players = Enumerable.Range(1, 3).Select(i => Join($"Player{i}")).ToArray();
        Step(5);
        // The centre of the safe area is two-dimensional, and its Y is the Z of the world.
        var centre = new Vector3(Match.GameData.SafeAreaCenter.X, 0, Match.GameData.SafeAreaCenter.Y);
        // Here players[0] is the first who joined, not Hero. He is put 900 away from the centre,
        // the other three only 3.
        foreach (var player in players.Append(Hero))
            player.Teleport(centre + new Vector3(player == players[0] ? 900 : 3, 15, 0), Quaternion.Identity, false);
        StepUntil(() => !players[0].Exists(), "he stands outside and lives");
        Assert.Equal(3, Match.AliveCount);
        Assert.True(Match.GameData.CurrentSafeAreaScale is > 300 and < 360);
        Assert.Equal(players[1].MaxHp, players[1].CurrentHp);
    }

    [Fact]
    public void AMatchThatFailsEndsAndTheNextOneComes()
    {
        Open(Map, Wednesday.AddHours(10).AddMinutes(1));
        var other = Join("Other");
        other.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Log")], 1, 3)];
        Step(3);
        // The match is broken from outside by taking away the controller it works with. It must
        // still end and send both players home, with no winner named and their belongings
        // untouched.
        Match.safeAreaController.GameObject.DestroyNow();
        Match.safeAreaController = null!;
        StepUntil(() => Host.Left.Count == 2, "they stay in a match that is over");
        Assert.Equal(3, other.CountNonEquipItems("Log"));
        Assert.DoesNotContain(Heard, text => text.Contains("win this", StringComparison.Ordinal));
    }

    [Fact]
    public void AnHourWithoutAMatchIsNeitherAnnouncedNorWaitedFor()
    {
        // The map info is shared with other tests, so its hours are kept here and put back in the
        // finally block even when an assertion fails.
        var map = (BattleRoyaleMapInfo)GameInstance.MapInfos[Map];
        var (hours, skipped) = (map.EventTimes, map.SkipDateTimes);
        try
        {
            (map.EventTimes, map.SkipDateTimes) = ([19], [new() { Day = (int)DayOfWeek.Thursday, Hour = 19 }]);
            Open(Map, Wednesday.AddHours(21));
            map.EventTimes = [19, 20];
            // It is Wednesday 21:00, so the next match falls on Thursday. There 19 is skipped,
            // which leaves 20.
            Assert.Equal(20, Match.GetNextEventTime());
            SetClock(Wednesday.AddDays(1).AddHours(18).AddMinutes(40));
            Step(3);
            SetClock(Wednesday.AddDays(1).AddHours(19).AddMinutes(1));
            Step(3);
            // Checked before the clock moves on to Friday, where the same time of day, 18:40, must
            // bring the announcement.
            Assert.Empty(Heard);
            SetClock(Wednesday.AddDays(2).AddHours(18).AddMinutes(40));
            Step(3);
            Assert.Contains(Heard, text => text.Contains("will begin at 19:00", StringComparison.Ordinal));
        }
        finally
        {
            (map.EventTimes, map.SkipDateTimes) = (hours, skipped);
        }
    }

    /// <summary>
    /// The first case is the last that passes: level 5 at five past. One level less, one minute
    /// more or the hour before is refused.
    /// </summary>
    [Theory]
    [InlineData(5, 18, 5, true)]
    [InlineData(4, 18, 5, false)]
    [InlineData(5, 18, 6, false)]
    [InlineData(5, 17, 0, false)]
    public void WhoMayComeAndWhen(int level, int hour, int minute, bool may) =>
        Assert.Equal(may, ((BattleRoyaleMapInfo)GameInstance.MapInfos[Map]).IsOpenFor(level, Wednesday.AddHours(hour).AddMinutes(minute)));

    [Fact]
    public void EverySpawnPointIsUsedBeforeOneIsUsedAgain()
    {
        var map = new BattleRoyaleMapInfo { spawnPoints = [new(1, 0, 0), new(2, 0, 0), new(3, 0, 0)] };
        var used = new List<float>();
        // Seven calls make two full rounds of three and the start of a third. Each round is sorted
        // before comparing, so 2, 3, 1 is as good as 1, 2, 3.
        for (var i = 0; i < 7; i++)
        {
            map.GetRespawnPoint(new PlayerCharacterData(), out _, out _, out var position, out _, out _);
            used.Add(position.X);
        }
        Assert.Equal([1, 2, 3], used[..3].Order());
        Assert.Equal([1, 2, 3], used[3..6].Order());
    }
}
