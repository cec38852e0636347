using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Tells or asks something. The answer runs first, then the dialog goes, unless the answer has led to the next question. Each question ends
/// exactly once: by a button, or because nobody can answer it any more.
/// </summary>
public partial class UIMessageDialog : UIBase, IKeyTaker
{
    private const double SecondsToRead = 2;

    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Button? buttonOkay;
    public Button? buttonYes;
    public Button? buttonNo;
    public Button? buttonCancel;

    // On the buttons of those names, which may say what they do instead.
    [Authored] private LocalizedTextUI? textYes;
    [Authored] private LocalizedTextUI? textNo;
    [Authored] private LocalizedTextUI? textCancel;

    private Action? _onClickOkay;
    private Action? _onClickYes;
    private Action? _onClickNo;
    private Action? _onClickCancel;
    private Action? _onGone;
    private int asked;
    private double end;
    private Button? first;
    private InputField? interrupted;

    public string Title { get => uiTextTitle?.text ?? ""; set => uiTextTitle?.text = value; }

    public string Description { get => uiTextDescription?.text ?? ""; set => uiTextDescription?.text = value; }

    public bool ShowButtonOkay { get => IsShown(buttonOkay); set => buttonOkay?.GameObject.SetActive(value); }

    public bool ShowButtonYes { get => IsShown(buttonYes); set => buttonYes?.GameObject.SetActive(value); }

    public bool ShowButtonNo { get => IsShown(buttonNo); set => buttonNo?.GameObject.SetActive(value); }

    public bool ShowButtonCancel { get => IsShown(buttonCancel); set => buttonCancel?.GameObject.SetActive(value); }

    /// <summary>It waits for a choice, not only to be read.</summary>
    public bool IsQuestion => IsVisible() && (ShowButtonYes || ShowButtonNo || ShowButtonCancel);

    /// <summary>Of what it's about, if others may end that before the answer.</summary>
    public Func<bool>? IsStillAsked { get; set; }

    /// <param name="onGone">
    /// Runs in place of an answer when there will be none: something else came up, or the game is over. Whoever leaves something behind while
    /// he asks puts it right here. It asks nothing itself.
    /// </param>
    public void Show(
        string title,
        string description,
        bool showButtonOkay = true,
        bool showButtonYes = false,
        bool showButtonNo = false,
        bool showButtonCancel = false,
        Action? onClickOkay = null,
        Action? onClickYes = null,
        Action? onClickNo = null,
        Action? onClickCancel = null,
        string yes = "TEXT_YES",
        string cancel = "TEXT_CANCEL",
        Action? onGone = null,
        string no = "TEXT_NO"
    )
    {
        Drop();
        Write(textYes, yes);
        Write(textNo, no);
        Write(textCancel, cancel);
        (Title, Description) = (title, description);
        (ShowButtonOkay, ShowButtonYes, ShowButtonNo, ShowButtonCancel) = (showButtonOkay, showButtonYes, showButtonNo, showButtonCancel);
        (_onClickOkay, _onClickYes, _onClickNo, _onClickCancel) = (onClickOkay, onClickYes, onClickNo, onClickCancel);
        _onGone = onGone;
        HideDanger();
        end = double.PositiveInfinity;
        IsStillAsked = null;
        asked++;
        Show();
        interrupted = InputField.Active ?? interrupted;
        // Enter belongs to the question now, not to the button that has led to it.
        first = FirstShown(buttonOkay, buttonYes, buttonCancel, buttonNo);
        first?.TakeFocus();
        Brevant.UIManager.Instance?.SetActiveCursor(true);
    }

    /// <summary>Only to be read, and gone soon.</summary>
    public void ShowShortly(string title, string description)
    {
        Show(title, description);
        end = Time.UnscaledNow + SecondsToRead;
    }

    /// <summary>Nobody can answer any more.</summary>
    public void End()
    {
        Hide();
        Drop();
    }

    public void TakeKeys()
    {
        if (UIStackManager.IsGivenUp)
            FirstShown(buttonCancel, buttonNo, buttonOkay)?.Press();
    }

    public void OnClickOkay() => Answer(_onClickOkay);

    public void OnClickYes() => Answer(_onClickYes);

    public void OnClickNo() => Answer(_onClickNo);

    public void OnClickCancel() => Answer(_onClickCancel);

    protected override void OnEnabled()
    {
        buttonOkay?.onClick.AddOnce(OnClickOkay);
        buttonYes?.onClick.AddOnce(OnClickYes);
        buttonNo?.onClick.AddOnce(OnClickNo);
        buttonCancel?.onClick.AddOnce(OnClickCancel);
        buttonDanger?.onClick.AddOnce(OnClickDanger);
        KeyTakers.Add(this);
    }

    protected override void OnDisabled()
    {
        KeyTakers.Remove(this);
        GoOnTyping();
    }

    protected override void OnFrame()
    {
        if (IsStillAsked?.Invoke() == false)
        {
            End();
            return;
        }
        if (Time.UnscaledNow > end)
        {
            OnClickOkay();
            return;
        }
        // What opens behind it may have taken the focus.
        if (Focus.Current?.Transform.IsWithin(Transform) != true)
            first?.TakeFocus();
    }

    // Whoever was writing when it came would press hotkeys with the rest of his line.
    private void GoOnTyping()
    {
        if (interrupted.Exists() && interrupted.GameObject.ActiveInHierarchy && !Focus.IsTyping)
        {
            interrupted.Activate();
            interrupted.MoveTextEnd(false);
        }
        interrupted = null;
    }

    private static void Write(LocalizedTextUI? text, string key)
    {
        text?.key = key;
        text?.SetLocalizedText();
    }

    private static bool IsShown(Button? button) => button is not null && button.GameObject.ActiveSelf;

    private static Button? FirstShown(params ReadOnlySpan<Button?> buttons)
    {
        foreach (var button in buttons)
        {
            if (IsShown(button))
                return button;
        }
        return null;
    }

    private void Answer(Action? chosen)
    {
        var question = asked;
        _onGone = null;
        chosen?.Invoke();
        if (question == asked)
            Hide();
    }

    private void Drop()
    {
        var gone = _onGone;
        _onGone = null;
        gone?.Invoke();
    }
}
