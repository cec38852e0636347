namespace Torvane;

public partial class NpcDatabase : Definition
{
}
