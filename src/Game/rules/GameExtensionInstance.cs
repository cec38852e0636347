namespace Torvane;

public static partial class GameExtensionInstance
{
}
