using Engine.Widgets;

namespace Brevant;

/// <summary>Says which quest of the list beside the world a pin belongs to. Nothing stands on pins of others.</summary>
public sealed class NumberedPin : Component
{
    [Authored] private Label text = null!;

    private int number;

    public int Number
    {
        get => number;
        set
        {
            if (value == number)
                return;
            number = value;
            text.Text = value > 0 ? $"{value}" : "";
        }
    }
}
