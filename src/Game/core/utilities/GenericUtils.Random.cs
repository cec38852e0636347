/*
 * Draws random numbers and shuffles lists, either from SharedRandom or from a SeededRandom that
 * makes the result repeatable. The overloads with a seed start a new generator on each call, so
 * the same seed and range give the same number again; pass a SeededRandom to draw a series.
 */
namespace Torvane;

public static partial class GenericUtils
{
    /// <summary>The upper end is never drawn.</summary>
    public static int RandomInt(int seed, int min, int max) => RandomInt(new SeededRandom(seed), min, max);

    public static int RandomInt(SeededRandom random, int min, int max) => random.Next(min, max);

    public static int RandomInt(int min, int max) => SharedRandom.Range(min, max);

    public static float RandomFloat(int seed, float min, float max) => RandomFloat(new SeededRandom(seed), min, max);

    /// <summary>
    /// A draw of 0.25 between 2 and 6 gives 2 + 4 * 0.25 = 3.
    /// </summary>
    public static float RandomFloat(SeededRandom random, float min, float max) => min + (max - min) * (float)random.NextDouble();

    public static float RandomFloat(float min, float max) => SharedRandom.Range(min, max);

    public static int GetNegativePositive() => SharedRandom.Unit > 0.5f ? 1 : -1;

    public static void Shuffle<T>(this IList<T>? list) => Shuffle(list, SharedRandom.Range);

    public static void Shuffle<T>(this IList<T>? list, SeededRandom random) => Shuffle(list, random.Next);

    /// <summary>
    /// Each place draws from itself and those after it, so a settled one isn't touched again: of
    /// three items, the first draws from 0 to 2, the second from 1 to 2. A null list makes the
    /// comparison false, and nothing happens.
    /// </summary>
    private static void Shuffle<T>(IList<T>? list, Func<int, int, int> draw)
    {
        for (var i = 0; i < list?.Count - 1; i++)
        {
            var j = draw(i, list!.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
