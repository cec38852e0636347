/*
 * Runs a dialog through its states. ChangeState stores the new state and calls its hook, and the
 * default hooks call ChangeState again, so a new dialog gets from Open over FadeIn to Idle within
 * OnCreated. Show, Hide and Close set nextState first, since OnFadeOut goes wherever that points.
 * Subclasses override the hooks for single steps and the Process methods for work on each frame.
 */
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// A panel or popup of the studio. It opens by itself when it's made, and goes by hiding or by closing. Whoever wants a fade
/// keeps it in the state until the picture is done.
/// </summary>
public abstract partial class BaseDialog : Component
{
    public GameObject? transparentObject;

    /// <summary>Runs when the dialog is hidden or closed.</summary>
    [RunTime] public CALLBACK? onComplete;

    protected DialogState dialogState = DialogState.Initialize;
    protected DialogState nextState;

    /// <summary>
    /// Rests on the order of DialogState: FadeOut, Hide and Close lie above Idle, so it's also true
    /// of a dialog that is merely hidden.
    /// </summary>
    public bool IsClosing => dialogState > DialogState.Idle;

    public virtual void OnAwake() { }

    /// <summary>While the player's keys are for it.</summary>
    public virtual void TakeKeys() { }

    public virtual void OnClose()
    {
        // Called while the object is still there, and not cleared: a dialog that is hidden and
        // later closed calls it both times.
        onComplete?.Invoke();
        if (!AddressableHelper.ReleaseInstance(GameObject))
            GameObject.Destroy();
    }

    public virtual void FadeInProcess() { }

    public virtual void IdleProcess() { }

    public virtual void FadeOutProcess() { }

    public virtual void Close() => Leave(DialogState.Close);

    public virtual void OnOpen()
    {
        GameObject.SetActive(true);
        ChangeState(DialogState.FadeIn);
    }

    public virtual void OnIdle() { }

    /// <summary>
    /// For a fade, an override leaves this call out and FadeInProcess makes it at the end;
    /// OnFadeOut works the same way with nextState.
    /// </summary>
    public virtual void OnFadeIn() => ChangeState(DialogState.Idle);

    public virtual void OnFadeOut() => ChangeState(nextState);

    public virtual void OnHide()
    {
        onComplete?.Invoke();
        GameObject.SetActive(false);
    }

    public virtual void Show(bool show)
    {
        nextState = show ? DialogState.Idle : DialogState.Hide;
        ChangeState(show ? DialogState.Open : DialogState.FadeOut);
    }

    public virtual void Hide() => Leave(DialogState.Hide);

    public void ChangeState(DialogState state)
    {
        if (state == dialogState)
            return;
        // Stored before the hook runs, because hooks change the state themselves: set afterwards,
        // Open would overwrite the Idle that OnOpen has already led to.
        dialogState = state;
        switch (state)
        {
            case DialogState.Open:
                OnOpen();
                break;
            case DialogState.FadeIn:
                OnFadeIn();
                break;
            case DialogState.Idle:
                OnIdle();
                break;
            case DialogState.FadeOut:
                OnFadeOut();
                break;
            case DialogState.Hide:
                OnHide();
                break;
            case DialogState.Close:
                OnClose();
                break;
        }
    }

    public void SetOnComplete(CALLBACK? callback) => onComplete = callback;

    public void ActiveTransparentBackground(bool active)
    {
        if (transparentObject?.Transform is not RectTransform rect)
            return;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.AnchoredPosition = Vector2.Zero;
        // From pixels to canvas units: 1920 by 1080 at a scale of 1.5 gives 1280 by 720.
        rect.Size = new Vector2(Screen.Width, Screen.Height) / Canvas.ScreenScale;
        transparentObject.SetActive(active);
    }

    protected override void OnCreated()
    {
        dialogState = DialogState.Initialize;
        // Comes before Open, so that what a subclass prepares here is ready for OnOpen.
        OnAwake();
        ChangeState(DialogState.Open);
        ActiveTransparentBackground(true);
    }

    protected override void OnFrame()
    {
        switch (dialogState)
        {
            case DialogState.FadeIn:
                FadeInProcess();
                break;
            case DialogState.Idle:
                IdleProcess();
                break;
            case DialogState.FadeOut:
                FadeOutProcess();
                break;
        }
    }

    // During a fade only its end changes.
    private void Leave(DialogState next)
    {
        // Set even during a fade, so the last call wins: Hide and then Close ends in OnClose.
        nextState = next;
        if (dialogState == DialogState.FadeOut)
            return;
        dialogState = DialogState.FadeOut;
        OnFadeOut();
    }
}
