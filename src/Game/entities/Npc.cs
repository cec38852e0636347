namespace Torvane;

public partial struct Npc
{
}
