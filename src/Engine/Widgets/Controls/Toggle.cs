using Engine.Devices;
using Engine.Sounds;

namespace Engine.Widgets;

/// <summary>On or off.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    /// <summary>Only when the value has really changed.</summary>
    public AuthoredEvent<bool> onValueChanged = new();

    private static long switches;

    [Authored] private bool isOn;
    [Authored] private GameObject? mark;

    /// <summary>Faint while it is off: of several pages one sees at once which is open.</summary>
    [Authored] private Graphic? title;

    /// <summary>Its title stands on a plank, not on a panel's dark ground.</summary>
    [Authored] private bool isOnWood;

    [Authored] private ToggleGroup? group;
    [Authored] private Sound? sound;

    public bool IsOn { get => isOn; set => Set(value, isSilent: false); }

    /// <summary>Higher than that of each toggle that was switched on before; 0 if it began like that.</summary>
    internal long SwitchedOn { get; private set; }

    /// <summary>Shown while it is on.</summary>
    public GameObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            ShowMark();
        }
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Leave(this);
            group = value;
            if (IsRunning)
                group?.Join(this);
        }
    }

    /// <summary>Tells no listener, nor do those of its group that go off.</summary>
    public void SetSilently(bool value) => Set(value, isSilent: true);

    /// <summary>For events of documents.</summary>
    public void SetOn(bool value) => IsOn = value;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            OnSubmit();
    }

    public void OnSubmit()
    {
        if (!CanBeUsed)
            return;
        LastPressed = this;
        if (sound is not null)
            SoundOutput.Play(sound, SoundOutput.GetVolume(SoundOutput.Widgets));
        IsOn = !isOn;
        if (Focus.IsVisible && Focus.Current == GameObject && group?.Onward is { CanBeUsed: true } onward)
            onward.TakeFocus();
    }

    internal override Selectable EnterFrom(Selectable other)
    {
        // While none is on, nobody has to choose.
        if (group?.Onward is null || group.FindOn() is not { CanBeUsed: true } chosen)
            return this;
        if (other is not Toggle neighbour || neighbour.group != group)
            return chosen;
        IsOn = true;
        return this;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        group?.Join(this);
        ShowMark();
    }

    protected override void OnDisabled()
    {
        group?.Leave(this);
        base.OnDisabled();
    }

    private void Set(bool value, bool isSilent)
    {
        if (isOn == value)
            return;
        var isGrouped = group.Exists() && IsRunning;
        if (!value && isGrouped && !group!.AllowsNone && !group.HasOther(this))
            return;
        isOn = value;
        if (value)
            SwitchedOn = ++switches;
        ShowMark();
        // The old one reports "off" before this one reports "on".
        if (value && isGrouped)
            group!.SwitchOffOthers(this, isSilent);
        if (!isSilent && isOn == value)
            onValueChanged.Invoke(value);
    }

    private void ShowMark()
    {
        mark?.SetActive(isOn);
        title?.Colour = (isOn, isOnWood) switch
        {
            (true, true) => Theme.OnWood,
            (false, true) => Theme.FaintOnWood,
            (true, false) => Theme.Ink,
            _ => Theme.Faint,
        };
    }
}
