namespace Engine.Devices;

/// <summary>A named thing that the player can do, whatever key, button or stick does it.</summary>
public sealed class InputAction
{
    public string name = "";
    public List<InputBinding> bindings = [];

    private readonly List<InputBinding> chosen = [];
    private bool isOn;

    internal InputActionAsset? Owner { get; set; }

    /// <summary>An action that is off, or whose asset is, reads as not pressed and 0.</summary>
    public bool IsOn => isOn && Owner is not { IsOn: false };

    public bool IsPressed
    {
        get
        {
            foreach (var binding in bindings)
            {
                if (IsOn && (binding.IsHeld || binding.IsAxis && !binding.IsMovement && Math.Abs(binding.Value) > 0.5f))
                    return true;
            }
            foreach (var binding in chosen)
            {
                if (IsOn && binding.IsHeld)
                    return true;
            }
            return false;
        }
    }

    public bool WasPressed => IsOn && (Any(bindings, down: true) || Any(chosen, down: true));

    /// <summary>Pressed just now, also while it is off.</summary>
    public bool WasTried => Any(bindings, down: true) || Any(chosen, down: true);

    public bool WasReleased => IsOn && (Any(bindings, down: false) || Any(chosen, down: false));

    /// <summary>Keys and sticks together give no more than 1; a mouse moves as far as it is pushed.</summary>
    public float Value
    {
        get
        {
            if (!IsOn)
                return 0;
            var (pushed, moved) = (0f, 0f);
            foreach (var binding in bindings)
            {
                if (binding.IsMovement)
                    moved += binding.Value;
                else
                    pushed += binding.Value;
            }
            foreach (var binding in chosen)
                pushed += binding.Value;
            return Math.Clamp(pushed, -1, 1) + moved;
        }
    }

    public bool IsDoneBy(Key key) => Has(bindings, key) || Has(chosen, key);

    public void Enable() => isOn = true;

    public void Disable() => isOn = false;

    /// <summary>The keys that the player chose, beside what the action has by itself.</summary>
    public void Choose(IEnumerable<InputBinding> keys)
    {
        chosen.Clear();
        chosen.AddRange(keys);
    }

    private static bool Has(List<InputBinding> list, Key key)
    {
        foreach (var binding in list)
        {
            if (binding.Device == InputDevice.Key && binding.Code == (int)key)
                return true;
        }
        return false;
    }

    private static bool Any(List<InputBinding> list, bool down)
    {
        foreach (var binding in list)
        {
            if (down ? binding.WentDown : binding.WentUp)
                return true;
        }
        return false;
    }
}
