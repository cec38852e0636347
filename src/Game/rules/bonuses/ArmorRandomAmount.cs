namespace Torvane;

public partial struct ArmorRandomAmount
{
}
