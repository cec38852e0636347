/*
 * Describes one calendar day of the daily rewards, with its items and whether they have been
 * claimed, and writes itself to and from the network.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What one day gives: first the free reward, then the one for holders of the pass.</summary>
public partial class DailyRewardData : INetRecord
{
    public int id;
    public short year;
    public byte month;
    public byte day;
    public bool isClaimed;
    public int[] rewardItemIds = [];

    /// <summary>
    /// The fields go out without labels, so a new or moved field needs the same place in
    /// Deserialize. Otherwise the values after it are misread.
    /// </summary>
    public void Serialize(NetWriter writer)
    {
        writer.WriteInt(id);
        writer.WriteShort(year);
        writer.WriteByte(month);
        writer.WriteByte(day);
        writer.WriteBool(isClaimed);
        writer.WriteIntArray(rewardItemIds);
    }

    public void Deserialize(NetReader reader)
    {
        id = reader.ReadInt();
        year = reader.ReadShort();
        month = reader.ReadByte();
        day = reader.ReadByte();
        isClaimed = reader.ReadBool();
        rewardItemIds = reader.ReadIntArray();
    }
}
