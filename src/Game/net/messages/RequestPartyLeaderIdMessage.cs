namespace Torvane;

public partial struct RequestPartyLeaderIdMessage
{
}
