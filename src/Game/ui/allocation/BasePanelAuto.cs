/*
 * Slides a panel between the subclass's OpenPlace and a place far to the side. OpenPanel and
 * ClosePanel change IsOpening at once and don't wait for the movement. SlideIn and SlideOut first
 * wait until isPlayingTween is clear, then Slide moves the panel frame by frame.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>A panel that comes in from the side. One slide waits for the other.</summary>
public abstract partial class BasePanelAuto : Component
{
    public const float slideDuration = 0.5f;

    private const float Outside = 2000;

    public RectTransform panel = null!;

    protected bool isPlayingTween;

    /// <summary>
    /// The panel opened most recently, shared by all panels; closing it leaves it here with
    /// IsOpening false.
    /// </summary>
    private static BasePanelAuto? last;

    /// <summary>Also while it is on its way.</summary>
    public bool IsOpening { get; private set; }

    /// <summary>It tells of the points, so nobody else has to.</summary>
    public static bool IsAnyOpen => last.Exists() && last.IsOpening;

    protected abstract Vector2 OpenPlace { get; }

    public void OpenPanel()
    {
        (IsOpening, last) = (true, this);
        SlideIn(panel, OpenPlace).Forget();
    }

    public void ClosePanel()
    {
        IsOpening = false;
        // Only X changes, so the panel leaves at its own height.
        SlideOut(panel, OpenPlace with { X = Outside }).Forget();
    }

    public async Task SlideIn(RectTransform transform, Vector2 position)
    {
        // Destruction ends the wait too, hence the second check before anything is touched.
        await Wait.Until(() => !isPlayingTween || !this.Exists());
        if (!this.Exists())
            return;
        transform.GameObject.SetActive(true);
        // Fast at first, then slowing: halfway through the time, 1 - 0.5³ = 0.875 of the way is
        // done.
        await Slide(transform, position, share => 1 - MathF.Pow(1 - share, 3));
    }

    public async Task SlideOut(RectTransform transform, Vector2 position)
    {
        await Wait.Until(() => !isPlayingTween || !this.Exists());
        if (!this.Exists())
            return;
        // Slow at first: halfway through the time only 0.125 of the way is done. The object is
        // switched off only after a slide that reached its end.
        if (await Slide(transform, position, share => share * share * share))
            transform.GameObject.SetActive(false);
    }

    private async Task<bool> Slide(RectTransform transform, Vector2 position, Func<float, float> ease)
    {
        isPlayingTween = true;
        try
        {
            // Starts from wherever the panel is now, so it doesn't jump.
            var (from, start) = (transform.AnchoredPosition, Time.Now);
            // After 0.25 of the 0.5 seconds the share is 0.5. The loop stops at 1 or beyond
            // without drawing that step, so the exact end is set after it.
            for (var share = 0f; share < 1; share = (float)(Time.Now - start) / slideDuration)
            {
                transform.AnchoredPosition = Vector2.Lerp(from, position, ease(share));
                await Wait.Frame;
                if (!this.Exists())
                    return false;
            }
            transform.AnchoredPosition = position;
            return true;
        }
        finally
        {
            // Runs on the early return and on an exception as well; a flag left set would keep
            // later slides waiting.
            isPlayingTween = false;
        }
    }
}
