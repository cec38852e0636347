namespace Torvane;

public partial struct EntityInfo
{
}
