/*
 * Turns a line of notes into timed pitches. Read and CountSteps both drop the bars, so a step has
 * the same number in either, and the length a sound works out fits the notes it plays.
 */
namespace Engine.Sounds;

/// <summary>Reads notes as they are written in a sound's layers.</summary>
internal static class Score
{
    public static int CountSteps(string notes) =>
        notes.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Count(part => part != "|");

    /// <summary>Start and length in steps, and the pitch in hertz.</summary>
    public static IEnumerable<(int Start, int Steps, float Pitch)> Read(string notes)
    {
        var parts = notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(part => part != "|").ToArray();
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i] is "." or "-")
                continue;
            var steps = 1;
            while (i + steps < parts.Length && parts[i + steps] == "-")
                steps++;
            foreach (var note in parts[i].Split('+'))
                yield return (i, steps, FindPitch(note));
        }
    }

    private static float FindPitch(string note)
    {
        // The index is the number of semitones above c; spaces stand for the black keys, so "a" is
        // 9.
        var place = "c d ef g a b".IndexOf(note[0]);
        if (place < 0 || !char.IsAsciiDigit(note[^1]))
            throw new FormatException($"'{note}' is no note like c4, f#3 or bb2");
        if (note.Length == 3)
            place += note[1] == '#' ? 1 : -1;
        // Measured from a4 at 440: "c4" has place 0, so 440 * 2^(-9/12) is about 261.6 hertz.
        return 440 * MathF.Pow(2, (note[^1] - '4') + (place - 9) / 12f);
    }
}
