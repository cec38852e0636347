using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Below a button that is off: why, for whoever doesn't think of pointing at it.</summary>
public sealed class WhyOff : Component
{
    [Authored] private Button button = null!;
    [Authored] private Label reason = null!;

    private NameTip tip = null!;

    protected override void OnCreated() => tip = button.Get<NameTip>()!;

    protected override void OnFrame()
    {
        reason.GameObject.SetActive(!button.IsInteractable);
        if (!button.IsInteractable)
            reason.Text = LocalizeManager.Instance.GetText(tip.whenOff);
    }
}
