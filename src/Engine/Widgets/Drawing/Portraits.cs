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
    private const float Longest = 960;
    private const float MostPixels = 200_000;

    private static readonly ConditionalWeakTable<Sprite, Taken> known = [];

    public static AtlasPart Find(Sprite sprite, Vector2 size)
    {
        // Larger ones are stretched.
        size *= Math.Min(1, Math.Min(Longest / Math.Max(size.X, size.Y), MathF.Sqrt(MostPixels / (size.X * size.Y))));
        var width = Math.Max((int)MathF.Round(size.X), Smallest);
        var height = Math.Max((int)MathF.Round(size.Y), Smallest);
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
