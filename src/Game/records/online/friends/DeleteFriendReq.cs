/*
 * Names the two characters whose friend entry is to go.
 */
namespace Torvane;

public partial struct DeleteFriendReq : IDatabaseRecord
{
    public string? Character1Id { get; set; }
    public string? Character2Id { get; set; }
}
