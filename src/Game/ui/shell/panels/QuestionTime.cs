using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How long another player's question can still be answered. It goes with its time.</summary>
public sealed class QuestionTime : Component
{
    // An answer takes its time to arrive, and what has run out can't be accepted any more.
    private const double AnswerTime = 0.5;

    private const double TimeToDecide = 8;

    [Authored] private Image left = null!;

    private double duration;
    private double seenFor;

    internal double End { get; private set; }

    public void Begin(double seconds) => (duration, End, seenFor) = (seconds, Time.UnscaledNow + seconds - AnswerTime, 0);

    /// <summary>It isn't while it waits behind another.</summary>
    internal void NoteSeen() => seenFor += Time.UnscaledDelta;

    protected override void OnFrame()
    {
        left.Fill = (float)((End - Time.UnscaledNow) / duration);
        if (Time.UnscaledNow < End)
            return;
        if (seenFor < TimeToDecide)
            Get<QuestionLine>()!.TellThatItIsOver();
        Get<UIBase>()!.Hide();
    }
}
