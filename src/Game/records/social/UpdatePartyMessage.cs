namespace Torvane;

public partial struct UpdatePartyMessage
{
}
