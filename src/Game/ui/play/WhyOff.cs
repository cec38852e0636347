using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells beside a button why it does nothing now.</summary>
public sealed class WhyOff : Component
{
    [Authored] private Label reason = null!;

    private Button button = null!;

    protected override void OnCreated() => button = Get<Button>()!;

    // Others may tell theirs at the same place.
    protected override void OnDisabled()
    {
        if (reason.Exists())
            reason.GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        reason.GameObject.SetActive(button.Refusal.Length > 0);
        reason.Text = button.Refusal;
    }
}
