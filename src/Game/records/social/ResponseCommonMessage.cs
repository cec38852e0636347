namespace Torvane;

public partial struct ResponseCommonMessage
{
}
