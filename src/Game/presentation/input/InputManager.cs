using Engine.Devices;

namespace Torvane;

/// <summary>
/// Buttons and axes by name, keys by code, and the pointer: what every control of the game reads. Behind a name are the
/// actions of the asset, then buttons on the screen, then the player's keys.
/// </summary>
public static partial class InputManager
{
    private static readonly Dictionary<string, SimulateButton> simulateInputs = new(StringComparer.Ordinal);
    private static readonly Dictionary<int, SimulateButton> simulateKeys = [];
    private static readonly Dictionary<string, SimulateAxis> simulateAxis = new(StringComparer.Ordinal);
    private static readonly HashSet<string> alreadyFindInputActionNames = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, InputAction> foundInputActions = new(StringComparer.Ordinal);
    private static int mobileInputLastDragFrame;

    /// <summary>Uses the controls on the screen also where there is a keyboard, and with it the keyboard as well.</summary>
    public static bool useMobileInputOnNonMobile;
    public static bool useNonMobileInput;

    /// <summary>Which control on the screen has taken a finger.</summary>
    public static readonly Dictionary<int, object> touchedPointerIds = [];

    /// <summary>Settable, so that the controls of a phone can be tried on a desk.</summary>
    public static bool IsPhone { get; set; } = Touches.AreAlone;

    public static bool IsDraggingMobileInput => Time.Frame - mobileInputLastDragFrame < 2;

    public static bool UseMobileInput() => IsPhone || useMobileInputOnNonMobile;

    public static bool UseNonMobileInput() => !IsPhone && (!useMobileInputOnNonMobile || useNonMobileInput);

    /// <summary>No pointer says where; it's told as a way from the character.</summary>
    public static bool AimsByStick() => UseMobileInput() || Gamepads.AreUsed;

    public static void UpdateMobileInputDragging() => mobileInputLastDragFrame = Time.Frame;

    // What the class remembers for the whole run; tests begin without it.
    public static void Reset()
    {
        simulateInputs.Clear();
        simulateKeys.Clear();
        simulateAxis.Clear();
        touchedPointerIds.Clear();
        alreadyFindInputActionNames.Clear();
        foundInputActions.Clear();
        mobileInputLastDragFrame = 0;
        useMobileInputOnNonMobile = useNonMobileInput = IsPhone = false;
    }
}
