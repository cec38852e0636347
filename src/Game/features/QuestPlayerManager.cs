namespace Torvane;

public partial class QuestPlayerManager : Component
{
}
