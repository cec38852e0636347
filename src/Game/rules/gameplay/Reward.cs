namespace Torvane;

public partial struct Reward
{
}
