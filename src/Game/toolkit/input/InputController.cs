/*
 * Bundles three devices: Process polls the mouse, then the keyboard, then touch. While IsActive is
 * false nothing is polled, and the phases of keys and buttons stay as they were.
 */
using Engine.Devices;

namespace QEL;

/// <summary>Mouse, keyboard and fingers for one state of the program.</summary>
public partial class InputController
{
    public MouseController MouseController { get; } = new();

    public KeyboardController KeyboardController { get; } = new();

    public TouchController TouchController { get; } = new();

    public bool IsActive { get; set; } = true;

    public Vector3 MousePosition => new(Mouse.Position, 0);

    public void Process()
    {
        if (!IsActive)
            return;
        MouseController.Process();
        KeyboardController.Process();
        TouchController.Update();
    }
}
