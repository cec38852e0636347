/*
 * Names two characters and the state between them, a byte like those in FriendStates.
 */
namespace Torvane;

public partial struct CreateFriendReq : IDatabaseRecord
{
    public string? Character1Id { get; set; }
    public string? Character2Id { get; set; }
    public byte State { get; set; }
}
