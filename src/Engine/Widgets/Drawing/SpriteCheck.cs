/*
 * Looks through a sprite for mistakes that would otherwise only show when it is drawn, and yields
 * a message for each. Shapes are tried out with the same reader that draws them, so both accept
 * the same text.
 */
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Shapes are only read when they are drawn, so their mistakes would show late.</summary>
internal sealed class SpriteCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not Sprite sprite)
            yield break;
        if (sprite.size.X <= 0 || sprite.size.Y <= 0)
            yield return "a sprite needs a size";
        if (sprite.layers.Length == 0 && sprite.model is null)
            yield return "a sprite needs layers or a model";
        foreach (var layer in sprite.layers)
        {
            // Reading stops at a layer's first mistake, so each layer adds one message at most.
            if (FindMistake(layer) is { } mistake)
                yield return mistake;
        }
    }

    private static string? FindMistake(SpriteLayer layer)
    {
        var nowhere = new Rasteriser();
        nowhere.Begin(1, 1);
        try
        {
            ShapeReader.Draw(layer.shape, nowhere, point => point);
            return null;
        }
        catch (FormatException error)
        {
            return error.Message;
        }
    }
}
