namespace Torvane;

public partial class NpcQuestIndicator : Component
{
}
