namespace Torvane;

public partial class NpcDialogCustomCondition : Component
{
}
