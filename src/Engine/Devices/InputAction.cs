namespace Engine.Devices;

/// <summary>A named thing that the player can do, whatever key, button or stick does it.</summary>
public sealed class InputAction
{
    public string name = "";
    public List<InputBinding> bindings = [];

    private bool isOn;

    internal InputActionAsset? Owner { get; set; }

    /// <summary>An action that is off, or whose asset is, reads as not pressed and 0.</summary>
    public bool IsOn => isOn && Owner is not { IsOn: false };

    public bool IsPressed => IsOn && Any(static binding => binding.IsHeld || Math.Abs(binding.Value) > 0.5f && binding.IsAxis);

    public bool WasPressed => IsOn && Any(static binding => binding.WentDown);

    public bool WasReleased => IsOn && Any(static binding => binding.WentUp);

    /// <summary>The sum of what its bindings give; keys and sticks together no more than 1.</summary>
    public float Value
    {
        get
        {
            if (!IsOn)
                return 0;
            var limited = 0f;
            var free = 0f;
            foreach (var binding in bindings)
            {
                // A mouse moves as far as it is pushed.
                if (binding is { Device: InputDevice.Mouse, IsAxis: true })
                    free += binding.Value;
                else if (binding.IsAxis && Math.Abs(binding.Factor) > 1)
                    free += binding.Value * Time.UnscaledDelta * 60;
                else
                    limited += binding.Value;
            }
            return Math.Clamp(limited, -1, 1) + free;
        }
    }

    public void Enable() => isOn = true;

    public void Disable() => isOn = false;

    private bool Any(Func<InputBinding, bool> test)
    {
        foreach (var binding in bindings)
        {
            if (test(binding))
                return true;
        }
        return false;
    }
}
