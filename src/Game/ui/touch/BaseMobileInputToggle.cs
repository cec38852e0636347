/*
 * Flips a state at each press and tells of it through OnToggle, which subclasses fill in, and then
 * through onToggle. Both run from the IsOn setter, so code that sets IsOn has the same effect as a
 * finger, except that only a press sets the alpha here.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Each press switches it on or off.</summary>
public abstract partial class BaseMobileInputToggle : MobileInputControl, IPointerDown, IPointerUp
{
    public float alphaWhileOff = 0.75f;
    public float alphaWhileOn = 1;
    public bool isOn;
    public AuthoredEvent<bool> onToggle = new();

    /// <summary>
    /// The state last told of; setting IsOn to the same value again stays silent.
    /// </summary>
    private bool dirtyIsOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            isOn = value;
            if (isOn == dirtyIsOn)
                return;
            dirtyIsOn = isOn;
            OnToggle(isOn);
            onToggle.Invoke(isOn);
        }
    }

    protected override float IdleAlpha => GetAlphaByCurrentState();

    public virtual void OnPointerDown(PointerEvent eventData)
    {
        if (IsArranged)
            return;
        IsOn = !isOn;
        SetAlpha(GetAlphaByCurrentState());
    }

    public virtual void OnPointerUp(PointerEvent eventData) { }

    public float GetAlphaByCurrentState() => isOn ? alphaWhileOn : alphaWhileOff;

    protected abstract void OnToggle(bool isOn);

    protected override void OnStarted()
    {
        base.OnStarted();
        // The authored state counts as told, so a toggle that begins on raises nothing until it is
        // switched off.
        dirtyIsOn = isOn;
    }
}
