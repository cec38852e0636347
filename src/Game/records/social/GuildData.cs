/*
 * Holds a guild's own state on top of the leader and members kept by SocialGroupData. A new guild
 * starts at level 1. IncreaseGuildExp turns gathered experience into levels and skill points,
 * asking GetNextLevelExp for the price of the next step. Serialize and Deserialize carry the whole
 * guild after the base part, so the two must name the same fields in the same order.
 */
using Engine.Net;

namespace Torvane;

public partial class GuildData : SocialGroupData
{
    public string guildName = "";
    public int level = 1;
    public int exp;
    public int skillPoint;
    public string guildMessage = "";
    public string guildMessage2 = "";
    public int gold;
    public int score;

    /// <summary>JSON of <see cref="GuildOptions"/>.</summary>
    public string options = "";

    public bool autoAcceptRequests;
    public int rank;

    public GuildData() { }

    /// <summary>
    /// The roles are copied into a new collection, so a later change to the caller's doesn't reach
    /// the guild. The leader is added by id alone.
    /// </summary>
    public GuildData(int id, string guildName, string leaderId, IEnumerable<GuildRoleData> roles) : base(id)
    {
        this.guildName = guildName;
        this.leaderId = leaderId;
        this.roles = [.. roles];
        AddMember(new SocialCharacterData { id = leaderId });
    }

    /// <summary>
    /// The chained constructor has already added the leader by id, so this second call supplies the
    /// character's details.
    /// </summary>
    public GuildData(int id, string guildName, SocialCharacterData leaderCharacter, IEnumerable<GuildRoleData> roles)
        : this(id, guildName, leaderCharacter.id, roles) =>
        AddMember(leaderCharacter);

    /// <summary>One more every ten levels.</summary>
    public int Tier => (level - 1) / 10 + 1;

    /// <summary>
    /// Reads the shared setting, so the game instance must exist. The overload below works on any
    /// table without it.
    /// </summary>
    public int GetNextLevelExp() => GetNextLevelExp(SystemSetting.GuildExpTree, level);

    /// <summary>
    /// Entry 0 is the price of going from level 1 to 2. Outside the table the answer is 0, which
    /// means there is no further level.
    /// </summary>
    public int GetNextLevelExp(int[] expTree, int level) => level >= 1 && level <= expTree.Length ? expTree[level - 1] : 0;

    /// <summary>Whether it reached a new level. After the last one it goes on gathering.</summary>
    public bool IncreaseGuildExp(int[] expTree, int increasingExp)
    {
        var isLevelUp = false;
        exp = exp.Increase(increasingExp);
        // One gain may bring several levels. With prices 100 and 200, a guild at level 1 whose exp
        // has come to 350 pays both, ends at level 3 with 50 left and gets two skill points.
        // Without the test for needed > 0 the loop would go on past the end of the table, where
        // the price is 0.
        for (var needed = GetNextLevelExp(expTree, level); needed > 0 && exp >= needed; needed = GetNextLevelExp(expTree, level))
        {
            exp -= needed;
            level++;
            skillPoint++;
            isLevelUp = true;
        }
        return isLevelUp;
    }

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(guildName);
        writer.WritePackedInt(level);
        writer.WritePackedInt(exp);
        writer.WritePackedInt(skillPoint);
        writer.WriteString(guildMessage);
        writer.WriteString(guildMessage2);
        // Score goes before gold here, unlike in the field list. Deserialize relies on it.
        writer.WritePackedInt(score);
        writer.WritePackedInt(gold);
        writer.WriteString(options);
        writer.WriteBool(autoAcceptRequests);
        writer.WritePackedInt(rank);
        writer.WriteList(roles);
        writer.WriteMap(memberRoles);
        writer.WriteMap(skillLevels);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        guildName = reader.ReadString();
        level = reader.ReadPackedInt();
        exp = reader.ReadPackedInt();
        skillPoint = reader.ReadPackedInt();
        guildMessage = reader.ReadString();
        guildMessage2 = reader.ReadString();
        score = reader.ReadPackedInt();
        gold = reader.ReadPackedInt();
        options = reader.ReadString();
        autoAcceptRequests = reader.ReadBool();
        rank = reader.ReadPackedInt();
        roles = reader.ReadList<GuildRoleData>();
        memberRoles = reader.ReadMap<string, byte>();
        skillLevels = reader.ReadMap<int, int>();
        // Cleared last, once roles, member roles and skill levels have been replaced.
        isCached = false;
    }
}
