/*
 * Presses a key code through InputManager while a finger rests on the button, and shows the state
 * by its opacity. Pointer events pass through Press and Release unless the control is being
 * arranged, whereas SimulateClick goes through Tap and skips that check. Either way
 * buttonAlreadyDown tells OnDisabled whether a key has to be let go.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Holds a key while it's pressed, and with it every button that is bound to the key.</summary>
public partial class MobileInputButtonByKeyCode : MobileInputControl, IPointerDown, IPointerUp
{
    public int keyCode;
    public float alphaWhileIdling = 1;
    public float alphaWhilePressing = 0.75f;
    public AuthoredEvent onPointerDown = new();
    public AuthoredEvent onPointerUp = new();

    private bool buttonAlreadyDown;

    protected override float IdleAlpha => alphaWhileIdling;

    public void OnPointerDown(PointerEvent eventData)
    {
        if (!IsArranged)
            Press();
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (!IsArranged)
            Release();
    }

    public void SimulateClick() => Tap().Forget();

    public void SetPressedState() => SetAlpha(alphaWhilePressing);

    public void SetIdleState() => SetAlpha(alphaWhileIdling);

    protected override void OnDisabled()
    {
        if (buttonAlreadyDown)
            InputManager.SetKeyUp(keyCode);
        SetIdleState();
    }

    private async Task Tap()
    {
        Press();
        await Wait.Frame;
        // The button may be destroyed during the awaited frame; then only the key is let go,
        // without the event or the opacity.
        if (this.Exists())
            Release();
        else
            InputManager.SetKeyUp(keyCode);
    }

    private void Press()
    {
        onPointerDown.Invoke();
        SetPressedState();
        InputManager.SetKeyDown(keyCode);
        buttonAlreadyDown = true;
    }

    private void Release()
    {
        onPointerUp.Invoke();
        SetIdleState();
        InputManager.SetKeyUp(keyCode);
        buttonAlreadyDown = false;
    }
}
