using Torvane;

namespace Brevant;

/// <summary>Letters come without a word, so it asks for them now and then.</summary>
public sealed class MailWatch : Component
{
    private const float Between = 30;

    private float countdown = Between;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0)
            return;
        countdown = Between;
        Get<UIMailNotification>()?.Refresh();
    }
}
