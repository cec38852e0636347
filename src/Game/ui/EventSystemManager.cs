namespace Torvane;

public partial class EventSystemManager : Component
{
}
