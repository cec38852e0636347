/*
 * Plays castle wars on one map, with the event clock moved instead of waited for. The base class
 * opens the map and lets players join; the tests then take the clock across the start and end of a
 * war and read the outcome from the war's controller, the scene and the players' bags. Found gives
 * each guild id the name under which ladder and report are checked.
 */
using VYD;

namespace Events;

public class CastleWarsTests : EventTest
{
    private const string Map = "Map03_Storm_Keep_MapInfo";

    private static readonly DateTime Friday = new(2027, 3, 5);

    private static CastleWarsController War => CastleWarsController.Instance!;

    private static CastleWarsMapInfo Rules => (CastleWarsMapInfo)GameInstance.MapInfos[Map];

    /// <summary>
    /// The Larks lead by kills, yet the Owls must come first because one of them broke the heart.
    /// So the kills are scored before the crystal falls, and the clock passes the end only after
    /// the ladder is read.
    /// </summary>
    [Fact]
    public void TheGuildThatBreaksTheHeartWinsWhateverTheOthersHave()
    {
        using var scores = new StudioServer().Answer("/guildwar/gmode/1", 500, "").Answer("/guildwar/pmode/1", 200, """{"type":"ok"}""");
        ServerApi.LeaderboardApiPath = scores.Address;
        Open(Map, Friday.AddHours(18).AddMinutes(59));
        Found(1, "Larks");
        Found(2, "Owls");
        Step(5);
        Assert.Equal("Ada", Host.Left.Single().Name); // nobody is here before the war

        SetClock(Friday.AddHours(19));
        Step(5);
        var larks = Enumerable.Range(1, 20).Select(i => Join($"Lark{i}", 1)).ToArray();
        var owls = Enumerable.Range(1, 20).Select(i => Join($"Owl{i}", 2)).ToArray();
        var guildless = Join("Nobody");
        Step(5);
        Assert.False(guildless.Exists());
        Assert.True(Vector3.Distance(larks[0].EntityTransform.Position, owls[0].EntityTransform.Position) > 50);
        Assert.True(larks[0].IsAlly(larks[1].GetInfo()) && larks[0].IsEnemy(owls[0].GetInfo()));

        foreach (var victim in owls[..6])
            Kill(victim, larks[0]);
        // Six kills at 5 points each make 30, for the guild and for the killer alike.
        Assert.Equal((30, 30), (Score("Larks"), Score("Lark1")));
        StepUntil(() => !owls[0].IsDead(), "nobody gets up again", 10);
        // The tenth Owl was never killed, so he marks where his side stands; the revived one must
        // be within 20 of him.
        Assert.Equal(0, Vector3.Distance(owls[0].EntityTransform.Position, owls[9].EntityTransform.Position), 20f);

        var crystal = Scenes.FindAll<CastleWarsCrystal>().Single();
        Assert.True(owls[9].IsEnemy(crystal.GetInfo()));
        crystal.CurrentHp = 0;
        crystal.Killed(owls[9].GetInfo());
        Assert.True(owls[9].IsAlly(crystal.GetInfo()) && larks[0].IsEnemy(crystal.GetInfo()));
        // One Lark leaves in mid-war, so the end is worked out with a player missing.
        larks[5].NetworkDestroy();
        Manager.ServerUserHandlers!.RemovePlayerCharacter(larks[5].ConnectionId);
        StepUntil(() => !crystal.IsDead(), "the heart stays broken", 30);
        Assert.Equal("Owls", War.GuildLadderDict.First().Key);

        SetClock(Friday.AddHours(19).AddMinutes(46));
        Step(3);
        Assert.True(Manager.IsCastleWarsEnd);
        Assert.Equal((3, 2, 8), (owls[3].CountNonEquipItems("Dawnstone"), larks[3].CountNonEquipItems("Dawnstone"), larks[0].CountNonEquipItems("SilverBar")));
        // One of the two reports is answered with 500, and both must arrive all the same.
        StepUntil(() => scores.Requests.Count == 2, "no report");
        Assert.Contains("\"guildname\":\"Owls\",\"win\":1,\"score\":20", string.Join('\n', scores.Requests), StringComparison.Ordinal);
        StepUntil(() => !owls[0].Exists() && !larks[0].Exists(), "they stay", 80);

        War.Init(GameInstance.ServerUserHandlers); // as for somebody who comes back for the next one
        Assert.False(Manager.IsCastleWarsEnd);
    }

    [Fact]
    public void GuardsOfTheLesserWarComeBackAsTheyWere()
    {
        // Tries the seven days from that Friday for one where FindWar gives 2 at 19:01; First
        // throws if there is none.
        var day = Enumerable.Range(0, 7).Select(days => Friday.AddDays(days)).First(date => Rules.FindWar(date.AddHours(19).AddMinutes(1)) == 2);
        Open(Map, day.AddHours(18).AddMinutes(59));
        SetClock(day.AddHours(19));
        Step(5);
        var guard = Scenes.FindAll<CastleWarsMonsterCharacterEntity>().First(monster => monster is not CastleWarsCrystal);
        Assert.Equal(War.MonsterLevel, guard.Level);
        guard.Level = 9; // as its spawn area would have it
        guard.InitStats();
        Assert.Equal(War.MonsterLevel, guard.Level);
    }

    /// <summary>
    /// Days count from Sunday as 0, and the added 7 keeps them all after the fixed Friday: 5 lands
    /// a week later, 0 on the Sunday two days later, 1 on the Monday after it.
    /// </summary>
    [Theory]
    [InlineData(5, 19, 44, 10, true)]
    [InlineData(5, 19, 45, 10, false)]
    [InlineData(5, 19, 10, 9, false)]
    [InlineData(0, 19, 10, 9, true)]
    [InlineData(0, 19, 10, 2, false)]
    [InlineData(1, 19, 10, 10, false)]
    public void EachWarHasItsDay(int day, int hour, int minute, int level, bool may) =>
        Assert.Equal(may, Rules.IsOpenFor(level, Friday.AddDays(day - 5 + 7).AddHours(hour).AddMinutes(minute)));

    private static void Found(int id, string name) => GameInstance.ServerGuildHandlers!.SetGuild(id, new GuildData { id = id, guildName = name });

    /// <summary>
    /// Waits until the name is on a ladder, then looks among guilds before players, so the two must
    /// not share a name.
    /// </summary>
    private int Score(string name)
    {
        StepUntil(() => War.GuildLadderDict.ContainsKey(name) || War.PlayerLadderDict.ContainsKey(name), $"{name} isn't on the ladder");
        return War.GuildLadderDict.TryGetValue(name, out var score) ? score : War.PlayerLadderDict[name];
    }
}
