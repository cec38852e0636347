/*
 * Aims a hotkey that has no stick of its own. On start it takes the hotkey on its own object and
 * registers there. A click puts that hotkey in use, and from then on UpdateEvent feeds it a zero
 * stick until Fire1 is released.
 */
namespace Torvane;

/// <summary>Aims without a stick: press, point, let go.</summary>
public partial class UIStaticHotkeyJoystickEventHandler : Component, IHotkeyJoystickEventHandler
{
    public UICharacterHotkey? UICharacterHotkey { get; private set; }

    public bool Interactable => true;

    public bool IsDragging => false;

    public AimPosition AimPosition { get; private set; }

    public void UpdateEvent()
    {
        if (!UICharacterHotkey.Exists() || UICharacterHotkeys.UsingHotkey != UICharacterHotkey)
            return;
        AimPosition = UICharacterHotkey.UpdateAimControls(Vector2.Zero);
        if (InputManager.GetButtonUp("Fire1"))
            UICharacterHotkeys.FinishHotkeyAimControls(false);
    }

    /// <summary>For the hotkey's face.</summary>
    public void OnClickUse()
    {
        if (UICharacterHotkey?.HasCustomAimControls() == true)
        {
            UICharacterHotkeys.SetUsingHotkey(UICharacterHotkey);
            return;
        }
        // Without aim controls the click acts at once, so an aim begun on another hotkey is given
        // up first.
        UICharacterHotkeys.SetUsingHotkey(null);
        UICharacterHotkey?.OnClickUse();
    }

    protected override void OnStarted()
    {
        UICharacterHotkey = Get<UICharacterHotkey>();
        UICharacterHotkey?.UICharacterHotkeys?.RegisterHotkeyJoystick(this);
    }
}
