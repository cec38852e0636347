/*
 * Turns a finger on the screen into a named button of InputManager. OnPointerDown claims one
 * finger and presses; only that finger's OnPointerUp releases. SimulateClick does the same for one
 * frame without a finger, and OnDisabled ends a press that is still held.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Holds a named button while a finger is on it.</summary>
public partial class MobileInputButton : MobileInputControl, IPointerDown, IPointerUp
{
    public string keyName = "";
    public float alphaWhileIdling = 1;
    public float alphaWhilePressing = 0.75f;
    public bool interactable = true;
    public AuthoredEvent onPointerDown = new();
    public AuthoredEvent onPointerUp = new();

    /// <summary>
    /// The finger that holds the button, or null. A second finger is ignored until this one has
    /// gone.
    /// </summary>
    private int? pointer;

    public bool Interactable { get => interactable; set => interactable = value; }

    protected override float IdleAlpha => alphaWhileIdling;

    public void OnPointerDown(PointerEvent eventData)
    {
        if (!interactable || pointer is not null || IsArranged)
            return;
        pointer = eventData.Id;
        InputManager.touchedPointerIds[eventData.Id] = this;
        Press();
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (eventData.Id != pointer)
            return;
        LetGo();
        Release();
    }

    /// <summary>A tap without a finger.</summary>
    public void SimulateClick()
    {
        if (interactable && pointer is null)
            Tap().Forget();
    }

    public void SetPressedState() => SetAlpha(alphaWhilePressing);

    public void SetIdleState() => SetAlpha(alphaWhileIdling);

    // A button that vanishes under the finger doesn't stay pressed.
    protected override void OnDisabled()
    {
        if (pointer is null)
            return;
        // Unlike Release, this path doesn't invoke onPointerUp.
        LetGo();
        InputManager.SetButtonUp(keyName);
        SetIdleState();
    }

    private async Task Tap()
    {
        Press();
        await Wait.Frame;
        Release();
    }

    private void Press()
    {
        InputManager.SetButtonDown(keyName);
        onPointerDown.Invoke();
        SetPressedState();
    }

    private void Release()
    {
        // Comes before the check, so that a button destroyed during the frame that Tap waits for
        // doesn't leave its key down.
        InputManager.SetButtonUp(keyName);
        if (!this.Exists())
            return;
        onPointerUp.Invoke();
        SetIdleState();
    }

    private void LetGo()
    {
        if (pointer is { } held)
            InputManager.touchedPointerIds.Remove(held);
        pointer = null;
    }
}
