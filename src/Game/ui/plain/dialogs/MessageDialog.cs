/*
 * Shows a text with up to four buttons, each set up by a Choice. Show rebinds them all through
 * Offer, and OnFrame lets Escape and Enter press whichever shown button fits, so keys and clicks
 * take the same path.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Says or asks something; any answer closes it.</summary>
public sealed class MessageDialog : Component
{
    [Authored] private Label title = null!;
    [Authored] private Label text = null!;
    [Authored] private Button ok = null!;
    [Authored] private Button yes = null!;
    [Authored] private Button no = null!;
    [Authored] private Button cancel = null!;

    public void Show(string newTitle, string newText, Choice okay, Choice agree, Choice refuse, Choice giveUp)
    {
        title.Text = newTitle;
        text.Text = newText;
        GameObject.SetActive(true);
        Offer(ok, okay);
        Offer(yes, agree);
        Offer(no, refuse);
        Offer(cancel, giveUp);
    }

    protected override void OnFrame()
    {
        // Escape takes the mildest answer on offer: cancel, then no, then ok. With only yes shown,
        // it does nothing.
        if (Keyboard.WentDown(Key.Escape))
            FirstShown(cancel, no, ok)?.Press();
        else if (Keyboard.WentDown(Key.Enter) && !Focus.IsVisible)
            FirstShown(ok, yes)?.Press();
    }

    private static Button? FirstShown(params ReadOnlySpan<Button> buttons)
    {
        foreach (var button in buttons)
        {
            if (button.GameObject.ActiveSelf)
                return button;
        }
        return null;
    }

    private void Offer(Button button, Choice choice)
    {
        button.GameObject.SetActive(choice.IsOffered);
        // Without this, the answers to earlier questions would run too.
        button.onClick.RemoveAll();
        button.onClick.Add(() =>
        {
            // First, because the answer may open the dialog anew.
            GameObject.SetActive(false);
            choice.Chosen?.Invoke();
        });
    }

    /// <summary>
    /// Chosen may be null: the button then just closes the dialog.
    /// </summary>
    public readonly record struct Choice(bool IsOffered, Action? Chosen);
}
