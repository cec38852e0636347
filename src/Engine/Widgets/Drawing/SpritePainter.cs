/*
 * Fills rectangles or convex pieces with a sprite, taken from its texture, else from a portrait of
 * its model, else from its ground and layers. For layers, Find looks for a picture of the needed
 * size in pixels, and Make rasterises it into the atlas if there is none. Pictures are kept per
 * layer until the atlas has another generation. All of them are made with one shared rasteriser,
 * so one must be finished before the next is begun.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Draws sprites: shapes from the shared textures in just the size that is needed.</summary>
internal static class SpritePainter
{
    // Larger shapes are stretched.
    private const int Largest = 512;

    /// <summary>
    /// Keys are held weakly and compared by reference: pictures are forgotten with their layer.
    /// </summary>
    private static readonly ConditionalWeakTable<SpriteLayer, Drawn> known = [];
    private static readonly Rasteriser rasteriser = new();
    private static readonly Rectangle whole = new(0, 0, 1, 1);

    public static void Draw(Painter painter, Rectangle area, Sprite sprite, Colour colour, bool isRound = false)
    {
        if (sprite.Texture is { } texture)
        {
            painter.Draw(area, texture, whole, colour);
            return;
        }
        if (sprite.model is not null)
        {
            var portrait = Portraits.Find(sprite, area.Size * painter.Scale);
            painter.Draw(area, portrait.Texture, portrait.Part, colour);
            return;
        }
        if (area.Width < 1 || area.Height < 1)
            return; // its edges and its shadow would be a line around nothing
        // The ground comes first so that the layers lie on it. It is drawn as a sprite of its own,
        // with its own border and layers.
        if (sprite.ground is { } ground)
            Draw(painter, area, isRound ? ground.disc ?? ground : ground, colour);
        foreach (var layer in sprite.layers)
        {
            if (sprite.border > 0)
                DrawSliced(painter, area, sprite, layer, colour);
            else
                DrawWhole(painter, area, sprite, layer, colour);
        }
    }

    /// <summary>A convex piece; the spots say where its corners lie in the picture, 0 to 1 from the top left.</summary>
    public static void DrawPiece(Painter painter, Rectangle area, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> spots, Sprite? sprite, Colour colour)
    {
        // Without a sprite the piece is drawn with no texture, only in its colour.
        if (sprite is null || sprite.Texture is not null)
        {
            painter.Draw(corners, spots, sprite?.Texture, colour);
            return;
        }
        if (sprite.model is not null)
        {
            var portrait = Portraits.Find(sprite, area.Size * painter.Scale);
            DrawPiece(painter, corners, spots, portrait, portrait.Part, colour);
            return;
        }
        if (sprite.ground is { } ground)
            DrawPiece(painter, area, corners, spots, ground, colour);
        var full = sprite.size + new Vector2(2 * sprite.bleed);
        foreach (var layer in sprite.layers)
        {
            var place = Find(sprite, layer, area.Size / sprite.size * painter.Scale).Place;
            // The spots refer to the bare sprite, but the picture also holds the bleed around it,
            // which is taken off here. With a size of 20 and a bleed of 2 the picture stands for
            // 24, so a twelfth goes on each side.
            var edge = new Vector2(sprite.bleed) / full * place.Part.Size;
            var inner = new Rectangle(place.Part.X + edge.X, place.Part.Y + edge.Y, place.Part.Width - 2 * edge.X, place.Part.Height - 2 * edge.Y);
            DrawPiece(painter, corners, spots, place, inner, Tints.Lay(layer.colour, colour));
        }
    }

    private static void DrawPiece(Painter painter, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> spots, AtlasPart place, Rectangle part, Colour colour)
    {
        Span<Vector2> moved = stackalloc Vector2[spots.Length];
        for (var i = 0; i < spots.Length; i++)
            moved[i] = new Vector2(part.X, part.Y) + spots[i] * part.Size;
        painter.Draw(corners, moved, place.Texture, colour);
    }

    private static void DrawWhole(Painter painter, Rectangle area, Sprite sprite, SpriteLayer layer, Colour colour)
    {
        // The bleed grows with the sprite and sticks out of the area: 10 units with a bleed of 1,
        // drawn 40 wide, fill 48.
        var scale = new Vector2(area.Width / sprite.size.X, area.Height / sprite.size.Y);
        var drawn = Find(sprite, layer, scale * painter.Scale);
        var bleed = sprite.bleed * scale;
        var full = new Rectangle(area.X - bleed.X, area.Y - bleed.Y, area.Width + 2 * bleed.X, area.Height + 2 * bleed.Y);
        painter.Draw(full, drawn.Place.Texture, drawn.Place.Part, Tints.Lay(layer.colour, colour), Tints.Lay(layer.bottom ?? layer.colour, colour), isOnPixels: true);
    }

    private static void DrawSliced(Painter painter, Rectangle area, Sprite sprite, SpriteLayer layer, Colour colour)
    {
        // The scale leaves out the area, so panels of all sizes share one picture and their
        // corners aren't stretched.
        var drawn = Find(sprite, layer, new Vector2(painter.Scale));
        var (texture, part) = drawn.Place;
        var full = sprite.size + new Vector2(2 * sprite.bleed);
        // A panel smaller than its two edges squeezes them.
        var edge = new Vector2(Math.Min(sprite.border, area.Width / 2), Math.Min(sprite.border, area.Height / 2));
        // Four limits make three columns: a width of 100 from 0, with a border of 10 and a bleed
        // of 2, gives -2, 10, 90 and 102.
        Span<float> x = [area.X - sprite.bleed, area.X + edge.X, area.Right - edge.X, area.Right + sprite.bleed];
        Span<float> y = [area.Y - sprite.bleed, area.Y + edge.Y, area.Top - edge.Y, area.Top + sprite.bleed];
        var share = new Vector2((sprite.bleed + sprite.border) / full.X, (sprite.bleed + sprite.border) / full.Y);
        Span<float> u = [part.X, part.X + part.Width * share.X, part.Right - part.Width * share.X, part.Right];
        // Runs backwards, because y counts up from the area's bottom and the picture's rows start
        // at its top.
        Span<float> v = [part.Top, part.Top - part.Height * share.Y, part.Y + part.Height * share.Y, part.Y];
        var (top, bottom) = (Tints.Lay(layer.colour, colour), Tints.Lay(layer.bottom ?? layer.colour, colour));
        Span<Colour> colours = stackalloc Colour[4];
        // The outer rows lie in the bleed, so their shares are just outside 0 to 1: -0.02 and 1.02
        // for a height of 100 and a bleed of 2. Draw has turned back heights below 1, so the
        // division holds.
        for (var row = 0; row < 4; row++)
            colours[row] = Colour.Mix(bottom, top, (y[row] - area.Y) / area.Height);
        painter.DrawSlices(x, y, texture, u, v, colours, drawn.IsHollow);
    }

    private static Picture Find(Sprite sprite, SpriteLayer layer, Vector2 scale)
    {
        // Whole pixels are the key: a size of 20 with a bleed of 2 at a scale of 1.5 needs 36.
        // Each side is limited by itself.
        var full = (sprite.size + new Vector2(2 * sprite.bleed)) * scale;
        var width = Math.Clamp((int)MathF.Round(full.X), 1, Largest);
        var height = Math.Clamp((int)MathF.Round(full.Y), 1, Largest);
        var drawn = known.GetOrCreateValue(layer);
        // Places in the atlas only count for the generation they were made in.
        if (drawn.Generation != Atlas.Generation)
        {
            drawn.Pictures.Clear();
            drawn.Generation = Atlas.Generation;
        }
        foreach (var picture in drawn.Pictures)
        {
            if (picture.Width == width && picture.Height == height)
                return picture;
        }
        var made = Make(sprite, layer, width, height);
        drawn.Generation = Atlas.Generation;
        drawn.Pictures.Add(made);
        return made;
    }

    private static Picture Make(Sprite sprite, SpriteLayer layer, int width, int height)
    {
        // Worked out anew from the rounded and limited size, so that the shape fills its picture
        // exactly.
        var scale = new Vector2(width, height) / (sprite.size + new Vector2(2 * sprite.bleed));
        rasteriser.Begin(width, height);
        try
        {
            // Shapes count y upwards and the rasteriser downwards. With a size of 20, a bleed of 2
            // and a height of 48, y = 0 lands at 44 and y = 20 at 4.
            ShapeReader.Draw(layer.shape, rasteriser, point => new Vector2((point.X + sprite.bleed) * scale.X, height - (point.Y + sprite.bleed) * scale.Y));
        }
        catch (FormatException error)
        {
            // What was drawn before the mistake is still finished and kept, so the next call for
            // this size finds it and doesn't log again.
            Log.Error($"sprite {sprite.Name}: {error.Message}");
        }
        // This is the rasteriser's own memory, which the next Begin makes invalid.
        var pixels = rasteriser.End();
        if (layer.blur > 0)
            pixels = Blur.Soften(pixels, width, height, layer.blur * scale.X);
        var isHollow = pixels[height / 2 * width + width / 2] == 0;
        return new Picture(width, height, Atlas.Add(width, height, pixels), isHollow);
    }

    /// <summary>The centre of a hollow picture needn't be drawn.</summary>
    private readonly record struct Picture(int Width, int Height, AtlasPart Place, bool IsHollow);

    /// <summary>
    /// A class, so that Find can change the entry in place.
    /// </summary>
    private sealed class Drawn
    {
        public int Generation;
        public readonly List<Picture> Pictures = [];
    }
}
