namespace Torvane;

public partial struct ResponsePartyLeaderIdMessage
{
}
