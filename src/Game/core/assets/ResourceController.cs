namespace Torvane;

public partial class ResourceController
{
}
