/*
 * Runs the aiming sticks of the hotkeys. Handlers register themselves in a list shared by all
 * bars; UpdateJoysticks lets each one handle its stick, takes over the aim of the key in use and
 * shows the cancel area while a stick is dragged.
 */
using Engine.Widgets;

namespace Torvane;

// On touch screens each hotkey is aimed with a stick of its own.
public partial class UICharacterHotkeys
{
    public static readonly LiveList<IHotkeyJoystickEventHandler> hotkeyJoysticks = [];

    public MobileMovementJoystick? hotkeyAimJoyStickPrefab;

    /// <summary>Letting go over it calls the aim off.</summary>
    public RectTransform? hotkeyCancelArea;

    public static bool IsAnyHotkeyJoyStickDragging()
    {
        foreach (var joystick in hotkeyJoysticks)
        {
            if (joystick.Exists() && joystick.IsDragging)
                return true;
        }
        return false;
    }

    public void RegisterHotkeyJoystick(IHotkeyJoystickEventHandler joystick)
    {
        // The list is static and outlives the bars, so handlers that are gone are dropped here.
        hotkeyJoysticks.RemoveAll(known => known is Component component && !component.Exists());
        if (!hotkeyJoysticks.Contains(joystick))
            hotkeyJoysticks.Add(joystick);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The prefab may be an object in the scene; only its copies should be seen.
        hotkeyAimJoyStickPrefab?.GameObject.SetActive(false);
    }

    private void UpdateJoysticks()
    {
        var isDragging = false;
        foreach (var joystick in hotkeyJoysticks)
        {
            joystick.UpdateEvent();
            // Checked after UpdateEvent, which may have ended the aim. No key is in use then, so
            // the cleared position isn't filled again.
            if (UsingHotkey is { } hotkey && hotkey == joystick.UICharacterHotkey)
                HotkeyAimPosition = joystick.AimPosition;
            isDragging |= joystick.IsDragging;
        }
        hotkeyCancelArea?.GameObject.SetActive(isDragging && IsCancelAllowed());
    }

    /// <summary>
    /// With a player controller that has a follow camera, cancelling is offered only in shoulder
    /// view; in other cases it is always offered.
    /// </summary>
    private static bool IsCancelAllowed() =>
        BasePlayerCharacterController.Singleton is not PlayerCharacterController { FollowCamera: { } camera } || camera.isShoulderViewEnabled;
}
