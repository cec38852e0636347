/*
 * Shows a dialog that asks for a text, a whole number or a decimal one. Each Show overload sets
 * the texts, hands the question to the shared ValueEntry and calls Open, which clears the extras
 * of the last question. Callers therefore set Subject, IsDanger, IsStillAsked, Describe, Answer
 * and Verb after Show, not before. OnFrame then keeps the description and button in step with the
 * input, and OnClickConfirm closes the dialog once the entry accepts it.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>Asks for a text or a number.</summary>
public partial class UIInputDialog : UIBase, IKeyTaker
{
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public InputFieldWrapper? uiInputField;
    public UISlider? uiSlider;
    public Button? buttonConfirm;
    public TextWrapper? uiTextConfirm;

    [Authored] private OtherLook? lookOfDanger;

    /// <summary>What the answer is for, where the question doesn't name it.</summary>
    [Authored] private TextWrapper? subject;

    private ValueEntry? entry;
    /// <summary>
    /// Counts the questions, so that OnClickConfirm can tell whether a new one was asked meanwhile.
    /// </summary>
    private int asked;
    /// <summary>
    /// The input for which the texts were last worked out; null makes OnFrame do it again.
    /// </summary>
    private string? described;

    public string Title { get => uiTextTitle?.text ?? ""; set => uiTextTitle?.text = value; }

    public string Description { get => uiTextDescription?.text ?? ""; set => uiTextDescription?.text = value; }

    public string InputFieldText { get => uiInputField?.text ?? ""; set => uiInputField?.text = value; }

    public string PlaceHolderText { get => Entry.PlaceHolderText; set => Entry.PlaceHolderText = value; }

    public ContentType ContentType { get => uiInputField?.contentType ?? ContentType.Standard; set => uiInputField?.contentType = value; }

    public int CharacterLimit { get => uiInputField?.characterLimit ?? 0; set => uiInputField?.characterLimit = value; }

    public string Subject
    {
        set
        {
            // An empty text also hides the label's object.
            subject?.text = value;
            subject?.GameObject.SetActive(value.Length > 0);
        }
    }

    /// <summary>The player couldn't undo it.</summary>
    public bool IsDanger { set => lookOfDanger?.IsOn = value; }

    /// <summary>Of what it's about, if that may end before the answer.</summary>
    public Func<bool>? IsStillAsked { get; set; }

    /// <summary>What the amount that stands there means, such as a price.</summary>
    public Func<int, string>? Describe
    {
        get;
        set
        {
            field = value;
            // The new function must be applied even if the input hasn't changed.
            described = null;
        }
    }

    /// <summary>What the button says for the amount that stands there; without it, or if that is empty, "OK".</summary>
    public Func<int, string>? Answer
    {
        get;
        set
        {
            field = value;
            described = null;
            // This also overwrites Verb, so a caller who sets both must set Verb last; OnFrame
            // replaces it again when it applies Answer to a number.
            uiTextConfirm?.text = Usual;
        }
    }

    /// <summary>What the button does, whatever the answer is.</summary>
    public string Verb { set => uiTextConfirm?.text = value; }

    private static string Usual => LocalizeManager.Instance.GetText("TEXT_OK");

    /// <summary>
    /// Made at first use and then kept for all later questions.
    /// </summary>
    private ValueEntry Entry => entry ??= new(uiInputField, uiSlider);

    public void Show(
        string title,
        string description,
        Action<string>? onConfirmText,
        string defaultText = "",
        ContentType contentType = ContentType.Standard,
        int characterLimit = 0,
        string placeHolder = ""
    )
    {
        (Title, Description) = (title, description);
        // The entry is prepared before Open, which marks the text that stands in the field.
        Entry.AskText(onConfirmText, defaultText, contentType, characterLimit, placeHolder);
        Open();
    }

    public void Show(
        string title,
        string description,
        Action<int>? onConfirmInteger,
        int? minAmount = null,
        int? maxAmount = null,
        int defaultAmount = 0,
        string placeHolder = ""
    )
    {
        (Title, Description) = (title, description);
        Entry.AskInteger(onConfirmInteger, minAmount, maxAmount, defaultAmount, placeHolder);
        Open();
    }

    public void Show(
        string title,
        string description,
        Action<float>? onConfirmDecimal,
        float? minAmount = null,
        float? maxAmount = null,
        float defaultAmount = 0,
        string placeHolder = ""
    )
    {
        (Title, Description) = (title, description);
        Entry.AskDecimal(onConfirmDecimal, minAmount, maxAmount, defaultAmount, placeHolder);
        Open();
    }

    public void ValidateIntAmount(string text) => Entry.ValidateIntAmount(text);

    public void ValidateFloatAmount(string text) => Entry.ValidateFloatAmount(text);

    public void OnClickConfirm()
    {
        // Confirming may run a handler that asks the next question in this same dialog. If asked
        // was 4 and is 5 afterwards, hiding would close the new question.
        var question = asked;
        if (Entry.TryConfirm() && question == asked)
            Hide();
    }

    public void TakeKeys()
    {
        // Giving up comes first, so Enter in the same frame confirms nothing. In a field of
        // several lines Enter doesn't confirm, as it belongs to the text.
        if (UIStackManager.IsGivenUp)
            Hide();
        else if ((Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter)) && uiInputField is not { multiLine: true })
            OnClickConfirm();
    }

    protected override void OnEnabled()
    {
        buttonConfirm?.onClick.AddOnce(OnClickConfirm);
        KeyTakers.Add(this);
    }

    /// <summary>
    /// A hidden dialog must not go on taking keys.
    /// </summary>
    protected override void OnDisabled() => KeyTakers.Remove(this);

    protected override void OnFrame()
    {
        // Without a function the result is null, not false, and the dialog stays.
        if (IsStillAsked?.Invoke() == false)
            Hide();
        if (Describe is null && Answer is null || InputFieldText == described)
            return;
        // Noted before parsing, so that input which isn't a number is tried once and not in every
        // frame.
        described = InputFieldText;
        // Empty input or "2.5" isn't a whole number, so the previous texts stay.
        if (!int.TryParse(described, out var amount))
            return;
        // Replaces the description that was given to Show.
        if (Describe is not null)
            Description = Describe(amount);
        if (Answer is not null)
            uiTextConfirm?.text = Answer(amount) is { Length: > 0 } answer ? answer : Usual;
    }

    // What stands there already is marked, so that typing replaces it.
    private void Open()
    {
        // Counted before anything else changes, so a confirmation still running sees that its
        // question is over.
        asked++;
        IsStillAsked = null;
        Describe = null;
        // The setter also puts the usual text back on the button, which removes a Verb left from
        // the last question.
        Answer = null;
        Subject = "";
        Show();
        IsDanger = false; // only now its button has the look in which it was left
        uiInputField?.ActivateInputField();
        uiInputField?.MoveTextStart(false);
        uiInputField?.MoveTextEnd(true);
    }
}
