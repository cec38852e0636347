namespace Torvane;

public static partial class BuffExtensions
{
}
