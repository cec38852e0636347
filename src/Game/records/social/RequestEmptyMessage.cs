namespace Torvane;

public partial struct RequestEmptyMessage
{
}
