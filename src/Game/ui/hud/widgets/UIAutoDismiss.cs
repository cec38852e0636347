/*
 * Counts down from dismissTimeDelay while enabled and then raises onCountdownCompleted; enabling
 * it again starts anew.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Ends by itself what was shown, once each time.</summary>
public partial class UIAutoDismiss : Component
{
    public UIGageValue? uiTimeGage;
    public float dismissTimeDelay = 6;
    public AuthoredEvent onCountdownCompleted = new();

    private float _countDown;
    private bool _hasInvokedEvent;

    protected override void OnStarted()
    {
        if (uiTimeGage is not null)
            uiTimeGage.imageGage ??= Get<Image>();
    }

    protected override void OnEnabled()
    {
        _hasInvokedEvent = false;
        _countDown = dismissTimeDelay;
    }

    protected override void OnFrame()
    {
        if (_hasInvokedEvent)
            return;
        // Unscaled time runs on even when the game is slowed or paused.
        _countDown -= Time.UnscaledDelta;
        uiTimeGage?.Update(_countDown, dismissTimeDelay);
        if (_countDown > 0)
            return;
        // Set before the event: a handler that enables this again resets the flag, and setting it
        // afterwards would undo that.
        _hasInvokedEvent = true;
        onCountdownCompleted.Invoke();
    }
}
