/*
 * Turns what attackers do into points for their guild and themselves, and moves the castle from
 * guild to guild. The holder's score carries tempScore on top, so that sorting by score puts it
 * first; PlayerGotCrystal moves that bonus and the ladders take it off again. TryRegisterMonsters
 * has to find the crystal before any of this matters, and CrystalUpdate heals it while nobody hits
 * it.
 */
namespace Torvane;

// What points are given for. Who holds the castle leads, whatever the others have.
public partial class CastleWarsController
{
    /// <summary>
    /// Has to stay above what a guild can earn in one war, since WithoutBonus knows the holder by
    /// it.
    /// </summary>
    private const int tempScore = 1_000_000;
    private const float crystalUpdateTime = 1;
    private const int SecondsToHeal = 200;

    private CastleWarsCrystal? crystal;
    private float crystalTimer;
    private int lastCrystalHp;

    public void AddScore(EntityInfo attacker, int points)
    {
        scoreChanged = true;
        var guildId = GetGuildId(attacker);
        // A guild is known here once Register has entered one of its members; until then its
        // points are dropped.
        if (guildId != 0 && guildScoreDict.TryGetValue(guildId, out var score))
            guildScoreDict[guildId] = score + points;
        if (playerDict.TryGetValue(GetUserId(attacker), out var player))
            player.Score += points;
    }

    public void AddKill(EntityInfo attacker)
    {
        if (playerDict.TryGetValue(GetUserId(attacker), out var player))
            player.Kill++;
    }

    public void AddDead(BasePlayerCharacterEntity victim)
    {
        if (playerDict.TryGetValue(victim.Id, out var player))
            player.Dead++;
    }

    public void PlayerGotCrystal(EntityInfo attacker)
    {
        scoreChanged = true;
        var guildId = GetGuildId(attacker);
        if (crystal is null)
            return;
        if (guildId == 0 || FindGuildName(guildId) is not { } name)
        {
            // No score changes on this way out, so the last holder's bonus stays until a guild
            // takes the castle.
            crystal.OwnerGuildId = 0;
            return;
        }
        // Also from a guild that held the castle before it was nobody's.
        foreach (var (id, score) in guildScoreDict.ToArray())
        {
            // The loop runs over a copy, so the dictionary can be written meanwhile. 1,000,350
            // becomes 350, and a guild that retakes its own castle never has the bonus twice.
            if (score >= tempScore)
                guildScoreDict[id] = score - tempScore;
        }
        SendSystemAnnounce(TextFormat.Format(mapInfo.castleOwnerMessage, name));
        if (guildScoreDict.TryGetValue(guildId, out var own))
            guildScoreDict[guildId] = own + tempScore;
        crystal.OwnerGuildId = guildId;
        // Makes the next ladder update go out even if the names in it are the same.
        NeedUpdateClient = true;
    }

    /// <summary>
    /// Without a crystal the answer is true as well, so callers needn't ask for null.
    /// </summary>
    public bool IsCrystalsDead() => crystal?.IsDead() != false;

    /// <summary>All are as strong as ever.</summary>
    public void SpawnMonsters()
    {
        foreach (var monster in monsterList)
            monster.CurrentHp = monster.MaxHp;
    }

    /// <summary>The castle can't be won now.</summary>
    public void DespawnMonsters() => crystal?.CurrentHp = 0;

    // What somebody's creature does counts for him.
    private static int GetGuildId(EntityInfo attacker) =>
        attacker.Type == EntityTypes.Player ? attacker.GuildId : IsSummonedByPlayer(attacker) ? attacker.SummonerGuildId : 0;

    /// <summary>The character's.</summary>
    private static string GetUserId(EntityInfo attacker) =>
        attacker.Type == EntityTypes.Player ? attacker.Id : IsSummonedByPlayer(attacker) ? attacker.SummonerId : "";

    private static bool IsSummonedByPlayer(EntityInfo attacker) => attacker is { HasSummoner: true, SummonerType: EntityTypes.Player };

    private static IServerGuildHandlers? guildHandler => GameInstance.ServerGuildHandlers;

    private static string? FindGuildName(int guildId) => guildHandler?.TryGetGuild(guildId, out var guild) == true ? guild.guildName : null;

    private bool TryRegisterMonsters()
    {
        // Emptied first, because this runs again at the start of each war.
        monsterList.Clear();
        foreach (var identity in Manager.Assets.SpawnedObjects)
        {
            if (identity.Get<CastleWarsMonsterCharacterEntity>() is { } monster)
                monsterList.Add(monster);
        }
        crystal = monsterList.OfType<CastleWarsCrystal>().FirstOrDefault();
        return crystal is not null;
    }

    private void CrystalUpdate()
    {
        if (IsCrystalsDead())
            return;
        crystalTimer += Time.UnscaledDelta;
        if (crystalTimer < crystalUpdateTime)
            return;
        // Keeps what is over: 1.02 seconds leave 0.02 for the next round.
        crystalTimer -= crystalUpdateTime;
        // Nobody has hit it since.
        if (crystal!.CurrentHp == lastCrystalHp)
            crystal.CurrentHp = Math.Min(crystal.CurrentHp + crystal.MaxHp / SecondsToHeal, crystal.MaxHp);
        // Taken after the healing; otherwise the healing itself would look like a change a second
        // later.
        lastCrystalHp = crystal.CurrentHp;
    }
}
