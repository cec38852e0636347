using System.Numerics;

namespace Engine.Devices;

public readonly record struct Touch(int Id, Vector2 Position, bool IsHeld, bool WentDown, bool WentUp);

/// <summary>Fingers on the screen. Without a touch screen the left mouse button counts as the first one, with id 0.</summary>
public static class Touches
{
    private const int Most = 10;
    private static readonly ButtonStates fingers = new(Most);
    private static readonly Vector2[] positions = new Vector2[Most];

    public static bool HasScreen { get; set; }

    /// <summary>Fingers are all there is, as on a phone. A desk can play one; the mouse is the finger then.</summary>
    public static bool AreAlone { get; set; } = OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();

    public static int Limit => Most;

    public static Touch Get(int id)
    {
        if (id == 0 && !HasScreen)
        {
            return new Touch(
                0,
                Mouse.Position,
                Mouse.IsHeld(MouseButton.Left),
                Mouse.WentDown(MouseButton.Left),
                Mouse.WentUp(MouseButton.Left)
            );
        }
        if ((uint)id >= Most)
            return new Touch(id, default, false, false, false);
        return new Touch(id, positions[id], fingers.IsHeld(id), fingers.WentDown(id), fingers.WentUp(id));
    }

    /// <summary>Reported by the window or a test; hooks see it from the next frame on.</summary>
    public static void Set(int id, bool held, Vector2 position)
    {
        if ((uint)id >= Most)
            return;
        HasScreen = true;
        fingers.Set(id, held);
        positions[id] = position;
    }

    internal static void Advance() => fingers.Advance();

    internal static void Reset()
    {
        HasScreen = false;
        fingers.Reset();
    }
}
