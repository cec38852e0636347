namespace Torvane;

public partial struct Storage
{
}
