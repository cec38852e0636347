/*
 * Moves a widget up and back down in a routine, once at the start and again at each call of
 * StartBounceAnimation.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>A widget that bounces once when it appears.</summary>
public class UIAnimate2 : Component
{
    public float bounceDistance = 30;

    /// <summary>Seconds up, and as many down.</summary>
    public float bounceDuration = 0.5f;

    private RectTransform? uiElement;

    public void StartBounceAnimation()
    {
        // Before OnStarted, or without a RectTransform, there is nothing to move.
        if (uiElement is not null)
            StartRoutine(Bounce(uiElement));
    }

    protected override void OnStarted()
    {
        uiElement = Transform as RectTransform;
        StartBounceAnimation();
    }

    private IEnumerator<Wait> Bounce(RectTransform widget)
    {
        for (var direction = 1; direction >= -1; direction -= 2)
        {
            // Taken anew for each direction: the way down starts where the way up ended and so
            // returns to the first height.
            var start = widget.AnchoredPosition.Y;
            for (var share = 0f; share < 1;)
            {
                yield return Wait.Frame;
                // Capped at 1 so that each way ends exactly on its target; without a positive
                // duration it gets there in one frame.
                share = bounceDuration > 0 ? Math.Min(1, share + Time.Delta / bounceDuration) : 1;
                var way = direction > 0 ? Slowing(share) : Overshooting(share);
                widget.AnchoredPosition = widget.AnchoredPosition with { Y = start + direction * bounceDistance * way };
            }
        }
    }

    private static float Slowing(float share) => share * (2 - share);

    private static float Overshooting(float share)
    {
        const float Beyond = 1.70158f;
        var left = share - 1;
        // Runs from 0 to 1 but passes 1 before the end: a share of 0.5 gives about 1.09, so the
        // widget dips below its place and settles.
        return 1 + left * left * ((Beyond + 1) * left + Beyond);
    }
}
