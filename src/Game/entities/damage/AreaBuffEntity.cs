namespace Torvane;

public partial class AreaBuffEntity : Component
{
}
