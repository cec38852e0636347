/*
 * Asks for the reward of one day, or for all of them when claimAll is set; day is written in both
 * cases, so the layout stays the same.
 */
using Engine.Net;

namespace Torvane;

public partial struct ClaimDailyRewardReq : INetRecord
{
    public bool claimAll;
    public int day;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteBool(claimAll);
        writer.WriteInt(day);
    }

    public void Deserialize(NetReader reader)
    {
        claimAll = reader.ReadBool();
        day = reader.ReadInt();
    }
}
