using System.Text;

namespace Engine.Widgets;

/// <summary>From a place in the text on, letters have this colour; null is the label's own.</summary>
/// <param name="IsKey">They stand on a key cap.</param>
internal readonly record struct ColourSpan(int From, Colour? Colour, bool IsKey = false);

/// <summary>
/// The tags that texts may hold: &lt;color=red&gt;, &lt;color=#rrggbb&gt; or &lt;color=#rrggbbaa&gt; up to &lt;/color&gt;, one inside the
/// other, &lt;key&gt;E&lt;/key&gt; for what is pressed, and &lt;br&gt;. Anything else in angle brackets is text.
/// </summary>
public static class Markup
{
    private const string Start = "<color=";
    private const string End = "</color>";
    private const string LineBreak = "<br>";
    private const string Key = "<key>";
    private const string EndOfKey = "</key>";

    private const char EdgeOfKey = '\u00a0';

    private static readonly Colour onKey = Colour.FromBytes(32, 42, 53);

    // Loud and dark colours, as texts write them, can hardly be read on dark panels.
    private static readonly Dictionary<Colour, Colour> readable = new()
    {
        [Colour.FromBytes(255, 0, 0)] = Theme.Bad,
        [Colour.FromBytes(0, 128, 0)] = Theme.Good,
        [Colour.FromBytes(0, 255, 0)] = Theme.Good,
        [Colour.FromBytes(12, 214, 9)] = Theme.Good,
        [Colour.FromBytes(0, 0, 255)] = Colour.FromBytes(122, 168, 255),
        [Colour.FromBytes(0, 255, 255)] = Colour.FromBytes(118, 206, 216),
        [Colour.FromBytes(128, 0, 128)] = Colour.FromBytes(187, 140, 245),
        [Colour.FromBytes(143, 80, 197)] = Colour.FromBytes(187, 140, 245),
        [Colour.FromBytes(196, 14, 14)] = Colour.FromBytes(255, 95, 120),
        [Colour.FromBytes(255, 165, 0)] = Colour.FromBytes(255, 182, 104),
    };

    // Takes no room and isn't drawn; no tag is recognised across it.
    private const char Guard = '\u2060';

    /// <summary>Makes the tags in a text that players wrote show as they are, also inside a text with tags.</summary>
    public static string Neutralize(string? foreign) =>
        string.IsNullOrEmpty(foreign) || !foreign.Contains('<') ? foreign ?? "" : foreign.Replace("<", "<" + Guard);

    /// <summary>Takes the tags out.</summary>
    internal static string Read(string text, List<ColourSpan> spans)
    {
        spans.Clear();
        if (!text.Contains('<'))
            return text;
        var clean = new StringBuilder(text.Length);
        var outer = new Stack<Colour?>();
        Colour? current = null;
        for (var i = 0; i < text.Length; i++)
        {
            var rest = text.AsSpan(i);
            if (rest[0] != '<')
            {
                clean.Append(rest[0]);
            }
            else if (rest.StartsWith(Start, StringComparison.OrdinalIgnoreCase) && TryReadColour(rest, out var colour, out var length))
            {
                outer.Push(current);
                Change(colour);
                i += length - 1;
            }
            else if (rest.StartsWith(End, StringComparison.OrdinalIgnoreCase) && outer.Count > 0)
            {
                Change(outer.Pop());
                i += End.Length - 1;
            }
            else if (rest.StartsWith(Key, StringComparison.Ordinal))
            {
                spans.Add(new ColourSpan(clean.Length, onKey, IsKey: true));
                clean.Append(EdgeOfKey);
                i += Key.Length - 1;
            }
            else if (rest.StartsWith(EndOfKey, StringComparison.Ordinal))
            {
                clean.Append(EdgeOfKey);
                Change(current);
                i += EndOfKey.Length - 1;
            }
            else if (rest.StartsWith(LineBreak, StringComparison.OrdinalIgnoreCase))
            {
                clean.Append('\n');
                i += LineBreak.Length - 1;
            }
            else
            {
                clean.Append('<');
            }
        }
        return clean.ToString();

        void Change(Colour? colour)
        {
            current = colour;
            spans.Add(new ColourSpan(clean.Length, colour));
        }
    }

    private static bool TryReadColour(ReadOnlySpan<char> tag, out Colour colour, out int length)
    {
        length = tag.IndexOf('>') + 1;
        colour = default;
        if (length == 0 || !Colour.TryParse(tag[Start.Length..(length - 1)].Trim('"'), out colour))
            return false;
        colour = readable.GetValueOrDefault(colour, colour);
        return true;
    }
}
