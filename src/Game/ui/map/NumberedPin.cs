using Engine.Widgets;

namespace Brevant;

/// <summary>Says which quest of the list beside the world a pin belongs to. A dot on it belongs to none.</summary>
public sealed class NumberedPin : Component
{
    [Authored] private Label text = null!;

    private int number;

    /// <summary>For other shapes than pins.</summary>
    public bool IsBlank { set => text.GameObject.SetActive(!value); }

    public int Number
    {
        get => number;
        set
        {
            if (value == number)
                return;
            number = value;
            text.Text = value > 0 ? $"{value}" : "•";
        }
    }
}
