/*
 * Describes a summoned creature in a form that can be copied and sent: its origin, the time left,
 * its network object and its last known state. The type is written early because it decides what
 * follows: nothing for None, and a remaining time for Skill alone. Serialize and Deserialize must
 * make the same choices in the same order, or the reader loses its place.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A creature that a character brought into the world. What it has learnt outlives it here.</summary>
public partial class CharacterSummon : INetRecord
{
    public static readonly CharacterSummon Empty = new();

    public string id = "";
    public SummonType type;
    public int dataId;

    /// <summary>Seconds; only what a skill summoned leaves when they are over.</summary>
    public float summonRemainsDuration;

    public uint objectId;
    public int level;
    public int exp;
    public int currentHp;
    public int currentMp;

    public static CharacterSummon Create(SummonType type, int dataId) =>
        new() { id = GenericUtils.GetUniqueId(), type = type, dataId = dataId };

    /// <summary>
    /// The copy keeps objectId, even with a new id, so both records lead to the same creature in
    /// the world.
    /// </summary>
    public CharacterSummon Clone(bool generateNewId = false) => new()
    {
        id = generateNewId ? GenericUtils.GetUniqueId() : id,
        type = type,
        dataId = dataId,
        summonRemainsDuration = summonRemainsDuration,
        objectId = objectId,
        level = level,
        exp = exp,
        currentHp = currentHp,
        currentMp = currentMp,
    };

    public void Serialize(NetWriter writer)
    {
        writer.WriteString(id);
        writer.WriteByte((byte)type);
        // An empty entry costs just its id and one byte of type.
        if (type == SummonType.None)
            return;
        writer.WritePackedInt(dataId);
        if (type == SummonType.Skill)
            writer.WriteFloat(summonRemainsDuration);
        writer.WritePackedUInt(objectId);
        writer.WritePackedInt(level);
        writer.WritePackedInt(exp);
        writer.WritePackedInt(currentHp);
        writer.WritePackedInt(currentMp);
    }

    public void Deserialize(NetReader reader)
    {
        id = reader.ReadString();
        type = (SummonType)reader.ReadByte();
        // The other fields keep what they held before, so a reused record still has its old dataId
        // and objectId here.
        if (type == SummonType.None)
            return;
        dataId = reader.ReadPackedInt();
        // For other types nothing was sent, and the duration stays as it was.
        if (type == SummonType.Skill)
            summonRemainsDuration = reader.ReadFloat();
        objectId = reader.ReadPackedUInt();
        level = reader.ReadPackedInt();
        exp = reader.ReadPackedInt();
        currentHp = reader.ReadPackedInt();
        currentMp = reader.ReadPackedInt();
    }
}
