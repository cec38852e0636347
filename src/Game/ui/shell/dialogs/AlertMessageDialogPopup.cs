/*
 * Shows a message with up to four buttons and runs the action of the one that is pressed. Show
 * sets the texts, buttons and actions and opens the popup; OnEnabled ties the buttons to the
 * OnClick methods, which pass their action to Answer. Answer hides the popup afterwards, unless
 * the action has asked the next question or the popup is closing.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells or asks something, among the studio's popups. An answer may lead to the next question.</summary>
public partial class AlertMessageDialogPopup : BaseDialog
{
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Button? buttonOk;
    public Button? buttonYes;
    public Button? buttonNo;
    public Button? buttonCancel;

    private Action? _onClickOkay;
    private Action? _onClickYes;
    private Action? _onClickNo;
    private Action? _onClickCancel;
    /// <summary>
    /// Counts calls of Show with a question, so that Answer can tell a new one from its own.
    /// </summary>
    private int asked;

    /// <summary>
    /// Without a widget this reads as empty and setting it does nothing.
    /// </summary>
    public string Title { get => uiTextTitle?.text ?? ""; set => uiTextTitle?.text = value; }

    public string Description { get => uiTextDescription?.text ?? ""; set => uiTextDescription?.text = value; }

    public bool ShowButtonOkay { get => IsShown(buttonOk); set => buttonOk?.GameObject.SetActive(value); }

    public bool ShowButtonYes { get => IsShown(buttonYes); set => buttonYes?.GameObject.SetActive(value); }

    public bool ShowButtonNo { get => IsShown(buttonNo); set => buttonNo?.GameObject.SetActive(value); }

    public bool ShowButtonCancel { get => IsShown(buttonCancel); set => buttonCancel?.GameObject.SetActive(value); }

    /// <summary>
    /// Actions left out become null, so none stays from the question before.
    /// </summary>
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
        Action? onClickCancel = null
    )
    {
        (Title, Description) = (title, description);
        (ShowButtonOkay, ShowButtonYes, ShowButtonNo, ShowButtonCancel) = (showButtonOkay, showButtonYes, showButtonNo, showButtonCancel);
        (_onClickOkay, _onClickYes, _onClickNo, _onClickCancel) = (onClickOkay, onClickYes, onClickNo, onClickCancel);
        asked++;
        Show(true);
    }

    public void OnClickOkay() => Answer(_onClickOkay);

    public void OnClickYes() => Answer(_onClickYes);

    public void OnClickNo() => Answer(_onClickNo);

    public void OnClickCancel() => Answer(_onClickCancel);

    protected override void OnEnabled()
    {
        buttonOk?.onClick.AddOnce(OnClickOkay);
        buttonYes?.onClick.AddOnce(OnClickYes);
        buttonNo?.onClick.AddOnce(OnClickNo);
        buttonCancel?.onClick.AddOnce(OnClickCancel);
    }

    /// <summary>
    /// Looks at the button's own switch, so it can be true even while the popup itself is hidden.
    /// </summary>
    private static bool IsShown(Button? button) => button is not null && button.GameObject.ActiveSelf;

    private void Answer(Action? chosen)
    {
        // Taken before the action: if that calls Show, asked goes from 3 to 4 and the popup stays
        // open.
        var question = asked;
        chosen?.Invoke();
        if (question == asked && !IsClosing)
            Hide();
    }
}
