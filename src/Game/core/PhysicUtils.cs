namespace Torvane;

public static partial class PhysicUtils
{
}
