namespace Torvane;

/// <summary>A stick on the screen; it keeps its value until the next one.</summary>
public sealed class SimulateAxis
{
    public float Value { get; private set; }

    public void Update(float value) => Value = value;
}
