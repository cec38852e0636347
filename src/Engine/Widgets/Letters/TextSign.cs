using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>A letter that is drawn as a small picture in colours of its own, wherever it stands in a text.</summary>
public sealed class TextSign : Component
{
    /// <summary>Of its square, as a share of the letter size.</summary>
    internal const float Side = 1.05f;

    /// <summary>Beside a blank, which alone is too narrow between a number and a picture.</summary>
    internal const float Lead = 0.11f;

    /// <summary>How far the square reaches below the line on which letters stand.</summary>
    internal const float Depth = 0.17f;

    /// <summary>Its picture lies behind the names of keys.</summary>
    internal const char Key = '\u2328';

    // Most letters come before all signs.
    private const char First = '\u2190';

    private static readonly Dictionary<char, TextSign> known = [];

    [Authored] private string letter = "";
    [Authored] private Sprite sign = null!;

    /// <summary>Among dark letters, in their colour. None for one that has a dark rim.</summary>
    [Authored] private Sprite? dark;

    internal Sprite Sign => sign;

    internal Sprite? Dark => dark;

    /// <summary>For the beginning of a line, with room behind it. Empty if no letter is drawn as this picture.</summary>
    public static string Spell(Sprite? picture)
    {
        foreach (var (letter, found) in known)
        {
            if (found.sign == picture)
                return $"{letter}  ";
        }
        return "";
    }

    internal static TextSign? Find(char letter) => letter >= First && known.TryGetValue(letter, out var sign) ? sign : null;

    protected override void OnCreated() => known[letter[0]] = this;
}
