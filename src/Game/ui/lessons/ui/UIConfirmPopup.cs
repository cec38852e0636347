/*
 * Shows a yes-or-no popup by switching its GameObject on and off. Initialized wires both buttons
 * once, and the callback setters decide what a click does.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Asks once more. Whoever confirms closes it.</summary>
public partial class UIConfirmPopup : Component
{
    public Button? btnConfirm;
    public Button? btnCancel;

    [RunTime] public Action? callbackOnConfirm;
    [RunTime] public Action? callbackOnCancel;

    public void Initialized()
    {
        // Reads the field at the click, so callbacks may be set or replaced after this.
        btnConfirm?.onClick.Set(() => callbackOnConfirm?.Invoke());
        btnCancel?.onClick.Set(() => callbackOnCancel?.Invoke());
    }

    public void Open() => GameObject.SetActive(true);

    public void Close() => GameObject.SetActive(false);

    public void SetCallbackOnConfirm(Action? callback) => callbackOnConfirm = callback;

    public void SetCallbackOnCancel(Action? callback) => callbackOnCancel = callback;
}
