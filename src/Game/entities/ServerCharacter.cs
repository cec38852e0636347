namespace Torvane;

public partial class ServerCharacter : Component
{
}
