namespace Torvane;

public static partial class BuildingSaveDataExtensions
{
}
