namespace Torvane;

/// <summary>The room that is being built at home; times in ticks of the game's clock.</summary>
public partial class UpdateBuildHomeResp : IDatabaseRecord
{
    public int RoomId { get; set; }
    public long CompletedTime { get; set; }
    public long LastClaimTime { get; set; }
}
