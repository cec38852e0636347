using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>
/// Pictures of models for icons. They are worked out here and not by the graphics card, so they look the same at night,
/// and share their textures with letters and shapes.
/// </summary>
internal static class Portraits
{
    private const int Smallest = 8;
    private const int Largest = 256;

    private static readonly ConditionalWeakTable<Sprite, Taken> known = [];

    public static AtlasPart Find(Sprite sprite, Vector2 size)
    {
        var width = Math.Clamp((int)MathF.Round(size.X), Smallest, Largest);
        var height = Math.Clamp((int)MathF.Round(size.Y), Smallest, Largest);
        var taken = known.GetOrCreateValue(sprite);
        if (taken.Generation != Atlas.Generation)
            taken.Pictures.Clear();
        taken.Generation = Atlas.Generation;
        foreach (var (knownWidth, knownHeight, place) in taken.Pictures)
        {
            if (knownWidth == width && knownHeight == height)
                return place;
        }
        var made = Atlas.Add(width, height, PortraitPainter.Draw(sprite, width, height));
        taken.Generation = Atlas.Generation;
        taken.Pictures.Add((width, height, made));
        return made;
    }

    private sealed class Taken
    {
        public int Generation;
        public readonly List<(int Width, int Height, AtlasPart Place)> Pictures = [];
    }
}
