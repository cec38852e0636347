/*
 * Ties a character's room to the completion time of its building.
 */
namespace Torvane;

public partial class UpdateBuildHomeReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
    public int RoomId { get; set; }
    public long CompletedTime { get; set; }
}
