namespace Torvane;

public partial struct Buff
{
}
