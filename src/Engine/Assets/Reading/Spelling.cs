/*
 * Finds the known name with the fewest edits from a mistyped one, ignoring case, and words it as a
 * hint to append to an error message.
 */
namespace Engine;

/// <summary>Guesses what a mistyped name was meant to be.</summary>
internal static class Spelling
{
    /// <summary>", did you mean 'x'?" or nothing.</summary>
    public static string Nearest(string name, IEnumerable<string> known)
    {
        // An exclusive limit: up to 5 letters allow one edit, 9 letters allow three (9 / 3 + 1 =
        // 4). It shrinks with each better candidate, so the first of equals wins.
        var best = Math.Max(1, name.Length / 3) + 1;
        string? nearest = null;
        foreach (var candidate in known)
        {
            // The distance is at least the difference in length, so these can't win.
            if (Math.Abs(candidate.Length - name.Length) >= best)
                continue;
            var distance = Distance(name, candidate);
            if (distance < best)
                (best, nearest) = (distance, candidate);
        }
        return nearest is null ? "" : $", did you mean '{nearest}'?";
    }

    private static int Distance(string a, string b)
    {
        // One row of the Levenshtein table, overwritten for each letter of a; diagonal keeps the
        // upper left value that the overwriting would lose.
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++)
            row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var above = row[j];
                var same = char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]);
                row[j] = Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (same ? 0 : 1));
                diagonal = above;
            }
        }
        return row[b.Length];
    }
}
