/*
 * Sums and shuffles arrays through the list helpers, on a copy, so the given array keeps its
 * order.
 */
namespace Torvane;

public static class ArrayExtension
{
    public static int Sum(this int[] numbers) => ListExtension.Sum([.. numbers]);

    /// <summary>A shuffled copy.</summary>
    public static T[] Shuffle<T>(this T[] array)
    {
        T[] shuffled = [.. array];
        GenericUtils.Shuffle(shuffled);
        return shuffled;
    }
}
