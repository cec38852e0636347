/*
 * Passes each change of a toggle on to two lists of objects while this component is enabled.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Objects that follow a toggle, from its next change on.</summary>
public partial class ToggleActivator : Component
{
    public Toggle? toggle;
    public GameObject[] turnOnObjects = [];
    public GameObject[] turnOffObjects = [];

    public void OnToggle(bool isOn)
    {
        turnOnObjects.SetActive(isOn, otherwise: turnOffObjects);
    }

    protected override void OnEnabled() => toggle?.onValueChanged.Add(OnToggle);

    /// <summary>
    /// Undoes OnEnabled; without it, enabling again would bind the handler a second time.
    /// </summary>
    protected override void OnDisabled() => toggle?.onValueChanged.Remove(OnToggle);
}
