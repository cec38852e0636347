/*
 * Two buttons change the number in the field by one and keep it from 1 to most. Typed text is only
 * bounded at the next press.
 */
using System.Globalization;
using Engine.Widgets;

namespace Brevant;

/// <summary>A number that can be typed, or changed by one.</summary>
public sealed class Stepper : Component
{
    [Authored] private InputField field = null!;
    [Authored] private Button less = null!;
    [Authored] private Button more = null!;
    [Authored] private int most = 99;

    protected override void OnCreated()
    {
        less.onClick.Add(() => Change(-1));
        more.onClick.Add(() => Change(1));
    }

    private void Change(int by)
    {
        // Unreadable text counts as 0, so either button then gives 1.
        int.TryParse(field.Text, CultureInfo.InvariantCulture, out var amount);
        field.Text = Math.Clamp(amount + by, 1, most).ToString(CultureInfo.InvariantCulture);
    }
}
