using System.Numerics;

namespace Engine.Widgets;

/// <summary>Where a drawn letter lies, and its corner as seen from the pen, in pixels.</summary>
internal readonly record struct LetterPicture(AtlasPart Place, Vector2 Corner, Vector2 Size);

/// <summary>A letter in one size, drawn when it is first seen.</summary>
internal sealed class Letter(FontFace face, uint glyph, float size)
{
    private readonly LetterPicture?[] pictures = new LetterPicture?[FontFace.Phases];
    private int generation;

    /// <summary>The picture for a pen that stands so many quarters of a pixel right of a whole one.</summary>
    public LetterPicture Get(int phase)
    {
        if (generation != Atlas.Generation)
        {
            Array.Clear(pictures);
            generation = Atlas.Generation;
        }
        if (pictures[phase] is { } known)
            return known;
        var made = face.Draw(glyph, size, phase / (float)FontFace.Phases);
        if (generation != Atlas.Generation)
            Array.Clear(pictures);
        generation = Atlas.Generation;
        pictures[phase] = made;
        return made;
    }
}
