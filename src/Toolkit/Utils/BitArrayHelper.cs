/*
 * Tests two bit arrays of equal length for a common set bit, stopping at the first; 0110 and 0011
 * share one, while two empty arrays share none. Null or unequal lengths throw.
 */
using System.Collections;

namespace Toolkit;

public static class BitArrayHelper
{
    /// <summary>Some bit is set in both.</summary>
    public static bool Intersects(BitArray? bits1, BitArray? bits2)
    {
        if (bits1 is null || bits2 is null)
            throw new ArgumentException("arguments cannot be null");
        if (bits1.Length != bits2.Length)
            throw new ArgumentException("arrays don't have same length");
        for (var i = 0; i < bits1.Length; i++)
        {
            if (bits1[i] && bits2[i])
                return true;
        }
        return false;
    }
}
