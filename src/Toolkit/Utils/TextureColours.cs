/*
 * Converts between a texture's pixels, stored from the top row down, and colours that begin with
 * the bottom row. Reading and writing both find their pixel through At.
 */
using Engine.Pictures;

namespace Toolkit;

/// <summary>Pictures as colours row by row from the bottom, as sensors and atlases have them.</summary>
public static class TextureColours
{
    public static Colour[] GetColours(this Texture texture)
    {
        var colours = new Colour[texture.Width * texture.Height];
        var pixels = texture.Pixels;
        for (var i = 0; i < colours.Length; i++)
        {
            var at = texture.At(i);
            // Any other format is read as one byte per pixel, which becomes the alpha of white.
            colours[i] = texture.Format == TextureFormat.Colour
                ? Colour.FromBytes(pixels[at * 4], pixels[at * 4 + 1], pixels[at * 4 + 2], pixels[at * 4 + 3])
                : Colour.White.WithAlpha(pixels[at] / 255f);
        }
        return colours;
    }

    /// <summary>For textures of the colour format.</summary>
    public static void SetColours(this Texture texture, ReadOnlySpan<Colour> colours)
    {
        for (var i = 0; i < colours.Length; i++)
            BitConverter.TryWriteBytes(texture.Pixels.AsSpan(texture.At(i) * 4), colours[i].ToBytes());
        texture.MarkChanged();
    }

    /// <summary>
    /// Flips the row and keeps the column: in a texture 4 wide and 3 high, index 1 becomes (3 - 1 -
    /// 0) * 4 + 1 = 9.
    /// </summary>
    private static int At(this Texture texture, int index) => (texture.Height - 1 - index / texture.Width) * texture.Width + index % texture.Width;
}
