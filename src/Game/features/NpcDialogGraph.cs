namespace Torvane;

public partial class NpcDialogGraph : Definition
{
}
