namespace Torvane;

public partial struct Npcs
{
}
