namespace Torvane;

public partial struct ArmorAmount
{
}
