/*
 * Links a slider from 0.1 to 3 with a value that the subclass reads and writes through Current. A
 * move of the slider is applied at once if applyImmediately is set; otherwise it waits in the
 * slider until Apply is called.
 */
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>How fast something turns the view.</summary>
public abstract partial class SensitivitySetting : Component, IGraphicSetting
{
    protected const float Usual = 1.5f;

    public Slider? slider;
    public bool applyImmediately = true;

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    protected abstract float Current { get; set; }

    public void Apply()
    {
        if (slider is not null)
            Current = slider.Value;
    }

    protected override void OnStarted()
    {
        if (slider is null)
            return;
        (slider.Min, slider.Max) = (0.1f, 3);
        // Silent, so that opening the screen doesn't write the value back.
        slider.SetSilently(Current);
        slider.onValueChanged.Add(OnValueChanged);
    }

    protected override void OnDestroyed() => slider?.onValueChanged.RemoveAll();

    private void OnValueChanged(float value)
    {
        if (applyImmediately)
            Apply();
    }
}
