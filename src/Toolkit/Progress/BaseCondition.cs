namespace Toolkit;

/// <summary>Compares a number that a derived condition knows with a stored target.</summary>
[Serializable]
public abstract class BaseCondition
{
    public uint id;

    /// <summary>What is watched, as the game numbers it.</summary>
    public uint type;

    /// <summary>See <see cref="OperatorType"/>.</summary>
    public uint operatorType;

    public object? key;

    /// <summary>The target, an int.</summary>
    public object? value;

    protected internal CALLBACK? OnFulFilled;

    internal bool IsFulFilled { get; set; }

    public void Process()
    {
        Checking();
        if (IsFulFilled)
            OnFulFilled?.Invoke();
    }

    /// <summary>What was fulfilled once isn't checked again.</summary>
    public bool TryCheckFulfilled()
    {
        if (!IsFulFilled)
            Checking();
        return IsFulFilled;
    }

    /// <summary>Finds the present number and passes it on.</summary>
    protected internal abstract float Checking();

    /// <summary>Returns how near the number is to the target, 0 to 1, whatever the operator.</summary>
    protected virtual float Checking(int inputValue)
    {
        IsFulFilled = operatorType switch
        {
            1 => IsTarget(inputValue),
            2 => inputValue > (int)value!,
            3 => inputValue < (int)value!,
            4 => inputValue >= (int)value!,
            5 => inputValue <= (int)value!,
            6 => !IsTarget(inputValue),
            _ => IsFulFilled,
        };
        if (!int.TryParse(value?.ToString(), out var target))
            return 0;
        return inputValue == target ? 1 : Math.Clamp((float)inputValue / target, 0, 1);
    }

    private bool IsTarget(int inputValue) => value is int target && target == inputValue;
}
