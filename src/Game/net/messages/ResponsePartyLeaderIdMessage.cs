namespace Torvane;

/// <summary>Who leads the party, and whom the leader has in view.</summary>
public partial class ResponsePartyLeaderIdMessage : ResponseMessage
{
    public int leaderId;
    public uint leaderObjectId;
    public uint leaderTargetObjectId;
}
