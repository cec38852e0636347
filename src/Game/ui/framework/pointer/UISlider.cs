using Engine.Widgets;

namespace Torvane;

/// <summary>A slider for those who bring a range and a callback.</summary>
public partial class UISlider : Component
{
    public Slider? slider;

    // Dialogs are filled before they are shown for the first time.
    private Slider? Own => slider ??= Get<Slider>();

    public void SetCallbackOnSlider(int minValue, int maxValue, Action<float> callback)
    {
        if (Own is not { } own)
            return;
        own.onValueChanged.RemoveAll();
        (own.Min, own.Max) = (minValue, maxValue);
        own.onValueChanged.Add(callback);
    }

    public void SetValue(float value) => Own?.Value = value;
}
