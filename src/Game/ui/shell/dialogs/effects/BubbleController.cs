/*
 * Moves an image upwards with a random drift and a sine sway. OnCreated keeps the image and its
 * size, Init picks a random course and sets IsAlive, and OnFrame moves the bubble until it crosses
 * a limit and IsAlive turns false. It then stays where it is until Init is called again.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>A bubble that rises and sways until it has left the screen.</summary>
public partial class BubbleController : Component
{
    private Image? image;
    private float amplitude;
    private float angleSpeed;
    private Vector2 wind;
    private float limitY;
    private float limitLeft;
    private float limitRight;
    private float currentAngle;
    private Vector2 tempPos;
    private Vector2 originalScale;

    public bool IsAlive { get; private set; }

    public void Init(float minScale, float maxScale)
    {
        if (image is null)
            return;
        // Scales the size kept at creation, not the current one, so repeated calls don't add up:
        // 100 wide at 0.5 gives 50 each time.
        var size = originalScale * SharedRandom.Range(minScale, maxScale);
        image.Rect.Size = size;
        tempPos = new Vector2(SharedRandom.Range(0, Screen.Width), -size.Y / 2 - 10);
        image.Rect.AnchoredPosition = tempPos;
        angleSpeed = SharedRandom.Range(0.1f, 2);
        amplitude = SharedRandom.Range(0.1f, 5);
        wind = new Vector2(SharedRandom.Range(-50f, 50), SharedRandom.Range(50f, 200));
        limitY = Screen.Height + size.Y / 2;
        (limitLeft, limitRight) = (-size.X, Screen.Width + size.X);
        IsAlive = true;
    }

    protected override void OnCreated()
    {
        image = Get<Image>();
        originalScale = image?.Rect.Size ?? default;
    }

    protected override void OnFrame()
    {
        if (!IsAlive)
            return;
        tempPos += wind * Time.Delta;
        currentAngle += angleSpeed * Time.Delta;
        tempPos.X += amplitude * MathF.Sin(currentAngle);
        image!.Rect.AnchoredPosition = tempPos;
        // Y needs no lower limit: a bubble 40 high starts at -30, and its wind carries it only
        // upwards.
        IsAlive = tempPos.Y <= limitY && tempPos.X >= limitLeft && tempPos.X <= limitRight;
    }
}
