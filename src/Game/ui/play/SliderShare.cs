/*
 * Writes the slider's value as a percentage of its Max, at the start and whenever onValueChanged
 * fires: 3 of 4 reads 75%.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Says beside a slider where it stands.</summary>
public sealed class SliderShare : Component
{
    [Authored] private Label text = null!;

    private Slider slider = null!;

    protected override void OnStarted()
    {
        slider = Get<Slider>()!;
        slider.onValueChanged.Add(Write);
        Write(slider.Value);
    }

    private void Write(float value) => text.Text = TextFormat.Number(value * 100 / slider.Max, "N0") + "%";
}
