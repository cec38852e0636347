namespace Torvane;

public partial class NpcEntity : BaseGameEntity
{
}
