namespace Torvane;

public partial class ItemDropTable : Definition
{
}
