using Engine.Storage;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>One option of several; each has its own toggle or button.</summary>
public abstract partial class OptionSetting<T> : Component, IGraphicSetting
{
    public T setting = default!;
    public Toggle? toggle;
    public Button? button;
    public bool applyImmediately = true;

    private bool _isOn;

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    protected abstract string Key { get; }

    protected abstract T Current { get; set; }

    /// <summary>What is stored for an option.</summary>
    protected abstract int Number { get; }

    /// <summary>The options of a quality level are its details; others stand beside it.</summary>
    protected virtual bool IsDetail => true;

    public void Apply()
    {
        if (!_isOn)
            return;
        Current = setting;
        Preferences.SetInt(Key, Number);
        if (IsDetail)
            QualityLevelSetting.MarkAsCustomLevel();
    }

    protected override void OnStarted()
    {
        Show();
        toggle?.onValueChanged.Add(OnToggle);
        button?.onClick.Add(OnClick);
    }

    // Another quality may have been chosen meanwhile.
    protected override void OnEnabled() => Show();

    protected override void OnDestroyed()
    {
        toggle?.onValueChanged.Remove(OnToggle);
        button?.onClick.Remove(OnClick);
    }

    private void Show() => toggle?.SetSilently(EqualityComparer<T>.Default.Equals(Current, setting));

    private void OnToggle(bool isOn)
    {
        _isOn = isOn;
        if (isOn && applyImmediately)
            Apply();
    }

    private void OnClick()
    {
        if (!applyImmediately)
            return;
        _isOn = true;
        Apply();
    }
}
