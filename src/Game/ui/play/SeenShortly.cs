using Engine.Widgets;

namespace Brevant;

/// <summary>What is read once needn't stay: it goes after some seconds, until it says something else.</summary>
public sealed class SeenShortly : Component
{
    [Authored] private Label text = null!;
    [Authored] private float seconds;

    private WidgetGroup group = null!;
    private string said = "";
    private double end;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnDisabled() => said = "";

    protected override void OnFrame()
    {
        if (said != text.Text)
            (said, end) = (text.Text, Time.UnscaledNow + seconds);
        group.Opacity = Time.UnscaledNow < end ? 1 : 0;
    }
}
