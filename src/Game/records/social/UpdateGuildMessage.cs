/*
 * Carries a single change to a guild, so that the whole guild needn't be sent again. The type and
 * the guild's id go first, and the type then picks which of the shared fields follow. Serialize
 * and Deserialize hold the same switch twice, and each case must write and read the same fields in
 * the same order. A sender fills the fields that its type uses; the others are not sent.
 */
using Engine.Net;

namespace Torvane;

/// <summary>One change of a guild. Its type says which fields travel; both messages use the same one.</summary>
public partial struct UpdateGuildMessage : INetRecord
{
    /// <summary>
    /// The number goes over the wire as a byte, so both ends must agree on it. A new type with data
    /// needs a case in both methods.
    /// </summary>
    public enum UpdateType : byte
    {
        Create = 0,
        ChangeLeader = 1,
        SetGuildMessage = 2,
        SetGuildMessage2 = 3,
        SetGuildRole = 4,
        SetGuildMemberRole = 5,
        SetSkillLevel = 6,
        LevelExpSkillPoint = 7,
        Terminate = 8,
        SetGold = 9,
        SetScore = 10,
        SetOptions = 11,
        SetAutoAcceptRequests = 12,
        SetRank = 13,
        UpdateStorage = 14,
        Member = 15,
    }

    public UpdateType type;
    public int id;
    public string guildName;
    public string guildMessage;
    public string characterId;
    /// <summary>
    /// The number of a role. SetGuildRole sends it with the role's content, SetGuildMemberRole with
    /// the character who gets the role.
    /// </summary>
    public byte guildRole;
    public GuildRoleData guildRoleData;
    /// <summary>
    /// The guild's level for LevelExpSkillPoint, but a skill's level for SetSkillLevel, where
    /// dataId names the skill.
    /// </summary>
    public int level;
    public int exp;
    public int skillPoint;
    public int gold;
    public int score;
    public string options;
    public bool autoAcceptRequests;
    public int rank;
    public int dataId;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)type);
        writer.WritePackedInt(id);
        // Terminate, UpdateStorage and Member have no case, so they send the type and id alone.
        // SetGold for guild 5 with 300 gold sends 9, 5 and 300.
        switch (type)
        {
            case UpdateType.Create:
                writer.WriteString(guildName);
                writer.WriteString(characterId);
                break;
            case UpdateType.ChangeLeader:
                writer.WriteString(characterId);
                break;
            // Both messages travel in guildMessage; the type alone tells which of the two is
            // meant.
            case UpdateType.SetGuildMessage or UpdateType.SetGuildMessage2:
                writer.WriteString(guildMessage);
                break;
            case UpdateType.SetGuildRole:
                writer.WriteByte(guildRole);
                guildRoleData.Serialize(writer);
                break;
            case UpdateType.SetGuildMemberRole:
                writer.WriteString(characterId);
                writer.WriteByte(guildRole);
                break;
            case UpdateType.SetSkillLevel:
                writer.WritePackedInt(dataId);
                writer.WritePackedInt(level);
                break;
            // The three go together because a level gained in GuildData.IncreaseGuildExp changes
            // all of them at once.
            case UpdateType.LevelExpSkillPoint:
                writer.WritePackedInt(level);
                writer.WritePackedInt(exp);
                writer.WritePackedInt(skillPoint);
                break;
            case UpdateType.SetGold:
                writer.WritePackedInt(gold);
                break;
            case UpdateType.SetScore:
                writer.WritePackedInt(score);
                break;
            case UpdateType.SetOptions:
                writer.WriteString(options);
                break;
            case UpdateType.SetAutoAcceptRequests:
                writer.WriteBool(autoAcceptRequests);
                break;
            case UpdateType.SetRank:
                writer.WritePackedInt(rank);
                break;
        }
    }

    /// <summary>
    /// Fields that the type doesn't use keep what the struct held before, so look at the type
    /// before reading any of them.
    /// </summary>
    public void Deserialize(NetReader reader)
    {
        type = (UpdateType)reader.ReadByte();
        id = reader.ReadPackedInt();
        // The byte is cast without a check. A number without a case reads nothing further, and
        // whatever the sender wrote behind the id stays in the reader.
        switch (type)
        {
            case UpdateType.Create:
                guildName = reader.ReadString();
                characterId = reader.ReadString();
                break;
            case UpdateType.ChangeLeader:
                characterId = reader.ReadString();
                break;
            case UpdateType.SetGuildMessage or UpdateType.SetGuildMessage2:
                guildMessage = reader.ReadString();
                break;
            case UpdateType.SetGuildRole:
                guildRole = reader.ReadByte();
                // Reads what guildRoleData.Serialize wrote, so the layout of a role is kept in
                // GuildRoleData and not here.
                guildRoleData = reader.ReadRecord<GuildRoleData>();
                break;
            case UpdateType.SetGuildMemberRole:
                characterId = reader.ReadString();
                guildRole = reader.ReadByte();
                break;
            case UpdateType.SetSkillLevel:
                dataId = reader.ReadPackedInt();
                level = reader.ReadPackedInt();
                break;
            case UpdateType.LevelExpSkillPoint:
                level = reader.ReadPackedInt();
                exp = reader.ReadPackedInt();
                skillPoint = reader.ReadPackedInt();
                break;
            case UpdateType.SetGold:
                gold = reader.ReadPackedInt();
                break;
            case UpdateType.SetScore:
                score = reader.ReadPackedInt();
                break;
            case UpdateType.SetOptions:
                options = reader.ReadString();
                break;
            case UpdateType.SetAutoAcceptRequests:
                autoAcceptRequests = reader.ReadBool();
                break;
            case UpdateType.SetRank:
                rank = reader.ReadPackedInt();
                break;
        }
    }
}
