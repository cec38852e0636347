/*
 * Shows a title, a text and up to three buttons. OnAwake prepares the buttons, then the caller
 * sets the message and offers those it needs: the methods named after colours pass name and
 * callback to DialogButtons.Offer, and the First, Mid and Last ones also set the colour and
 * whether the button can be used.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The studio's message box. Every button closes it first, and does its work then.</summary>
public partial class MessagePopup : BaseDialog
{
    public Label? titleText;
    public Label? descriptionText;
    public Button? positiveButton;
    public Label? positiveButtonText;
    public Button? midButton;
    public Label? midButtonText;
    public Button? negativeButton;
    public Label? negativeButtonText;

    public override void OnAwake()
    {
        base.OnAwake();
        // The negative button is not among them and stays as the document has it, so a box can
        // keep a way out even if nobody offers a button.
        foreach (var button in (Button?[])[positiveButton, midButton])
            button?.GameObject.SetActive(false);
        // Has to happen before a caller offers an action, or the action would come before the
        // closing.
        foreach (var button in (Button?[])[positiveButton, midButton, negativeButton])
            button?.onClick.Add(Close);
    }

    public virtual void SetMessage(string title, string description)
    {
        titleText?.Text = title.InAdjustThaiFont();
        // Replaces a backslash followed by the letter n, as written in a text table, not a real
        // line break. Null or blank gives an empty text.
        descriptionText?.Text = string.IsNullOrWhiteSpace(description) ? "" : description.Replace("\\n", "<br>").InAdjustThaiFont();
    }

    public virtual void SetGreenButton(string name, CALLBACK? OnClick) => DialogButtons.Offer(positiveButton, positiveButtonText, name, OnClick);

    public virtual void SetRedButton(string name, CALLBACK? OnClick) => DialogButtons.Offer(negativeButton, negativeButtonText, name, OnClick);

    public virtual void SetYellowButton(string name, CALLBACK? OnClick) => DialogButtons.Offer(midButton, midButtonText, name, OnClick);

    public virtual void SetFirstButton(string name, CALLBACK? OnClick, Colour color, bool isAvailable)
    {
        Colour(positiveButton, color);
        SetGreenButton(name, OnClick);
        positiveButton?.Allow(isAvailable ? UITextKeys.NONE : UITextKeys.UI_ERROR_CONTENT_NOT_AVAILABLE);
    }

    public virtual void SetMidButton(string name, CALLBACK? OnClick, Colour color, bool isAvailable)
    {
        Colour(midButton, color);
        SetYellowButton(name, OnClick);
        midButton?.Allow(isAvailable ? UITextKeys.NONE : UITextKeys.UI_ERROR_CONTENT_NOT_AVAILABLE);
    }

    public virtual void SetLastButton(string name, CALLBACK? OnClick, Colour color, bool isAvailable)
    {
        Colour(negativeButton, color);
        SetRedButton(name, OnClick);
        negativeButton?.Allow(isAvailable ? UITextKeys.NONE : UITextKeys.UI_ERROR_CONTENT_NOT_AVAILABLE);
    }

    private static void Colour(Button? button, Colour color)
    {
        if (button is null)
            return;
        // This changes the colour set in place, which passes the button's setter by; only the
        // assignment after it runs the setter.
        button.Colours.normal = color;
        button.Colours = button.Colours; // shows it
    }
}
