namespace Torvane;

public partial class MonsterActivityComponent2D : MonsterActivityComponent
{
}
