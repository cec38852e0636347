using System.Runtime.InteropServices;

namespace Engine.Widgets;

// Of all ways to break a short text into so many lines the best one is found: about equal lengths, rather after a comma than
// in the middle of a thought, and with no word torn or left alone.
internal sealed partial class TextLayout
{
    // Against the square of how far a line is from the mean, as a share of the width.
    private const float TornWord = 0.3f;
    private const float LoneWord = 0.08f;
    private const float Comma = -0.1f;
    private const float Stump = 0.05f; // the last word of a thought, on the next line
    private const float ShortestEnd = 0.3f; // of the width

    [ThreadStatic] private static List<LineStart>? starts;
    [ThreadStatic] private static List<(float Cost, int Before)>? ways; // to fill the first lines, for each start

    /// <param name="WordsEnd">Where the line above ends, without its spaces.</param>
    private readonly record struct LineStart(int First, int WordsEnd, float Cost);

    private void Balance(int first, int end, float width, int above)
    {
        var count = lines.Count - above;
        var found = starts ??= [];
        found.Clear();
        found.Add(new(first, first, 0));
        for (var i = first + 1; i < end; i++)
        {
            if (glyphs[i - 1].Place != glyphs[i].Place && LineBreaks.Before(Text, glyphs[i].Place) is var kind and not LineBreak.None)
                found.Add(new(i, FindWordsEnd(first, i), CostOf(kind, glyphs[i].Place)));
        }
        found.Add(new(end, FindWordsEnd(first, end), 0));
        if (FindWay(count, width) is not { } last)
            return; // a word that is too long is torn anyway
        lines.RemoveRange(above, count);
        for (var line = count; line > 0; line--)
        {
            var before = ways![line * found.Count + last].Before;
            var (from, to) = (found[before].First, found[last].First);
            lines.Insert(above, new TextLine(from, to - from, Measure(from, to)));
            last = before;
        }
    }

    private int? FindWay(int count, float width)
    {
        var found = CollectionsMarshal.AsSpan(starts);
        var known = ways ??= [];
        CollectionsMarshal.SetCount(known, (count + 1) * found.Length);
        var costs = CollectionsMarshal.AsSpan(known);
        costs.Fill((float.PositiveInfinity, -1));
        costs[0] = (0, -1);
        var last = found.Length - 1;
        var mean = Measure(found[0].First, found[last].First) / count;
        for (var next = 1; next <= last; next++)
        {
            var (used, counted) = (0f, found[next].WordsEnd);
            for (var from = next - 1; from >= 0; from--)
            {
                while (counted > found[from].First)
                    used += glyphs[--counted].Advance;
                if (used > width + Tolerance)
                    break;
                var off = (used - mean) / width;
                var cost = off * off + found[next].Cost + (next == last && from == last - 1 ? LoneWord : 0);
                for (var line = 1; line <= count; line++)
                {
                    var sum = costs[(line - 1) * found.Length + from].Cost + cost;
                    if (sum < costs[line * found.Length + next].Cost)
                        costs[line * found.Length + next] = (sum, from);
                }
            }
        }
        return float.IsFinite(costs[count * found.Length + last].Cost) ? last : null;
    }

    private float CostOf(LineBreak kind, int place)
    {
        if (kind == LineBreak.Weak)
            return TornWord;
        if (place > 1 && Text[place - 2] is ',' or ';' or ':')
            return Comma;
        while (place < Text.Length && !LineBreaks.IsSpace(Text[place]))
            place++;
        return Text[place - 1] is ',' or ';' or ':' or '.' or '!' or '?' ? Stump : 0;
    }

    private int FindWordsEnd(int first, int next)
    {
        while (next > first && LineBreaks.IsSpace(Text[glyphs[next - 1].Place]))
            next--;
        return next;
    }

    // A longer text fills its width, but its last line isn't a mere stump.
    private void Accompany(int above, float width)
    {
        if (lines.Count - above < 2)
            return;
        var (line, last) = (lines[^2], lines[^1]);
        var end = last.First + last.Count;
        if (last.Width >= width * ShortestEnd && HasBreak(last.First, end))
            return;
        var isLong = false;
        for (var i = last.First - 1; i > line.First; i--)
        {
            if (LineBreaks.Before(Text, glyphs[i].Place) != LineBreak.Good)
                continue;
            var (left, moved) = (Measure(line.First, i), Measure(i, end));
            // Nor does the first word of its sentence stay behind.
            if (isLong && !LineBreaks.BeginsSentence(Text, glyphs[i].Place) || left <= width / 2 || moved > width + Tolerance)
                return;
            (lines[^2], lines[^1]) = (new TextLine(line.First, i - line.First, left), new TextLine(i, end - i, moved));
            if (isLong)
                return;
            isLong = moved >= width * ShortestEnd;
        }
    }

    private bool HasBreak(int first, int end)
    {
        for (var i = first + 1; i < end; i++)
        {
            if (LineBreaks.Before(Text, glyphs[i].Place) != LineBreak.None)
                return true;
        }
        return false;
    }
}
