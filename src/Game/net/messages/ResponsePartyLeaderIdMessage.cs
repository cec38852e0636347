using Engine.Net;

namespace Torvane;

/// <summary>Who leads the party, and whom the leader has in view.</summary>
public partial class ResponsePartyLeaderIdMessage : ResponseMessage
{
    public int leaderId;
    public uint leaderObjectId;
    public uint leaderTargetObjectId;

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WritePackedInt(leaderId);
        writer.WritePackedUInt(leaderObjectId);
        writer.WritePackedUInt(leaderTargetObjectId);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        leaderId = reader.ReadPackedInt();
        leaderObjectId = reader.ReadPackedUInt();
        leaderTargetObjectId = reader.ReadPackedUInt();
    }
}
