/*
 * Lays a black image over the screen on a canvas of its own and changes its opacity over time. The
 * public methods set only the state and alpha; OnFrame then moves alpha towards 1 or 0 and calls
 * Show, which writes it to the image. OnCreated builds the canvas, and OnDestroyed destroys it
 * from its root.
 */
using Engine.Widgets;

namespace UtilsComponents;

/// <summary>Black over everything: in darkens, out clears.</summary>
public partial class SimpleFade : Component
{
    private const int Order = 200;

    /// <summary>
    /// The opacity at creation; at 1 the screen starts black and stays so until a fade is asked
    /// for.
    /// </summary>
    public float awakeAlpha = 1;

    /// <summary>Of the whole way, a second.</summary>
    public float fadeSpeed = 0.2f;

    private FadeState currentFadeState;
    private Image blackTexture = null!;
    private float alpha;

    public enum FadeState
    {
        None = 0,
        FadeIn = 1,
        FadeOut = 2,
    }

    public void FadeIn() => (currentFadeState, alpha) = (FadeState.FadeIn, 0);

    public void PrepareToFadeIn() => (currentFadeState, alpha) = (FadeState.None, 0);

    public void FadeOut() => (currentFadeState, alpha) = (FadeState.FadeOut, 1);

    public void PrepareToFadeOut() => (currentFadeState, alpha) = (FadeState.None, 1);

    protected override void OnCreated()
    {
        var canvas = Canvas.Make("SimpleFade");
        canvas.Order = Order;
        blackTexture = RectTransform.Make("Black", canvas.GameObject).Add<Image>();
        blackTexture.Rect.Anchor = Anchor.Fill;
        // Clicks reach the widgets below, even at full black.
        blackTexture.TakesPointer = false;
        alpha = awakeAlpha;
        Show();
    }

    protected override void OnDestroyed() => blackTexture.Transform.Root.GameObject.Destroy();

    protected override void OnFrame()
    {
        // At 0.2 a second a full fade takes 1 / 0.2 = 5 seconds. Max and Min stop alpha exactly at
        // its end, after which OnFrame returns without redrawing.
        if (currentFadeState == FadeState.FadeOut && alpha > 0)
            alpha = Math.Max(alpha - Time.Delta * fadeSpeed, 0);
        else if (currentFadeState == FadeState.FadeIn && alpha < 1)
            alpha = Math.Min(alpha + Time.Delta * fadeSpeed, 1);
        else
            return;
        Show();
    }

    private void Show() => blackTexture.Colour = Colour.Black.WithAlpha(alpha);
}
