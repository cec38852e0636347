using Engine.Widgets;

namespace Torvane;

// Asking before something that can't be undone. The button says what it does, and no key presses it by chance.
public partial class UIMessageDialog
{
    public Button? buttonDanger;
    public TextWrapper? uiTextDanger;

    private Action? onClickDanger;

    public void ShowDanger(string title, string description, string action, Action onConfirm, Action? onCancel = null)
    {
        Show(title, description, showButtonOkay: false, showButtonCancel: true, onClickCancel: onCancel);
        uiTextDanger?.text = action;
        buttonDanger?.GameObject.SetActive(true);
        onClickDanger = onConfirm;
    }

    public void OnClickDanger() => Answer(onClickDanger);

    private void HideDanger()
    {
        buttonDanger?.GameObject.SetActive(false);
        onClickDanger = null;
    }
}
