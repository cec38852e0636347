using Engine.Net;
using Torvane.MMO;
using VYD;

namespace Online;

/// <summary>
/// A timed event on a real map server, from its announcement until everybody is home. All players have connections; some of them leave,
/// and one cheats.
/// </summary>
public abstract class EventDay : MapServerTest
{
    private readonly TestServer home;
    private int blows;

    /// <param name="begin">By the event clock.</param>
    protected EventDay(string mapId, DateTime begin) : base(false, mapId, begin - Time.EventNow)
    {
        var (homeMap, _) = HomeOf("Ada");
        home = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", homeMap, 8000);
        home.Link.RegisterMessage<ChatMessage>(MMOMessageTypes.Chat, (_, message) => Heard.Add(message.message));
        Until(() => home.Answer == UITextKeys.NONE, "there is no home");
        ServerApi.LeaderboardApiPath = Scores.Address;
    }

    /// <summary>What is said on the other maps.</summary>
    protected List<string> Heard { get; } = [];

    protected StudioServer Scores { get; } = new();

    protected List<LightPlayer> Players { get; } = [];

    /// <summary>Never says that he's ready, for until then nobody can hurt him.</summary>
    protected LightPlayer? Cheater { get; set; }

    public static int Run(string kind, int players)
    {
        Log.ToConsole = false;
        using EventDay day = kind switch
        {
            "match" => new MatchDay(),
            "war" => new WarDay(),
            "raid" => new RaidDay(),
            _ => throw new ArgumentException($"there is no {kind}"),
        };
        var errors = 0;
        Log.Written += line =>
        {
            if (line.Kind < Engine.LogKind.Error)
                return;
            errors++;
            Console.Error.WriteLine(line);
        };
        day.Play(players);
        Console.WriteLine($"{day.Players.Count} players came and went home with what is theirs, {errors} errors");
        return 0;
    }

    public abstract void Play(int players);

    public override void Dispose()
    {
        Scores.Dispose();
        ServerApi.LeaderboardApiPath = "";
        base.Dispose();
    }

    protected void SetClock(DateTime eventTime) => Clock.Offset += eventTime - Time.EventNow;

    /// <summary>Somebody whom the herald has led here.</summary>
    protected LightPlayer Lead(string name)
    {
        var player = MakePlayer(name, change: character =>
        {
            (character.Level, character.CurrentHp, character.NonEquipItems) = (10, 500, []);
            (character.RespawnMapName, character.RespawnPosition) = HomeOf(name);
            (character.CurrentMapName, character.CurrentPosition) =
                (BaseGameNetworkManager.CurrentMapInfo!.Id, BaseGameNetworkManager.CurrentMapInfo.StartPosition);
        });
        Players.Add(player);
        return player;
    }

    protected void Arrive(params LightPlayer[] players)
    {
        Assert.DoesNotContain(false, Run(Task.WhenAll(players.Select(player => player.Enter(Map.Server.Port)))));
        foreach (var player in players.Where(player => player != Cheater))
            player.Character?.CallServerReady();
    }

    protected void Found(string guildName, LightPlayer[] members)
    {
        var guild = Run(Database.CreateGuildAsync(new() { GuildName = guildName, LeaderCharacterId = members[0].CharacterId })).Response.GuildData!;
        foreach (var member in members[1..])
        {
            var data = new SocialCharacterData { id = member.CharacterId, userId = member.UserId };
            Assert.True(Run(
                Database.UpdateCharacterGuildAsync(members[0].CharacterId, new() { GuildId = guild.id, GuildRole = 1, SocialCharacterData = data })).IsSuccess);
        }
    }

    protected void Strike(DamageableEntity victim, LightPlayer attacker, float damage)
    {
        var character = attacker.Character!;
        var blow = new Dictionary<DamageElement, MinMaxFloat> { [GameInstance.Singleton.DefaultDamageElement] = new(damage, damage) };
        victim.HitBoxes[0].ReceiveDamage(character.EntityTransform.Position, character.GetInfo(), blow, null, null, 0, ++blows);
    }

    /// <summary>With as many blows as it takes.</summary>
    protected void Fell(DamageableEntity victim, LightPlayer attacker) => Until(() =>
    {
        Strike(victim, attacker, 2000);
        return victim.IsDead();
    }, "somebody can't be hurt");

    /// <summary>All run to one place; whoever can't get there says so all the same.</summary>
    protected void Gather(Vector3 place, double seconds)
    {
        for (var end = Time.Now + seconds; Time.Now < end;)
        {
            foreach (var player in Players)
            {
                if (player.Character is { } character && !character.IsDead())
                    player.Stand(character.EntityTransform.Position + ((place - character.EntityTransform.Position) with { Y = 0 }).Normalized() * 0.05f);
            }
            Pass();
        }
    }

    /// <summary>He says that he is wherever he likes, that he has hit everybody, and asks for each gift again and again.</summary>
    protected void Cheat()
    {
        var (cheat, character) = (Cheater!, Cheater!.Character!);
        var others = Map.ServerUserHandlers!.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>().Where(other => other != character).ToArray();
        var (place, began, hits, gifts) = (character.EntityTransform.Position, Time.RealNow, 0, CountThings(character));
        foreach (var other in others)
            other.onReceiveDamage += (_, _, attacker, _, _, _, _) => hits += attacker == character ? 1 : 0;
        var scribbler = cheat.MakeScribbler();
        for (var i = 0; i < 50; i++)
        {
            // To and fro, or he'd come to somebody on foot.
            cheat.Stand(place + new Vector3(i % 2 == 0 ? 2000 : -2000, 0, 0), CharacterInputState.IsAttacking);
            cheat.ReportHits(new()
            {
                RandomSeed = i % 2 == 0 ? i : unchecked((int)Time.ServerMilliseconds),
                Hits = [.. others.Take(20).Select(other => new HitData { ObjectId = other.ObjectId, HitPoint = other.EntityTransform.Position })],
            });
            scribbler.Send(GameNetworkingConsts.Respawn, true);
            Pass();
        }
        var claims = Enumerable.Range(0, 3)
            .Select(_ => cheat.Ask<EmptyMessage, ClaimDailyRewardResp>(GameNetworkingConsts.DailyRewardClaim, default)).ToArray();
        Assert.Single(Run(Task.WhenAll(claims)), answer => answer.message == UITextKeys.NONE);
        // he can run, and up to three seconds may have been held up on the way
        Assert.InRange(Vector3.Distance(place, character.EntityTransform.Position), 0, 25 + 8.4 * (Time.RealNow - began));
        Assert.Equal((0, gifts + 1), (hits, CountThings(character)));
        character.Teleport(place, Quaternion.Identity, false); // else beasts or the storm might get him before the others do
    }

    protected void Leave(LightPlayer player)
    {
        player.Leave();
        Until(() => player.Character is null, "whoever has left still stands there");
    }

    /// <summary>Everybody is where he came from and has what he should have.</summary>
    /// <param name="given">How many things, by the players' places in the list.</param>
    protected void AssertAllAreHome(string item, Func<int, int> given)
    {
        Until(() => !Map.ServerUserHandlers!.GetPlayerCharacters().Any() && Players.TrueForAll(player => !player.IsConnected
            || player.Way is { networkPort: 8000 }), "somebody stays");
        for (var i = 0; i < Players.Count; i++)
        {
            var record = Read(Players[i]);
            var (map, place) = HomeOf(record.CharacterName);
            Assert.Equal((record.CharacterName, map, 0), (record.CharacterName, record.CurrentMapName, (int)Vector3.Distance(place, record.CurrentPosition)));
            Assert.True(record.CurrentHp > 0);
            Assert.DoesNotContain(record.Buffs, buff => buff.type == BuffType.SkillBuff);
            Assert.Equal((record.CharacterName, given(i)), (record.CharacterName, record.CountNonEquipItems(BaseGameData.MakeDataId(item))));
        }
    }

    private void Pass()
    {
        var isOver = false;
        Until(() => !(isOver = !isOver), "");
    }

    private static int CountThings(BasePlayerCharacterEntity character) => character.NonEquipItems.Sum(item => item.amount);

    // Each has a place of his own.
    private static (string Map, Vector3 Place) HomeOf(string name) =>
        ("Map00_Zerezo_Country_Side_MapInfo", new Vector3(name.Length, 20, name.Sum(letter => letter) % 50));
}
