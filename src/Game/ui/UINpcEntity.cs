namespace Torvane;

public partial class UINpcEntity : Component
{
}
