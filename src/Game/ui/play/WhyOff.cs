using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Tells beside a button why it does nothing now. Whoever has just made or bought something with it hasn't failed, though there isn't
/// enough for another: until he presses something else he is told so without red. What is missing stands above it with a red number, so that
/// isn't said again.
/// </summary>
public sealed class WhyOff : Component
{
    [Authored] private Label reason = null!;

    /// <summary>Also that things are missing.</summary>
    [Authored] private bool tellsAll;

    private Button button = null!;
    private Colour badNews;
    private bool hasServed;
    private bool wasFree;

    protected override void OnCreated() => (button, badNews) = (Get<Button>()!, reason.Colour);

    // Others may tell theirs at the same place.
    protected override void OnDisabled()
    {
        hasServed = wasFree = false;
        if (reason.Exists())
            reason.GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        var isFree = button.Refusal.Length == 0;
        hasServed = Selectable.LastPressed == button && (hasServed || isFree || wasFree); // the answer may come at once
        wasFree = isFree;
        reason.GameObject.SetActive(!isFree && !button.IsWaiting && (tellsAll || button.Refusal != LanguageManager.GetText(nameof(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS))));
        reason.Text = button.Refusal;
        reason.Colour = button.IsHint ? Theme.Ink : hasServed ? Theme.Soft : badNews;
    }
}
