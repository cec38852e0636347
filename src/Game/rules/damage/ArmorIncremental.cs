namespace Torvane;

public partial struct ArmorIncremental
{
}
