namespace Torvane;

public partial class GameDatabase : BaseGameDatabase
{
}
