namespace Torvane;

public partial class LogGUI : Component
{
}
