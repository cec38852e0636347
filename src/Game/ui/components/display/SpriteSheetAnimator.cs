/*
 * Plays a row of sprites on an image, each for animationSpeed seconds, when StartAnimate is
 * called. The image turns white for the run and clear at its end, with one event before and one
 * after. With loop set, the row repeats until loop is cleared or the image is gone.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>Pictures in a row, once or again and again.</summary>
public partial class SpriteSheetAnimator : Component
{
    public Image? targetImage;
    public Sprite[] sprites = [];

    /// <summary>Seconds that each is seen.</summary>
    public float animationSpeed = 0.5f;

    public bool loop;
    public AuthoredEvent OnAnimateEnd = new();
    public AuthoredEvent OnAnimateStart = new();

    public async Task StartAnimate()
    {
        if (targetImage is null)
            return;
        OnAnimateStart.Invoke();
        targetImage.Colour = Colour.White;
        // An empty array must not loop, as nothing in the body would then wait.
        do
        {
            foreach (var sprite in sprites)
            {
                targetImage.Sprite = sprite;
                await Wait.Milliseconds((int)(animationSpeed * 1000));
                // The image may be destroyed during the wait; the run then stops without its end
                // event.
                if (!targetImage.Exists())
                    return;
            }
        }
        while (loop && sprites.Length > 0);
        targetImage.Colour = Colour.Clear;
        OnAnimateEnd.Invoke();
    }

    protected override void OnStarted()
    {
        if (targetImage is null || sprites.Length == 0)
            Log.Error("SpriteSheetAnimator: Target Image or Sprites array is empty.");
    }
}
