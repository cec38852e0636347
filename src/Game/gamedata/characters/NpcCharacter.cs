namespace Torvane;

public partial class NpcCharacter : BaseGameData
{
}
