using System.Numerics;

namespace Engine.Widgets;

/// <summary>Some glyphs in a row. The width leaves out spaces at the end.</summary>
internal readonly record struct TextLine(int First, int Count, float Width);

/// <summary>
/// A text as glyphs and lines. All lengths are shares of the letter size, so a text is shaped once for all sizes.
/// </summary>
internal sealed partial class TextLayout
{
    // Widths go through sums and products before they come back as limits.
    private const float Tolerance = 0.002f;
    private const float AroundSlash = 0.25f; // a space
    private const float TwoMarks = 1.1f; // fonts say less of letters that are put together from parts

    private readonly List<Glyph> glyphs = [];
    private readonly List<TextLine> lines = [];
    private readonly List<ColourSpan> spans = [];
    private float wrappedAt = float.NaN;
    private FontFace main = null!;
    private char rangeSign;

    /// <summary>Without its tags.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The player may have chosen another language since.</summary>
    public bool IsOfLanguage => rangeSign == TextFormat.RangeSign;

    public float PreferredWidth { get; private set; }

    public float LineHeight => main.Ascent + main.Descent;

    public float Ascent => main.Ascent;

    public IReadOnlyList<TextLine> Lines => lines;

    public List<Glyph> Glyphs => glyphs;

    public List<ColourSpan> Spans => spans;

    public void Set(string text, Weight weight, bool hasTags)
    {
        // Lines are as high in all weights, so a title takes no more room than a text.
        main = Fonts.Main(Weight.Regular);
        glyphs.Clear();
        lines.Clear();
        spans.Clear();
        rangeSign = TextFormat.RangeSign;
        Text = hasTags ? JoinRanges(Markup.Read(text, spans)) : text;
        var start = 0;
        while (start < Text.Length)
        {
            var end = Text.IndexOf('\n', start);
            if (end < 0)
                end = Text.Length;
            ShapeParagraph(start, end, weight);
            if (end < Text.Length)
                glyphs.Add(new Glyph(main, 0, end, 0, default));
            start = end + 1;
        }
        SpreadAmounts();
        Wrap(float.PositiveInfinity);
        PreferredWidth = 0;
        foreach (var line in lines)
            PreferredWidth = Math.Max(PreferredWidth, line.Width);
    }

    // "5~8" is "about 5" in some languages, so ranges get the sign of the player's, whoever writes them.
    private string JoinRanges(string text)
    {
        if (rangeSign == '~' || !text.Contains('~'))
            return text;
        var letters = text.ToCharArray();
        for (var i = 1; i + 1 < letters.Length; i++)
        {
            if (letters[i] == '~' && char.IsAsciiDigit(letters[i - 1]) && char.IsAsciiDigit(letters[i + 1]))
                letters[i] = rangeSign;
        }
        return new string(letters);
    }

    // "4/8" is as easy to read as "4 / 8", whoever writes it.
    private void SpreadAmounts()
    {
        for (var i = 1; i < glyphs.Count; i++)
        {
            var place = glyphs[i].Place;
            if (place == 0 || place + 1 >= Text.Length || Text[place] != '/' || !char.IsAsciiDigit(Text[place - 1]) || !char.IsAsciiDigit(Text[place + 1]))
                continue;
            glyphs[i - 1] = glyphs[i - 1] with { Advance = glyphs[i - 1].Advance + AroundSlash };
            glyphs[i] = glyphs[i] with { Advance = glyphs[i].Advance + AroundSlash };
        }
    }

    /// <summary>
    /// Paragraphs up to so many lines end a line where a sentence ends, if that takes no more of them. What is left is about
    /// equally long, so that no single word is left for the last one.
    /// </summary>
    public int MostBalanced { get; set; }

    /// <summary>Words stay where they are while others follow.</summary>
    public bool IsTyped { get; set; }

    /// <summary>How many of the lines from the second one up to this one go on with the paragraph above.</summary>
    public int CountContinued(int line)
    {
        var count = 0;
        for (var i = 1; i <= line; i++)
        {
            if (lines[i].First > 0 && !IsBreak(glyphs[lines[i].First - 1]))
                count++;
        }
        return count;
    }

    /// <summary>How far its letters and their marks go down, below 0, and up from where they stand.</summary>
    public (float Low, float High) FindReach(in TextLine line)
    {
        var (low, high) = (0f, 0f);
        for (var i = line.First; i < line.First + line.Count; i++)
        {
            var (bottom, top) = glyphs[i].Face.FindReach(glyphs[i].Id);
            if (Text[glyphs[i].Place] is >= 'Ạ' and <= 'ỹ')
                top = Math.Max(top, TwoMarks);
            (low, high) = (Math.Min(low, bottom + glyphs[i].Offset.Y), Math.Max(high, top + glyphs[i].Offset.Y));
        }
        return (low, high);
    }

    /// <summary>Breaks the text into lines no wider than this.</summary>
    public void Wrap(float width)
    {
        if (width == wrappedAt && lines.Count > 0)
            return;
        wrappedAt = width;
        lines.Clear();
        for (var first = 0; first <= glyphs.Count;)
        {
            var end = first;
            while (end < glyphs.Count && !IsBreak(glyphs[end]))
                end++;
            BreakWell(first, end, width);
            first = end + 1;
        }
    }

    private void BreakWell(int first, int end, float width)
    {
        var above = lines.Count;
        Break(first, end, width);
        var count = lines.Count - above;
        if (count < 2 || count > MostBalanced)
        {
            if (!IsTyped)
                Accompany(above, width);
            return;
        }
        if (FindSentence(first, end, width, above) is not { } next)
        {
            Balance(first, end, width, above);
            return;
        }
        lines.RemoveRange(above, lines.Count - above);
        BreakWell(first, next, width);
        BreakWell(next, end, width);
    }

    // The sentence that can begin a line without one more. Of several it's the one that leaves the lines shortest.
    private int? FindSentence(int first, int end, float width, int above)
    {
        var (count, shortest) = (lines.Count, float.PositiveInfinity);
        int? best = null;
        for (var i = first + 1; i < end; i++)
        {
            if (!LineBreaks.BeginsSentence(Text, glyphs[i].Place))
                continue;
            lines.RemoveRange(above, lines.Count - above);
            Break(first, i, width);
            Break(i, end, width);
            var widest = 0f;
            for (var line = above; line < lines.Count; line++)
                widest = Math.Max(widest, lines[line].Width);
            if (lines.Count <= count && widest < shortest)
                (best, shortest) = (i, widest);
        }
        if (best is null)
        {
            lines.RemoveRange(above, lines.Count - above);
            Break(first, end, width);
        }
        return best;
    }

    private void Break(int first, int end, float width)
    {
        do
        {
            var next = FindEnd(first, end, width);
            lines.Add(new TextLine(first, next - first, Measure(first, next)));
            first = next;
        } while (first < end);
    }

    /// <summary>How far right of its line's start the letter at this place of the text begins.</summary>
    public float FindX(TextLine line, int place)
    {
        var x = 0f;
        for (var i = line.First; i < line.First + line.Count && glyphs[i].Place < place; i++)
            x += glyphs[i].Advance;
        return x;
    }

    /// <summary>The line that shows the caret before the letter at this place.</summary>
    public int FindLine(int place)
    {
        for (var i = lines.Count - 1; i > 0; i--)
        {
            if (PlaceOf(lines[i].First) <= place)
                return i;
        }
        return 0;
    }

    /// <summary>The place in the text nearest to a distance from the line's start.</summary>
    public int FindPlace(TextLine line, float x)
    {
        for (var i = line.First; i < line.First + line.Count; i++)
        {
            // Marks stand on the letter before them and take no room of their own.
            if (glyphs[i].Advance > 0 && x < glyphs[i].Advance / 2)
                return glyphs[i].Place;
            x -= glyphs[i].Advance;
        }
        return PlaceOf(line.First + line.Count);
    }

    /// <summary>How many glyphs of a line fit if others follow that are this wide.</summary>
    public int CountFitting(TextLine line, float width)
    {
        var used = 0f;
        for (var i = 0; i < line.Count; i++)
        {
            used += glyphs[line.First + i].Advance;
            if (used > width + Tolerance)
                return i;
        }
        return line.Count;
    }

    private int PlaceOf(int glyph) => glyph < glyphs.Count ? glyphs[glyph].Place : Text.Length;

    private bool IsBreak(Glyph glyph) => Text[glyph.Place] == '\n';

    private float Measure(int first, int end)
    {
        while (end > first && LineBreaks.IsSpace(Text[glyphs[end - 1].Place]))
            end--;
        var width = 0f;
        for (var i = first; i < end; i++)
            width += glyphs[i].Advance;
        return width;
    }

    private int FindEnd(int first, int end, float width)
    {
        var used = 0f;
        for (var i = first; i < end; i++)
        {
            var glyph = glyphs[i];
            used += glyph.Advance;
            if (used <= width + Tolerance || LineBreaks.IsSpace(Text[glyph.Place]) || i == first)
                continue;
            return FindBreak(first, i, used, width);
        }
        return end;
    }

    // Where the line ends if its glyphs up to this one are wider than it may be.
    private int FindBreak(int first, int last, float used, float width)
    {
        var (good, weak) = (-1, -1);
        for (var i = last; i > first && good < 0; i--)
        {
            used -= glyphs[i].Advance;
            if (glyphs[i - 1].Place == glyphs[i].Place)
                continue;
            var kind = LineBreaks.Before(Text, glyphs[i].Place);
            if (kind == LineBreak.Good)
                good = i;
            else if (kind == LineBreak.Weak && weak < 0)
                weak = i;
        }
        // Rather a ragged line than a word torn apart, unless most of the line would stay empty.
        if (good >= 0 && (weak < 0 || used > width * 0.6f))
            return good;
        if (weak >= 0)
            return weak;
        while (last > first + 1 && glyphs[last].Advance == 0)
            last--;
        return last;
    }

    private void ShapeParagraph(int start, int end, Weight weight)
    {
        var from = start;
        FontFace? face = null;
        for (var i = start; i < end; i++)
        {
            int letter = Text[i];
            if (TextSign.Find(Text[i]) is not null)
            {
                face?.Shape(Text, from, i - from, glyphs);
                var lead = i > start && char.IsWhiteSpace(Text[i - 1]) ? TextSign.Lead : 0;
                glyphs.Add(new Glyph(main, 0, i, lead + TextSign.Side, new Vector2(lead, 0)));
                (face, from) = (null, i + 1);
                continue;
            }
            var isPair = char.IsHighSurrogate(Text[i]) && i + 1 < end && char.IsLowSurrogate(Text[i + 1]);
            if (isPair)
                letter = char.ConvertToUtf32(Text[i], Text[i + 1]);
            if (face is null || letter != ' ' && !LineBreaks.IsMark(letter))
            {
                var wanted = Fonts.Find(letter, weight);
                if (face is not null && wanted != face)
                {
                    face.Shape(Text, from, i - from, glyphs);
                    from = i;
                }
                face = wanted;
            }
            if (isPair)
                i++;
        }
        face?.Shape(Text, from, end - from, glyphs);
    }
}
