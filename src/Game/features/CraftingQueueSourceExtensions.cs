/*
 * Holds a distance check for crafting sources that throws NotImplementedException when called.
 */
namespace Torvane;

public static partial class CraftingQueueSourceExtensions
{
    public static bool IsInCraftDistance(this ICraftingQueueSource source, Vector3 crafterPosition) => throw new NotImplementedException();
}
