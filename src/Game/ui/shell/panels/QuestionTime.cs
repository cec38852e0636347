using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How long another player's question can still be answered. It goes with its time.</summary>
public sealed class QuestionTime : Component
{
    // An answer takes its time to arrive, and what has run out can't be accepted any more.
    private const double AnswerTime = 0.5;

    [Authored] private Image left = null!;

    private double duration;

    internal double End { get; private set; }

    public void Begin(double seconds) => (duration, End) = (seconds, Time.UnscaledNow + seconds - AnswerTime);

    protected override void OnFrame()
    {
        left.Fill = (float)((End - Time.UnscaledNow) / duration);
        if (Time.UnscaledNow >= End)
            Get<UIBase>()!.Hide();
    }
}
