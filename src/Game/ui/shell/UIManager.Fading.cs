/*
 * Moves the black image and the bars between clear and opaque in unscaled time. FadeInAsync and
 * FadeOutAsync first wait for a running fade, then only call back if the screen is already as
 * wanted, and otherwise bring the image to the end of its layer and run the fade. isBlack changes
 * after the last step, because SetBlack reads it to tell the direction.
 */
using Engine.Widgets;

namespace Brevant;

// To black and back. Time that stands still must not keep the screen black.
public partial class UIManager
{
    private const float OutSpeed = 2;
    private const float InSpeed = 1;

    public Image foregroundImage = null!;

    private bool isBlack;

    public bool IsFading { get; set; }

    public bool IsFadeIn => !isBlack;

    public bool IsFadeOut => isBlack;

    public virtual async Task FadeInAsync(CALLBACK? onCompleted = null)
    {
        if (IsFading)
            await Wait.Until(() => !IsFading);
        if (!isBlack)
        {
            onCompleted?.Invoke();
            return;
        }
        foregroundImage.Transform.SiblingIndex = int.MaxValue;
        await FadeInProcess(onCompleted);
    }

    public virtual async Task FadeOutAsync(CALLBACK? onCompleted = null)
    {
        if (IsFading)
            await Wait.Until(() => !IsFading);
        if (isBlack)
        {
            onCompleted?.Invoke();
            return;
        }
        foregroundImage.Transform.SiblingIndex = int.MaxValue;
        await FadeOutProcess(onCompleted);
    }

    public async Task FadeOutProcess(CALLBACK? onCompleted)
    {
        await Fade(1, OutSpeed);
        isBlack = true;
        onCompleted?.Invoke();
    }

    public async Task FadeInProcess(CALLBACK? onCompleted)
    {
        await Fade(0, InSpeed);
        isBlack = false;
        onCompleted?.Invoke();
    }

    // Whoever wants the next one waits for this one, so it ends in any case.
    private async Task Fade(float end, float speed)
    {
        IsFading = true;
        try
        {
            // What is left falls from 1 to 0, so a speed of 2 takes half a second and 1 a whole
            // one.
            for (var left = 1f; left > 0; left -= Time.UnscaledDelta * speed)
            {
                // Towards 1 this climbs from 0 to 1, towards 0 it is what is left.
                SetBlack(MathF.Abs(end - left));
                await Wait.Frame;
            }
            // The loop ends before it draws the exact end.
            SetBlack(end);
        }
        finally
        {
            IsFading = false;
        }
    }

    private void SetBlack(float opacity)
    {
        // What can be seen again can be pressed, what vanishes can't.
        var takesPointer = !isBlack || opacity > 0.7f;
        foregroundImage.Colour = foregroundImage.Colour.WithAlpha(opacity);
        foregroundImage.TakesPointer = takesPointer;
        foreach (var bar in bars)
            (bar.Opacity, bar.TakesPointer) = (opacity, takesPointer);
    }
}
