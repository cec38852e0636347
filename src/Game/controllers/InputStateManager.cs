namespace Torvane;

/// <summary>Tells a tap from a long press of one button, key or mouse button.</summary>
public partial class InputStateManager
{
    public enum InputType
    {
        Button = 0,
        Mouse = 1,
        Key = 2,
    }

    private readonly InputType inputType;
    private readonly string buttonName = "";
    private readonly int mouseButton;
    private readonly int keyCode;
    private readonly float holdDuration;
    private bool isHolding;
    private bool isHolded;
    private bool isReleased;
    private bool isIdle;
    private float holdTime;
    private float lastDeltaTime;
    private double pressedAt = double.NegativeInfinity;

    public InputStateManager(string buttonName, float holdDuration = 1) =>
        (inputType, this.buttonName, this.holdDuration) = (InputType.Button, buttonName, holdDuration);

    private InputStateManager(InputType inputType, float holdDuration, int mouseButton = 0, int keyCode = 0) =>
        (this.inputType, this.holdDuration, this.mouseButton, this.keyCode) = (inputType, holdDuration, mouseButton, keyCode);

    public bool IsPress { get; set; }

    /// <summary>Not at the end of a press that counted as a hold.</summary>
    public bool IsRelease { get; set; }

    public bool IsPressed { get; set; }

    /// <summary>Once for each long press.</summary>
    public bool IsHold { get; set; }

    public static InputStateManager ForMouse(int mouseButton, float holdDuration = 1) =>
        new(InputType.Mouse, holdDuration, mouseButton: mouseButton);

    public static InputStateManager ForKey(int keyCode, float holdDuration = 1) => new(InputType.Key, holdDuration, keyCode: keyCode);

    /// <summary>Once for each press, which waits a moment for whoever isn't free.</summary>
    /// <param name="now">By which presses run out.</param>
    public bool IsDue(bool isFree, double now)
    {
        if (IsPress)
            pressedAt = now;
        if (!isFree || now - pressedAt > BasePlayerCharacterController.PressLasts)
            return false;
        pressedAt = double.NegativeInfinity;
        return true;
    }

    public void OnUpdate(float deltaTime)
    {
        IsPressed = IsHold = false;
        lastDeltaTime = deltaTime;
        IsPress = inputType switch
        {
            InputType.Button => InputManager.GetButtonDown(buttonName),
            InputType.Mouse => InputManager.GetMouseButtonDown(mouseButton),
            _ => InputManager.GetKeyDown(keyCode),
        };
        IsRelease = !IsPress && inputType switch
        {
            InputType.Button => InputManager.GetButtonUp(buttonName),
            InputType.Mouse => InputManager.GetMouseButtonUp(mouseButton),
            _ => InputManager.GetKeyUp(keyCode),
        };
        IsPressed = !IsPress && !IsRelease && inputType switch
        {
            InputType.Button => InputManager.GetButton(buttonName),
            InputType.Mouse => InputManager.GetMouseButton(mouseButton),
            _ => InputManager.GetKey(keyCode),
        };
        isHolding = IsPress || IsPressed;
        isReleased = IsRelease;
        if (holdTime < holdDuration)
            return;
        IsPress = IsRelease = IsPressed = false;
        IsHold = !isHolded;
        isHolded = true;
    }

    public void OnLateUpdate()
    {
        if (isHolding)
        {
            holdTime += lastDeltaTime;
            isIdle = false;
            return;
        }
        // Buttons on the screen tell of their release a frame after they were let go: till then the press isn't over.
        if (isReleased || isIdle)
        {
            isHolded = false;
            holdTime = 0;
        }
        isIdle = true;
    }
}
