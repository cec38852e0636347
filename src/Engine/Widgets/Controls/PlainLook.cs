using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>How a widget that stands out looks while it can't be used: like any other.</summary>
public sealed class PlainLook
{
    public Sprite? sprite;
    public Label? label;
    public Colour text = Colour.White;

    private (Sprite? Sprite, Colour Text, bool HasOneColour)? usual;

    public void Show(Graphic? graphic, bool isOff)
    {
        if (isOff == usual.HasValue || graphic is not Image image)
            return;
        if (isOff)
        {
            usual = (image.Sprite, label?.Colour ?? text, label?.HasOneColour ?? false);
            image.Sprite = sprite;
            label?.Colour = text;
            label?.HasOneColour = false;
            return;
        }
        image.Sprite = usual!.Value.Sprite;
        label?.Colour = usual.Value.Text;
        label?.HasOneColour = usual.Value.HasOneColour;
        usual = null;
    }
}
