/*
 * Holds the pick-up button and the two panels for whoever runs the popup. Initialized wires the
 * button to a callback that can be set or replaced later.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Somebody who offers to spend points, and stands back while he does.</summary>
public partial class AutoUpSkillPopup : BaseDialog
{
    public Button buttonPickupClass = null!;
    public PanelAutoUpButton panelAutoUpButton = null!;
    public PanelAutoUpSkills panelAutoUpSkills = null!;

    [RunTime] private Action? callbackOnClickAutoPickUp;

    public PanelAutoUpButton PanelAutoUpButton => panelAutoUpButton;

    public PanelAutoUpSkills PanelAutoSkills => panelAutoUpSkills;

    public void Initialized() => buttonPickupClass.onClick.Set(() => callbackOnClickAutoPickUp?.Invoke());

    /// <summary>
    /// True shows the button unless both panels are open; one open panel alone doesn't hide it. The
    /// panels are asked only during this call, so it has to be repeated after they change.
    /// </summary>
    public void SetActiveButtonPickUp(bool isSetActive) =>
        buttonPickupClass.GameObject.SetActive(isSetActive && !(panelAutoUpButton.IsOpening && panelAutoUpSkills.IsOpening));

    public void SetCallClickAutoPickup(Action? callback) => callbackOnClickAutoPickUp = callback;

    public void ShowDebug(string str) => Log.Info(str);

    public void ShowDebugError(string str) => Log.Error(str);
}
