using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Signing in without the mouse: Tab leads from the name to the password, Enter from there into the game.</summary>
public partial class LoginInput : Component
{
    public GameObject? loginField;
    public GameObject? passwordField;
    public Button? loginButton;

    protected override void OnStarted()
    {
        if (!Touches.AreAlone)
            Focus.Set(loginField);
    }

    protected override void OnFrame()
    {
        // Not once it comes up: a fast hand has typed the password's first letter by then.
        if (Keyboard.WentDown(Key.Tab))
        {
            if (Focus.Current is null || Focus.Current == passwordField)
                Focus.Set(loginField);
            else if (Focus.Current == loginField)
                Focus.Set(passwordField);
        }
        if (passwordField?.Get<InputField>() is { WasEnterLetGo: true })
            loginButton?.Press();
        else if (Focus.Current is null && (Keyboard.WentUp(Key.Enter) || Keyboard.WentUp(Key.NumpadEnter)))
            Focus.Set(loginField);
    }
}
