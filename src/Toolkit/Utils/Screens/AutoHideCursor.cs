using Engine.Devices;

namespace Toolkit;

/// <summary>Hides a pointer that has rested for a second, until the mouse is pressed.</summary>
public static class AutoHideCursor
{
    private const float SecondsOfRest = 1;

    private static Vector2 lastMousePosition;
    private static float mouseMoveTimer;

    /// <summary>Once a frame.</summary>
    public static void Process()
    {
        if (!Mouse.IsPointerVisible)
        {
            if (Mouse.IsHeld(MouseButton.Left))
                (Mouse.IsPointerVisible, mouseMoveTimer) = (true, 0);
            return;
        }
        if (Mouse.Position != lastMousePosition)
            mouseMoveTimer = 0;
        else if ((mouseMoveTimer += Time.Delta) > SecondsOfRest)
            Mouse.IsPointerVisible = false;
        lastMousePosition = Mouse.Position;
    }
}
