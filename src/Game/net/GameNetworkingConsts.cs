namespace Torvane;

public static partial class GameNetworkingConsts
{
}
