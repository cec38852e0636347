/*
 * Asks for one page of a character's friend entries in a given state, with ReadById2 choosing the
 * side matched.
 */
namespace Torvane;

public partial struct ReadFriendsReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
    public bool ReadById2 { get; set; }
    public byte State { get; set; }
    public int Skip { get; set; }
    public int Limit { get; set; }
}
