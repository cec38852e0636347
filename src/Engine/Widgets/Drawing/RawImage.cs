/*
 * Stretches one whole texture over the widget's rectangle, coloured by Colour * Tint, and draws
 * nothing while the texture is null.
 */
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Shows a texture as it is.</summary>
public sealed class RawImage : Graphic, ISurface
{
    private Texture? texture;

    public Texture? Texture { get => texture; set => Redraw(ref texture, value); }

    protected override void Draw(Painter painter)
    {
        if (texture is not null)
            painter.Draw(Rect.Rect, texture, new Rectangle(0, 0, 1, 1), Colour * Tint);
    }
}
