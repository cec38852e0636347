/*
 * Links a slider from 0.1 to 1 with one detail of the quality, which the subclass reads and writes
 * through Current. Apply sets the detail, stores it and marks the quality as custom.
 */
using Engine.Storage;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>A detail of the picture that runs from little to much.</summary>
public abstract partial class SliderSetting : Component, IGraphicSetting
{
    public Slider? slider;
    public bool applyImmediately = true;

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    protected abstract string Key { get; }

    protected abstract float Current { get; set; }

    public void Apply()
    {
        if (slider is null)
            return;
        Current = slider.Value;
        // The slider's share is stored, not the resulting value: for ShadowDistanceSetting 0.5 is
        // stored while 30 is in force.
        Preferences.SetFloat(Key, slider.Value);
        QualityLevelSetting.MarkAsCustomLevel();
    }

    protected override void OnStarted()
    {
        if (slider is null)
            return;
        (slider.Min, slider.Max) = (0.1f, 1);
        // A change that reached OnValueChanged would mark the quality as custom just by opening
        // the screen.
        slider.SetSilently(Current);
        slider.onValueChanged.Add(OnValueChanged);
    }

    // Another quality may have been chosen meanwhile.
    protected override void OnEnabled() => slider?.SetSilently(Current);

    protected override void OnDestroyed() => slider?.onValueChanged.Remove(OnValueChanged);

    private void OnValueChanged(float value)
    {
        if (applyImmediately)
            Apply();
    }
}
