/*
 * Shows a title, a description and the buttons that a caller sets up through the Set methods.
 * OnAwake hides the green and yellow buttons and gives all three Close as a listener, so the Set
 * methods have to come after it: they show a button again and add the caller's callback behind
 * Close. OnClose ends in ResetAllButtons, which empties the dialog.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>A message with up to three buttons. Each closes it first.</summary>
public partial class MessageDialog : BaseDialog
{
    public Label? titleText;
    public Label? descriptionText;
    public Button? positiveButton;
    public Label? positiveButtonText;
    public Button? midButton;
    public Label? midButtonText;
    public Button? negativeButton;
    public Label? negativeButtonText;

    public void SetMessage(string title, string description)
    {
        titleText?.Text = title;
        descriptionText?.Text = description;
    }

    /// <summary>
    /// Callbacks add up: setting the same button twice before a reset replaces its name but keeps
    /// both callbacks. Null adds none.
    /// </summary>
    public void SetGreenButton(string name, CALLBACK? onClick) => DialogButtons.Offer(positiveButton, positiveButtonText, name, onClick);

    public void SetYellowButton(string name, CALLBACK? onClick) => DialogButtons.Offer(midButton, midButtonText, name, onClick);

    public void SetRedButton(string name, CALLBACK? onClick) => DialogButtons.Offer(negativeButton, negativeButtonText, name, onClick);

    public void ResetAllButtons()
    {
        foreach (var button in (Button?[])[positiveButton, midButton, negativeButton])
        {
            button?.GameObject.SetActive(false);
            button?.onClick.RemoveAll();
        }
        foreach (var label in (Label?[])[positiveButtonText, midButtonText, negativeButtonText])
            label?.Text = "";
        SetMessage("", "");
        onComplete = null;
    }

    public override void OnAwake()
    {
        positiveButton?.GameObject.SetActive(false);
        midButton?.GameObject.SetActive(false);
        foreach (var button in (Button?[])[positiveButton, midButton, negativeButton])
            button?.onClick.Add(Close);
    }

    public override void OnClose()
    {
        // The base goes first, while onComplete, texts and listeners are still there for it.
        base.OnClose();
        ResetAllButtons();
    }
}
