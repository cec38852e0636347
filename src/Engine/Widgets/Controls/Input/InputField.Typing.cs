/*
 * Turns a frame's keys into edits, selections and caret moves of the active field, and draws its
 * selection and caret. TakeKeys hands the keys to the field in Active, whose TakeOwnKeys works
 * through shortcuts, letters, deletions and moves before Escape or Enter. Edits come together in
 * Insert, which filters what is added and sets Text; moves come together in MoveCaret. Both finish
 * in ShowCaret, which restarts the blinking and scrolls a single line. Caret and anchor are
 * indices into the text, counted in chars, and are equal when nothing is selected.
 */
using System.Globalization;
using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

public partial class InputField
{
    private const float Blink = 0.5f;
    private const float CaretWidth = 1.5f;
    private const float BesideLetter = 2;

    private static readonly Colour selection = new(1, 1, 1, 0.25f);

    // Whose text the last Enter has ended.
    private static InputField? entered;
    private static int enteredFrame;

    /// <summary>
    /// The end of the selection that moves; the anchor is the end that stays. Change and MoveCaret
    /// hold them within 0 and text.Length, because both are used to slice the text.
    /// </summary>
    private int caret;
    private int anchor;
    private double shownSince;
    private bool wasCaretSeen;

    /// <summary>What is selected lies between these two places in the text.</summary>
    public (int From, int To) Selection => (Math.Min(anchor, caret), Math.Max(anchor, caret));

    /// <summary>
    /// The order of the two counts: in a long enough text Select(5, 2) leaves the caret at 2, while
    /// Selection reads (2, 5).
    /// </summary>
    public void Select(int from, int to)
    {
        anchor = Math.Clamp(from, 0, text.Length);
        MoveCaret(to, keepsAnchor: true);
    }

    /// <summary>In the frame in which Enter has ended this text.</summary>
    public bool WasEntered => entered == this && enteredFrame == Time.Frame;

    /// <summary>The same Enter is let go.</summary>
    public bool WasEnterLetGo => entered == this && (Keyboard.CameUp(Key.Enter) || Keyboard.CameUp(Key.NumpadEnter));

    /// <summary>Before any hook of the game sees them.</summary>
    internal static void TakeKeys()
    {
        // Cleared before the field sees the new press, so that TakeEnter can set it again in this
        // very frame. Until then it outlasts the edit, which WasEnterLetGo relies on.
        if (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter))
            entered = null;
        if (Active is not { } field)
            return;
        if (!field.CanBeUsed || !field.Exists())
            field.Deactivate();
        else
            field.TakeOwnKeys();
    }

    internal void DrawMarks(Painter painter, Colour colour)
    {
        if (Active != this)
            return;
        var layout = label.Shaped;
        var size = label.ShownSize;
        var (from, to) = Selection;
        // Lines are measured from the label but painted from the marks, so each start is moved by
        // the distance between the two.
        var offset = label.Rect.LocalPosition - ((RectTransform)marks!.Transform).LocalPosition;
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var line = layout.Lines[i];
            var start = label.FindStart(i) + new Vector2(offset.X, offset.Y);
            // A line's start lies Ascent below its top. With LineHeight 1.2, Ascent 0.9 and size
            // 20, the bottom is 6 below the start and the height is 24.
            var bottom = start.Y - (layout.LineHeight - layout.Ascent) * size;
            var height = layout.LineHeight * size;
            var (left, right) = (layout.FindX(line, from) * size, layout.FindX(line, to) * size);
            if (right > left && i >= layout.FindLine(from) && i <= layout.FindLine(to))
                painter.Fill(new Rectangle(start.X + left, bottom, right - left, height), selection);
            if (i == layout.FindLine(caret) && IsCaretSeen)
                painter.Fill(new Rectangle(start.X + PlaceCaret(layout.FindX(line, caret) * size), bottom, CaretWidth, height), colour);
        }
    }

    // Clear of the first letter and of the last; between two there is little room.
    private float PlaceCaret(float x) => x <= 0 ? -CaretWidth - BesideLetter : caret == text.Length ? x + BesideLetter : x - CaretWidth / 2;

    private bool TakesLines => lineType == LineType.MultiLineNewline;

    /// <summary>
    /// Seen in the first half of each period of 1: at 1.2 after shownSince the rest is 0.2 and it
    /// shows, at 0.7 it doesn't.
    /// </summary>
    private bool IsCaretSeen => (Time.UnscaledNow - shownSince) % (2 * Blink) < Blink;

    private void TakeOwnKeys()
    {
        var isCtrl = Keyboard.IsHeld(Key.LeftCtrl) || Keyboard.IsHeld(Key.RightCtrl) || Keyboard.IsHeld(Key.LeftMeta);
        var isShift = Keyboard.IsHeld(Key.LeftShift) || Keyboard.IsHeld(Key.RightShift);
        // Before the letters: in a long frame somebody selects all and types at once.
        if (isCtrl)
            TakeShortcuts();
        foreach (var letter in Keyboard.Typed)
        {
            // Control characters are left out here, as Backspace, Enter and the like are read as
            // keys below. A letter beyond U+FFFF becomes two chars, which Insert checks one by
            // one.
            if (letter >= ' ' && letter != 127)
                Insert(char.ConvertFromUtf32(letter));
        }
        // Only the far end of what goes is worked out here; Delete ignores it if something is
        // selected.
        if (Keyboard.WentDownOrRepeats(Key.Backspace))
            Delete(isCtrl ? FindWord(-1) : caret > 0 ? StepBack(caret) : caret);
        if (Keyboard.WentDownOrRepeats(Key.Delete))
            Delete(isCtrl ? FindWord(1) : FindNext(caret));
        // Without Shift or Ctrl, an arrow first collapses a selection to its own side: from 2 to
        // 6, Left lands on 2 and Right on 6.
        if (Keyboard.WentDownOrRepeats(Key.LeftArrow))
            MoveCaret(isCtrl ? FindWord(-1) : !isShift && anchor != caret ? Selection.From : FindBefore(caret), isShift);
        if (Keyboard.WentDownOrRepeats(Key.RightArrow))
            MoveCaret(isCtrl ? FindWord(1) : !isShift && anchor != caret ? Selection.To : FindNext(caret), isShift);
        if (Keyboard.WentDownOrRepeats(Key.UpArrow))
            MoveLine(-1, isShift);
        if (Keyboard.WentDownOrRepeats(Key.DownArrow))
            MoveLine(1, isShift);
        if (Keyboard.WentDown(Key.Home))
            MoveTextStart(isShift);
        if (Keyboard.WentDown(Key.End))
            MoveTextEnd(isShift);
        // The marks are redrawn only when the blinking changes over, not in every frame.
        if (IsCaretSeen != wasCaretSeen)
        {
            wasCaretSeen = IsCaretSeen;
            marks?.Refresh();
        }
        // Comes last, so that letters of the same frame are in the text that Enter ends, or are
        // taken back with the rest by Escape. A held Enter repeats only where it begins new lines.
        if (Keyboard.WentDown(Key.Escape))
            End(isGivenUp: true);
        else if (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter) || TakesLines && Keyboard.WentDownOrRepeats(Key.Enter))
            TakeEnter();
    }

    private void TakeEnter()
    {
        if (TakesLines)
        {
            Insert("\n");
            return;
        }
        (entered, enteredFrame) = (this, Time.Frame);
        // Ends only after entered is set, so that listeners of onEndEdit already find WasEntered
        // true.
        End(isGivenUp: false);
    }

    private void TakeShortcuts()
    {
        if (Keyboard.WentDown(Key.A))
            Select(0, text.Length);
        // Read after Ctrl+A has been handled, so that a copy in the same frame takes the whole
        // text.
        var (from, to) = Selection;
        // A hidden text must not leave the field.
        if ((Keyboard.WentDown(Key.C) || Keyboard.WentDown(Key.X)) && to > from && !IsSecret)
            Clipboard.Text = text[from..to];
        if (Keyboard.WentDown(Key.X) && !IsSecret)
            Insert("");
        if (Keyboard.WentDownOrRepeats(Key.V))
            Insert(Clipboard.Text);
    }

    /// <summary>
    /// Replaces the selection by those chars of added that are allowed, and leaves the caret behind
    /// them. The result is built aside and set once, so listeners hear of a paste as one change.
    /// </summary>
    private void Insert(string added)
    {
        var (from, to) = Selection;
        var result = text.Remove(from, to - from);
        var at = from;
        foreach (var raw in added)
        {
            if (raw == '\r' || raw == '\n' && !IsMultiLine || characterLimit > 0 && result.Length >= characterLimit)
                continue;
            // The filter sees what has been taken so far: "1.2.3" pasted into an empty decimal
            // field becomes "1.23" where the point is the decimal sign.
            var letter = InputFilter.Check(contentType, result, at, raw);
            if (letter != '\0')
                result = result.Insert(at++, letter.ToString());
        }
        (anchor, caret) = (at, at);
        // The caret is placed before this, so that Change can clamp it and listeners find it in
        // its new place.
        Text = result;
        ShowCaret();
    }

    /// <summary>
    /// With nothing selected, the stretch between caret and to becomes the selection, which the
    /// empty Insert then removes. If to is the caret itself, nothing changes.
    /// </summary>
    private void Delete(int to)
    {
        if (anchor == caret)
            anchor = to;
        Insert("");
    }

    private void MoveCaret(int place, bool keepsAnchor)
    {
        caret = Math.Clamp(place, 0, text.Length);
        if (!keepsAnchor)
            anchor = caret;
        ShowCaret();
    }

    /// <summary>
    /// Keeps the caret's x while changing lines. Beyond the first or last line it goes to the start
    /// or end of a multi-line text; in a single line it stays.
    /// </summary>
    private void MoveLine(int lines, bool keepsAnchor)
    {
        var layout = label.Shaped;
        var line = layout.FindLine(caret);
        var next = line + lines;
        if (next < 0 || next >= layout.Lines.Count)
        {
            if (IsMultiLine)
                MoveCaret(next < 0 ? 0 : text.Length, keepsAnchor);
            return;
        }
        MoveCaret(layout.FindPlace(layout.Lines[next], layout.FindX(layout.Lines[line], caret)), keepsAnchor);
    }

    /// <summary>A letter with all its marks counts as one.</summary>
    private int FindNext(int place) => place < text.Length ? place + StringInfo.GetNextTextElementLength(text, place) : place;

    /// <summary>
    /// Text elements can only be measured forwards, so this walks from the start to the last one
    /// that begins before place. For an "e" with a separate accent, place 2 gives 0.
    /// </summary>
    private int FindBefore(int place)
    {
        var at = 0;
        while (at < place && FindNext(at) < place)
            at = FindNext(at);
        return at;
    }

    // Backspace takes the last mark off a letter, so that one can be corrected.
    private int StepBack(int place) => place > 1 && char.IsLowSurrogate(text[place - 1]) ? place - 2 : place - 1;

    /// <summary>
    /// Backwards it stops at the start of a word, forwards at the start of the next. In "ab, cd"
    /// Ctrl+Left goes from 6 to 4 to 0, and Ctrl+Right from 0 to 4.
    /// </summary>
    private int FindWord(int direction)
    {
        var at = caret;
        if (direction < 0)
        {
            while (at > 0 && !char.IsLetterOrDigit(text[at - 1]))
                at--;
            while (at > 0 && char.IsLetterOrDigit(text[at - 1]))
                at--;
            return at;
        }
        while (at < text.Length && char.IsLetterOrDigit(text[at]))
            at++;
        while (at < text.Length && !char.IsLetterOrDigit(text[at]))
            at++;
        return at;
    }

    /// <summary>Shows the caret at once, and moves a line that is too long so far that it can be seen.</summary>
    private void ShowCaret()
    {
        shownSince = Time.UnscaledNow;
        marks?.Refresh();
        if (label?.Transform is not RectTransform { Parent: RectTransform window } own || IsMultiLine)
            return;
        var layout = label.Shaped;
        var room = Math.Max(0, window.Width - CaretWidth); // it may have no size yet
        // Spaces at the end have no width of their own, but the caret stands after them.
        var length = Math.Max(layout.PreferredWidth, layout.FindX(layout.Lines[0], text.Length)) * label.Size;
        // Stays zero for a text that fits or isn't being edited, which brings the line back to its
        // start.
        var (shift, more) = (0f, 0f);
        if (Active == this && length > room)
        {
            var at = layout.FindX(layout.Lines[0], caret) * label.Size;
            // Takes the present shift back out of the anchored position and changes it only as far
            // as the caret needs, leaving no gap after the text. With room 100, length 250 and the
            // caret at 180, it must lie from -150 to -80, so 0 becomes -80. Math.Clamp throws if
            // the limits cross, so length mustn't be less than at.
            shift = Math.Clamp(own.AnchoredPosition.X - own.Pivot.X * own.SizeDelta.X, Math.Max(-at, room - length), room - at);
            more = length - room;
        }
        // As wide as the text: a label whose rectangle has left the window isn't drawn.
        own.SizeDelta = own.SizeDelta with { X = more };
        // The pivot's part makes up for the added width, so that the left edge stands at shift
        // whatever the pivot is.
        own.AnchoredPosition = new Vector2(shift + own.Pivot.X * more, own.AnchoredPosition.Y);
    }
}
