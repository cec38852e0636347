using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells beside a button why it does nothing now.</summary>
public sealed class WhyOff : Component
{
    [Authored] private Label reason = null!;

    /// <summary>A key: what to do first, where only the player can switch the button on.</summary>
    public string whenOff = "";

    private Button button = null!;
    private Colour badNews;

    protected override void OnCreated() => (button, badNews) = (Get<Button>()!, reason.Colour);

    // Others may tell theirs at the same place.
    protected override void OnDisabled()
    {
        if (reason.Exists())
            reason.GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        var why = button.Refusal.Length > 0 || whenOff.Length == 0 || button.IsInteractable ? button.Refusal : LocalizeManager.Instance.GetText(whenOff);
        reason.GameObject.SetActive(why.Length > 0);
        reason.Text = why;
        reason.Colour = button.IsLacking ? badNews : Theme.Soft;
    }
}
