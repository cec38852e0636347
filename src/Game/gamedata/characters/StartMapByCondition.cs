namespace Torvane;

public partial struct StartMapByCondition
{
}
