namespace Toolkit;

public enum CameraControllerType
{
    Follow = 0,
    Rts = 1,
    Keyboard = 2,
    Drag = 3,
}
