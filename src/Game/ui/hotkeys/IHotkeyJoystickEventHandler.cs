/*
 * Describes a stick that aims for a hotkey, updated through UpdateEvent.
 */
namespace Torvane;

public partial interface IHotkeyJoystickEventHandler
{
    UICharacterHotkey? UICharacterHotkey { get; }

    bool Interactable { get; }

    bool IsDragging { get; }

    AimPosition AimPosition { get; }

    void UpdateEvent();
}
