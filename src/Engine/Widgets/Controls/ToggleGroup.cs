namespace Engine.Widgets;

/// <summary>Of its toggles only one is on: the one that was switched on last, whenever each of them has joined.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];

    [Authored] private bool allowsNone;

    /// <summary>
    /// Keys and a gamepad enter at the one that is on and take that along, so that what is told beside them is about the one with the
    /// focus. Enter leads on to this.
    /// </summary>
    [Authored] private Selectable? onward;

    internal Selectable? Onward => onward.Exists() ? onward : null;

    /// <summary>The one that is on can be switched off.</summary>
    public bool AllowsNone { get => allowsNone; set => allowsNone = value; }

    /// <summary>Its active toggles, in the order in which they joined.</summary>
    public IReadOnlyList<Toggle> Toggles => toggles;

    public Toggle? FindOn() => toggles.Find(toggle => toggle.IsOn);

    /// <summary>None is on until the next is chosen, even where nobody can switch the last one off by hand.</summary>
    public void SwitchAllOff()
    {
        var allowed = allowsNone;
        allowsNone = true;
        foreach (var toggle in toggles.ToArray())
            toggle.IsOn = false;
        allowsNone = allowed;
    }

    internal bool HasOther(Toggle than) => toggles.Exists(toggle => toggle != than && toggle.IsOn);

    internal void Join(Toggle toggle)
    {
        if (toggles.Contains(toggle))
            return;
        toggles.Add(toggle);
        if (!toggle.IsOn)
            return;
        if (toggles.Exists(other => other.IsOn && other.SwitchedOn > toggle.SwitchedOn))
            toggle.IsOn = false;
        else
            SwitchOffOthers(toggle, isSilent: false);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle than, bool isSilent)
    {
        foreach (var toggle in toggles.ToArray())
        {
            if (toggle == than || !toggle.IsOn)
                continue;
            if (isSilent)
                toggle.SetSilently(false);
            else
                toggle.IsOn = false;
        }
    }
}
