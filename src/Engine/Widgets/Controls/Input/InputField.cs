/*
 * Holds a field's text and settings, and begins and ends its editing. A click, press, submit or
 * focus leads to Activate, which ends the edit of the field before it, since the static Active has
 * room for one. Losing focus, being disabled, Enter and Escape lead to End, which reports through
 * onEndEdit. A new text passes through Change, which fits it to line type and limit, clamps caret
 * and anchor, and has Show bring the label up to date before listeners are told.
 */
using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>A text that the player types.</summary>
[NeedsTransform(typeof(RectTransform))]
public partial class InputField : Selectable, IPointerClick, IDrag, ISubmit
{
    private const char Hidden = '•';

    /// <summary>Passes the new text.</summary>
    public AuthoredEvent<string> onValueChanged = new();

    /// <summary>Passes the text once the player is done: by Enter, Escape or a click elsewhere.</summary>
    public AuthoredEvent<string> onEndEdit = new();

    [Authored] private string text = "";
    [Authored] private Label label = null!;
    [Authored] private Graphic? placeholder;
    [Authored] private TextMarks? marks;
    [Authored] private ContentType contentType;
    [Authored] private InputType inputType;
    [Authored] private LineType lineType;
    [Authored] private int characterLimit;

    /// <summary>
    /// The text as Activate found it; Escape puts it back.
    /// </summary>
    private string textBefore = "";

    /// <summary>The one that is being typed into.</summary>
    public static InputField? Active { get; private set; }

    /// <summary>Setting it tells the listeners if it is another text.</summary>
    public string Text { get => text; set => Change(value ?? "", isSilent: false); }

    public bool IsFocused => Active == this;

    /// <summary>Escape has ended the last typing.</summary>
    public bool WasGivenUp { get; private set; }

    public Graphic? Placeholder => placeholder;

    public Label Label => label;

    public ContentType ContentType
    {
        get => contentType;
        set
        {
            // The text already there isn't filtered again; the new type counts for how it is shown
            // and for what is typed next.
            contentType = value;
            Show();
        }
    }

    /// <summary>Counts only for <see cref="ContentType.Custom"/>.</summary>
    public InputType InputType
    {
        get => inputType;
        set
        {
            inputType = value;
            Show();
        }
    }

    public LineType LineType
    {
        get => lineType;
        set
        {
            lineType = value;
            Show();
        }
    }

    public bool IsMultiLine => lineType != LineType.SingleLine;

    /// <summary>0 for no limit.</summary>
    public int CharacterLimit { get => characterLimit; set => characterLimit = Math.Max(0, value); }

    /// <summary>
    /// Differs from Text only in not raising onValueChanged; limit, line breaks, caret and label
    /// are treated alike.
    /// </summary>
    public void SetSilently(string value) => Change(value ?? "", isSilent: true);

    /// <summary>The player types here from now on.</summary>
    public void Activate()
    {
        if (Active == this || !CanBeUsed)
            return;
        // Must come before Active changes, because End does nothing for a field that isn't the
        // active one.
        Active?.Deactivate();
        Active = this;
        textBefore = text;
        // Active is already set, so if this leads to OnFocus, the Activate called there returns at
        // once.
        if (Focus.Current != GameObject)
            Focus.Set(GameObject);
        Refresh();
        (anchor, caret) = (0, text.Length);
        ShowCaret();
    }

    public void Deactivate() => End(isGivenUp: false);

    public void MoveTextStart(bool shift) => MoveCaret(0, shift);

    public void MoveTextEnd(bool shift) => MoveCaret(text.Length, shift);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            Activate();
    }

    public void OnSubmit() => Activate();

    public override void OnPointerDown(PointerEvent pointer)
    {
        // Read before the base call, which may move the focus here and so activate the field.
        var wasActive = Active == this;
        base.OnPointerDown(pointer);
        if (pointer.Button != MouseButton.Left || !CanBeUsed)
            return;
        Activate();
        // The first press selects everything, the next ones place the caret.
        if (wasActive)
            MoveCaret(FindPlace(pointer.Position), Keyboard.IsHeld(Key.LeftShift));
    }

    /// <summary>
    /// The anchor stays where it is, so dragging stretches the selection.
    /// </summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (Active == this)
            MoveCaret(FindPlace(pointer.Position), keepsAnchor: true);
    }

    public override void OnFocus()
    {
        base.OnFocus();
        Activate();
    }

    public override void OnBlur()
    {
        base.OnBlur();
        Deactivate();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        marks?.Follow(this);
        Show();
    }

    protected override void OnDisabled()
    {
        Deactivate();
        base.OnDisabled();
    }

    protected override bool ShowsFocus => IsFocused;

    /// <summary>
    /// Unlike End, this drops the references without raising onEndEdit.
    /// </summary>
    internal static new void Reset() => Active = entered = null;

    /// <summary>
    /// Decides both whether Show masks the text and whether it may be copied or cut.
    /// </summary>
    private bool IsSecret => contentType is ContentType.Password or ContentType.Pin || contentType == ContentType.Custom && inputType == InputType.Password;

    /// <summary>
    /// Active is cleared first, so that a listener that calls Deactivate finds nothing left to end.
    /// After Escape, onValueChanged comes before onEndEdit if the text had been altered.
    /// </summary>
    private void End(bool isGivenUp)
    {
        if (Active != this)
            return;
        Active = null;
        WasGivenUp = isGivenUp;
        if (isGivenUp)
            Text = textBefore;
        (anchor, caret) = (text.Length, text.Length);
        Refresh();
        // Needed even if the text is unchanged: now that the field isn't active, ShowCaret moves a
        // long line back to its start.
        Show();
        onEndEdit.Invoke(text);
    }

    private void Change(string value, bool isSilent)
    {
        // A Windows line break becomes one space, not two: "a\r\nb" turns into "a b".
        if (lineType == LineType.SingleLine && value.AsSpan().ContainsAny('\n', '\r'))
            value = value.Replace("\r", "").Replace('\n', ' ');
        // Never cuts through a surrogate pair: with limit 3, two letters and an emoji are cut to
        // the two letters.
        if (characterLimit > 0 && value.Length > characterLimit)
            value = value[..(char.IsHighSurrogate(value[characterLimit - 1]) ? characterLimit - 1 : characterLimit)];
        // Compared only after fitting, so a value that is cut down to the present text raises no
        // event.
        if (value == text)
            return;
        text = value;
        (anchor, caret) = (Math.Min(anchor, text.Length), Math.Min(caret, text.Length));
        Show();
        if (!isSilent)
            onValueChanged.Invoke(text);
    }

    private void Show()
    {
        if (label is null)
            return;
        label.IsTyped = true;
        label.HasTags = false;
        label.Wraps = IsMultiLine;
        if (IsMultiLine)
            label.Alignment = Anchor.TopLeft;
        // One dot for each char, so that places in the label are also places in the text.
        label.Text = IsSecret ? new string(Hidden, text.Length) : text;
        placeholder?.GameObject.SetActive(text.Length == 0);
        ShowCaret();
    }

    /// <summary>
    /// Goes down while the point is below a line's bottom, so a point above the text falls to the
    /// first line and one beneath it to the last. Dividing by the size undoes the scaling used in
    /// DrawMarks.
    /// </summary>
    private int FindPlace(Vector2 pixel)
    {
        var layout = label.Shaped;
        var at = label.Rect.ToLocalPoint(pixel);
        var size = label.ShownSize;
        var line = 0;
        while (line + 1 < layout.Lines.Count && at.Y < label.FindStart(line).Y - (layout.LineHeight - layout.Ascent) * size)
            line++;
        return layout.FindPlace(layout.Lines[line], (at.X - label.FindStart(line).X) / size);
    }
}
