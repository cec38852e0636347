using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>How a widget that stands out looks while something else is the main thing, and while it can't be used.</summary>
public sealed class PlainLook
{
    // Words still have to be read.
    private const float OffOpacity = 0.7f;

    public Sprite? sprite;

    /// <summary>Without a frame, or it would seem to wait for a press. By default as the plain one.</summary>
    public Sprite? spriteWhenOff;

    public Label? label;
    public Colour text = Colour.White;

    private (Sprite? Sprite, Colour Text, bool HasOneColour)? usual;
    private bool wasOff;

    public void Show(Graphic? graphic, bool isOff, bool isPlain)
    {
        var isUsual = !isOff && !isPlain;
        if (isUsual != usual.HasValue && isOff == wasOff || graphic is not Image image)
            return;
        wasOff = isOff;
        if (!isUsual)
        {
            usual ??= (image.Sprite, label?.Colour ?? text, label?.HasOneColour ?? false);
            image.Sprite = isOff ? spriteWhenOff ?? sprite : sprite;
            label?.Colour = isOff ? text.WithAlpha(text.A * OffOpacity) : text;
            label?.HasOneColour = false;
            return;
        }
        image.Sprite = usual!.Value.Sprite;
        label?.Colour = usual.Value.Text;
        label?.HasOneColour = usual.Value.HasOneColour;
        usual = null;
    }
}
