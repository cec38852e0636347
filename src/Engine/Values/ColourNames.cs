/*
 * Finds colours by name for Colour.TryParse, which asks here before it tries hex digits. Plain
 * colour names and those taken from Theme share one table, built once and searched without regard
 * to case. The search takes a span, so a piece of a longer text needs no string of its own.
 */
using Engine.Widgets;

namespace Engine;

/// <summary>The colour names that documents and the tags of texts may use.</summary>
internal static class ColourNames
{
    /// <summary>
    /// The Theme colours are copied when the table is built. Keys that differ only in case are the
    /// same key, and a later entry would silently replace an earlier one.
    /// </summary>
    private static readonly Dictionary<string, Colour> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Colour.White,
        ["black"] = Colour.Black,
        ["clear"] = Colour.Clear,
        ["red"] = Colour.FromBytes(255, 0, 0),
        ["green"] = Colour.FromBytes(0, 128, 0),
        ["blue"] = Colour.FromBytes(0, 0, 255),
        ["yellow"] = Colour.FromBytes(255, 255, 0),
        ["orange"] = Colour.FromBytes(255, 165, 0),
        ["purple"] = Colour.FromBytes(128, 0, 128),
        ["brown"] = Colour.FromBytes(165, 42, 42),
        ["grey"] = Colour.FromBytes(128, 128, 128),
        ["gray"] = Colour.FromBytes(128, 128, 128),
        ["silver"] = Colour.FromBytes(192, 192, 192),
        ["lime"] = Colour.FromBytes(0, 255, 0),
        ["cyan"] = Colour.FromBytes(0, 255, 255),
        ["aqua"] = Colour.FromBytes(0, 255, 255),
        ["magenta"] = Colour.FromBytes(255, 0, 255),
        ["fuchsia"] = Colour.FromBytes(255, 0, 255),
        ["lightblue"] = Colour.FromBytes(173, 216, 230),
        ["darkblue"] = Colour.FromBytes(0, 0, 160),
        ["navy"] = Colour.FromBytes(0, 0, 128),
        ["teal"] = Colour.FromBytes(0, 128, 128),
        ["olive"] = Colour.FromBytes(128, 128, 0),
        ["maroon"] = Colour.FromBytes(128, 0, 0),
        ["accent"] = Theme.Accent,
        ["carved"] = Theme.Carved,
        ["ink"] = Theme.Ink,
        ["faint"] = Theme.Faint,
        ["soft"] = Theme.Soft,
        ["section"] = Theme.Section,
        ["onWood"] = Theme.OnWood,
        ["faintOnWood"] = Theme.FaintOnWood,
        ["panel"] = Theme.Panel,
        ["plate"] = Theme.Plate,
        ["raised"] = Theme.Raised,
        ["sunken"] = Theme.Sunken,
        ["edge"] = Theme.Edge,
        ["good"] = Theme.Good,
        ["bad"] = Theme.Bad,
    };

    /// <summary>
    /// Must stay below the table, since static fields are set in the order they are written. It
    /// needs a comparer that can also compare spans, as OrdinalIgnoreCase can.
    /// </summary>
    private static readonly Dictionary<string, Colour>.AlternateLookup<ReadOnlySpan<char>> lookup =
        names.GetAlternateLookup<ReadOnlySpan<char>>();

    public static bool TryFind(ReadOnlySpan<char> name, out Colour colour) => lookup.TryGetValue(name, out colour);
}
