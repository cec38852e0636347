using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Text. Its widths are there without a window, too.</summary>
public class Label : Graphic
{
    private const string Dots = "…";
    private const float SizeStep = 0.5f;

    // Lines. More than that fill their width, like a page.
    private const int ShortText = 4;

    // Else marks would touch what hangs down from the line above.
    private const float SpacingOfMarks = 1.08f;

    // Of the signs on what can't be used.
    private const float PaleSign = 0.4f;

    // Of the height of a row, for what goes on with the one above: it must not look like another entry.
    private const float Continued = 18 / 22f;

    private const float GroundEdge = 3;
    private const float GroundMark = 1.5f; // above and below what is higher or lower than a digit
    private const float DigitHeight = 0.72f;

    private static readonly Vector2[] around =
        [new(1, 0), new(0.7f, 0.7f), new(0, 1), new(-0.7f, 0.7f), new(-1, 0), new(-0.7f, -0.7f), new(0, -1), new(0.7f, -0.7f)];

    private static readonly TextLayout[] dots = new TextLayout[Enum.GetValues<Weight>().Length];

    [Authored] private string text = "";
    [Authored] private float size = 16;
    [Authored] private Weight weight;
    [Authored] private Anchor alignment = Anchor.TopLeft;
    [Authored] private bool wraps = true;
    [Authored] private bool fillsLines; // with as many words as fit, where lines come one after the other like in a chat
    [Authored] private bool isCut;
    [Authored] private bool hasTags = true;
    [Authored] private bool hasOneColour;
    [Authored] private float smallest;
    [Authored] private float lineSpacing = 1;
    [Authored] private float rowHeight; // above 0 each line takes that much, whatever the size of its letters
    [Authored] private Colour shadow = Colour.Clear;
    [Authored] private float outline; // so far the shadow reaches all around, where the ground has many colours
    [Authored] private Sprite? ground; // behind each line, where pictures would swallow it

    private readonly TextLayout layout = new();
    private int shownLetters = int.MaxValue;
    private bool isTyped;
    private bool isShaped;
    private Vector2 fittedTo = new(-1);
    private float fittedSize;
    private float fittedSpacing = 1;

    /// <summary>The language puts marks above marks. If there is room, lines are further apart.</summary>
    public static bool HasHighMarks { get; set; }

    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    /// <summary>Height of the letters in units.</summary>
    public float Size { get => size; set => Change(ref size, value); }

    private bool IsShaped => isShaped && layout.IsOfLanguage;

    private float WantedSpacing => HasHighMarks ? lineSpacing * SpacingOfMarks : lineSpacing;

    public Weight Weight { get => weight; set => Change(ref weight, value); }

    public Anchor Alignment { get => alignment; set => Change(ref alignment, value); }

    /// <summary>What doesn't fit is left out, with dots in its place.</summary>
    public bool IsCut { get => isCut; set => Change(ref isCut, value); }

    /// <summary>Dots stand for what has no room.</summary>
    public bool IsShortened
    {
        get
        {
            if (!isCut)
                return false;
            var used = Fit();
            if (CountShownLines(used) < layout.Lines.Count)
                return true;
            foreach (var line in layout.Lines)
            {
                if (line.Width * used > Rect.Width + 0.01f * used)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Off: only line breaks in the text begin a new line.</summary>
    public bool Wraps { get => wraps; set => Change(ref wraps, value); }

    /// <summary>The player is writing it: what stands there must not move.</summary>
    internal bool IsTyped { set => Change(ref isTyped, value); }

    /// <summary>Without tags.</summary>
    public int LetterCount => Shaped.Text.Length;

    /// <summary>Those that are still to come keep their room, so that nothing moves while they appear.</summary>
    public int ShownLetters { get => Math.Min(shownLetters, LetterCount); set => Redraw(ref shownLetters, value); }

    /// <summary>Off: tags are shown as they are written, for texts of other players.</summary>
    public bool HasTags { get => hasTags; set => Change(ref hasTags, value); }

    /// <summary>Colours that tags give don't count, as on gold, where few can be read.</summary>
    public bool HasOneColour { get => hasOneColour; set => Change(ref hasOneColour, value); }

    /// <summary>Above 0 the letters shrink as far as this if the text doesn't fit otherwise.</summary>
    public float Smallest { get => smallest; set => Change(ref smallest, value); }

    /// <summary>Drawn a little lower, for text over the world.</summary>
    public Colour Shadow { get => shadow; set => Redraw(ref shadow, value); }

    /// <summary>Without any wrapping.</summary>
    public float PreferredWidth => Shaped.PreferredWidth * size;

    /// <summary>Of the longest line, now that they are wrapped.</summary>
    public float ShownWidth
    {
        get
        {
            var shown = Fit();
            var widest = 0f;
            for (var i = 0; i < layout.Lines.Count; i++)
                widest = Math.Max(widest, layout.Lines[i].Width);
            return widest * shown;
        }
    }

    /// <summary>In the present width.</summary>
    public float PreferredHeight => GetPreferredHeight(Rect.Width);

    /// <summary>The size that the letters have now that they fit.</summary>
    public float ShownSize => Fit();

    /// <summary>Of the first letter.</summary>
    public Colour FirstColour => Shaped.Spans is [{ From: 0, Colour: { } own }, ..] ? own : Colour;

    /// <summary>The size a text would take in a label like this.</summary>
    public Vector2 MeasureText(string other, float width = float.PositiveInfinity)
    {
        var measured = new TextLayout();
        measured.Set(other, weight, hasTags);
        measured.Wrap(wraps ? width / size : float.PositiveInfinity);
        var widest = 0f;
        foreach (var line in measured.Lines)
            widest = Math.Max(widest, line.Width);
        return new Vector2(widest * size, rowHeight > 0 ? HeightOfRows(measured, measured.Lines.Count) : measured.LineHeight * (1 + (measured.Lines.Count - 1) * WantedSpacing) * size);
    }

    public float GetPreferredHeight(float width)
    {
        Shaped.Wrap(wraps ? width / size : float.PositiveInfinity);
        return HeightOf(layout.Lines.Count, WantedSpacing, size);
    }

    // A number may get another digit.
    internal override int SpareRectangles => (shadow.A <= 0 ? 1 : outline > 0 ? around.Length + 1 : 2) * (4 - layout.Glyphs.Count % 4);

    internal TextLayout Shaped
    {
        get
        {
            if (!IsShaped)
            {
                layout.IsTyped = isTyped;
                layout.MostBalanced = isTyped || fillsLines ? 0 : alignment.X == 0.5f ? int.MaxValue : isCut ? 0 : ShortText;
                layout.Set(text, weight, hasTags);
                if (hasOneColour)
                    layout.Spans.Clear();
                isShaped = true;
                fittedTo = new Vector2(-1);
            }
            return layout;
        }
    }

    /// <summary>The start of a line's base, counted from the pivot.</summary>
    internal Vector2 FindStart(int line)
    {
        var used = Fit();
        var area = Rect.Rect;
        var height = HeightOf(layout.Lines.Count, fittedSpacing, used);
        var top = area.Top - (area.Height - height) * (1 - alignment.Y);
        var above = rowHeight > 0 ? (rowHeight - layout.LineHeight * used) / 2 + HeightOfRows(layout, line + 1) - rowHeight : layout.LineHeight * fittedSpacing * used * line;
        return new Vector2(
            area.X + (area.Width - layout.Lines[line].Width * used) * alignment.X,
            top - above - layout.Ascent * used
        );
    }

    protected override void Draw(Painter painter)
    {
        var used = Fit();
        if (layout.Glyphs.Count == 0)
            return;
        var pen = new LetterPainter(painter, used);
        var count = CountShownLines(used);
        for (var i = 0; i < count && ground is not null; i++)
            SpritePainter.Draw(painter, FindGround(i, used), ground, Colour.White.WithAlpha(Shown.A));
        if (shadow.A > 0 && outline > 0)
        {
            // Its copies lie on each other and would stay dark long after the letters have faded.
            var strength = painter.Opacity * painter.Opacity;
            foreach (var side in around)
                DrawLines(pen, count, side * outline, isShadow: true, strength);
        }
        else if (shadow.A > 0)
        {
            DrawLines(pen, count, new Vector2(0, -Math.Max(1, used / 16)), isShadow: true);
        }
        DrawLines(pen, count, default, isShadow: false);
    }

    private int CountShownLines(float used)
    {
        var count = layout.Lines.Count;
        while (isCut && count > 1 && HeightOf(count, fittedSpacing, used) > Rect.Height + 0.01f * used)
            count--;
        return count;
    }

    private Rectangle FindGround(int line, float used)
    {
        var start = FindStart(line);
        var (low, high) = layout.FindReach(layout.Lines[line]);
        low = Math.Min(-GroundEdge, low * used - GroundMark);
        high = Math.Max(used * DigitHeight + GroundEdge, high * used + GroundMark);
        return new Rectangle(start.X - GroundEdge, start.Y + low, layout.Lines[line].Width * used + GroundEdge * 2, high - low);
    }

    private void DrawLines(LetterPainter pen, int count, Vector2 shift, bool isShadow, float strength = 1)
    {
        var span = 0;
        var isPale = Drawn.Place.IsPale;
        var ink = isPale ? Theme.Faint.WithAlpha(Shown.A) : Shown;
        var colour = isShadow ? shadow.WithAlpha(shadow.A * ink.A * strength) : ink;
        var current = colour;
        for (var i = 0; i < count; i++)
        {
            var line = layout.Lines[i];
            var start = FindStart(i) + shift;
            var room = Rect.Width / pen.Size;
            var isTooLong = isCut && (line.Width > room + 0.01f || i == count - 1 && count < layout.Lines.Count);
            var end = line.First + line.Count;
            if (isTooLong)
            {
                end = line.First + layout.CountFitting(line, room - DotsFor(weight).PreferredWidth);
                if (line.Width > room)
                    start.X = Rect.Rect.X;
            }
            pen.MoveTo(start);
            for (var g = line.First; g < end; g++)
            {
                var glyph = layout.Glyphs[g];
                if (glyph.Place >= shownLetters)
                    return;
                while (span < layout.Spans.Count && layout.Spans[span].From <= glyph.Place)
                {
                    // A tag's colour fades and darkens with the label.
                    current = isShadow || layout.Spans[span].Colour is not { } own
                        ? colour
                        : Colour.Mix(own, Theme.Faint, isPale ? 0.5f : 0) * Tint * new Colour(1, 1, 1, Colour.A);
                    if (layout.Spans[span++].IsKey && !isShadow && TextSign.Find(TextSign.Key) is { } cap)
                        pen.DrawBehind(cap.Sign, MeasureSpan(g, span), Colour.White.WithAlpha(current.A));
                }
                if (TextSign.Find(layout.Text[glyph.Place]) is { } sign)
                {
                    var dark = IsDark(current) ? sign.Dark : null;
                    pen.Draw(
                        dark ?? sign.Sign, glyph,
                        isShadow ? Colour.Clear : dark is not null ? current : Colour.White.WithAlpha(current.A * (isPale ? PaleSign : 1)));
                }
                else
                    pen.Draw(glyph, current);
            }
            if (!isTooLong)
                continue;
            foreach (var dot in DotsFor(weight).Glyphs)
                pen.Draw(dot, current);
        }
    }

    // From one of its letters on.
    private float MeasureSpan(int first, int next)
    {
        var width = 0f;
        for (var g = first; g < layout.Glyphs.Count && (next >= layout.Spans.Count || layout.Glyphs[g].Place < layout.Spans[next].From); g++)
            width += layout.Glyphs[g].Advance;
        return width;
    }

    // Dark letters stand on gold or paper, on which a coin would be lost.
    private static bool IsDark(Colour ink) => ink.R + ink.G + ink.B < 1;

    private static TextLayout DotsFor(Weight weight)
    {
        if (dots[(int)weight] is { } known)
            return known;
        var made = dots[(int)weight] = new TextLayout();
        made.Set(Dots, weight, false);
        return made;
    }

    private float HeightOf(int lines, float spacing, float used) => rowHeight > 0 ? HeightOfRows(layout, lines) : layout.LineHeight * (1 + (lines - 1) * spacing) * used;

    private float HeightOfRows(TextLayout text, int lines) => rowHeight * (lines - (1 - Continued) * text.CountContinued(lines - 1));

    /// <summary>Wraps the text for the present rectangle and says how large its letters are.</summary>
    private float Fit()
    {
        var room = Rect.Size;
        if (IsShaped && fittedTo == room)
        {
            layout.Wrap(wraps ? room.X / fittedSize : float.PositiveInfinity);
            return fittedSize;
        }
        _ = Shaped;
        (fittedTo, fittedSize) = (room, size);
        if (smallest > 0 && smallest < size && !Fits(size, room))
        {
            var (low, high) = (0, (int)((size - smallest) / SizeStep));
            while (low < high)
            {
                var middle = (low + high + 1) / 2;
                if (Fits(smallest + middle * SizeStep, room))
                    low = middle;
                else
                    high = middle - 1;
            }
            fittedSize = smallest + low * SizeStep;
        }
        layout.Wrap(wraps ? room.X / fittedSize : float.PositiveInfinity);
        fittedSpacing = HeightOf(layout.Lines.Count, WantedSpacing, fittedSize) <= room.Y + 0.5f ? WantedSpacing : lineSpacing;
        return fittedSize;
    }

    private bool Fits(float tried, Vector2 room)
    {
        layout.Wrap(wraps ? room.X / tried : float.PositiveInfinity);
        if (HeightOf(layout.Lines.Count, lineSpacing, tried) > room.Y + 0.01f)
            return false;
        foreach (var line in layout.Lines)
        {
            if (line.Width * tried > room.X + 0.01f)
                return false;
        }
        return true;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        isShaped = false;
        if (GameObject is null || Transform is not RectTransform rect)
            return;
        Redraw();
        rect.MarkForLayout();
    }
}
