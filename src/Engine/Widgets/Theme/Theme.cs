namespace Engine.Widgets;

/// <summary>
/// What all screens share. Documents use the colours by name, so does <c>&lt;color=accent&gt;</c>; the parts that screens are
/// made of lie in <c>content/widgets</c>.
/// </summary>
public static class Theme
{
    /// <summary>The step of the grid on which everything stands; half of it inside small parts.</summary>
    public const float Step = 8;

    public const float SmallText = 14;
    public const float Text = 16;
    public const float Title = 22;
    public const float Heading = 28;

    /// <summary>The width of all that stands at the left edge during play. Documents call it "side".</summary>
    public const float Side = 288;

    /// <summary>For what is chosen, filled or to be pressed next, and for nothing else.</summary>
    public static readonly Colour Accent = Colour.FromBytes(242, 181, 82);

    /// <summary>Of ornaments: worked wood, browner and dimmer than what is chosen.</summary>
    public static readonly Colour Carved = Colour.FromBytes(148, 113, 62);

    public static readonly Colour Ink = Colour.FromBytes(236, 240, 244);
    public static readonly Colour Faint = Colour.FromBytes(196, 208, 221);

    /// <summary>In place of Faint where the world shines through.</summary>
    public static readonly Colour Soft = Ink.WithAlpha(0.85f);

    /// <summary>Letters on the plank at a panel's head: blue-grey ones would be cold and dim there.</summary>
    public static readonly Colour OnWood = Colour.FromBytes(255, 240, 210);
    public static readonly Colour FaintOnWood = Colour.FromBytes(222, 204, 170);

    /// <summary>Of the small titles inside a panel; dimmer than what is chosen.</summary>
    public static readonly Colour Section = Colour.FromBytes(227, 207, 162);

    /// <summary>Behind words that stand right in the world: they can be read over snow and clouds.</summary>
    public static readonly Colour Plate = Colour.FromBytes(10, 14, 20, 226);

    public static readonly Colour Panel = Colour.FromBytes(17, 22, 30, 232);
    public static readonly Colour Raised = Colour.FromBytes(44, 54, 68);
    public static readonly Colour Sunken = Colour.FromBytes(6, 9, 13, 150);
    public static readonly Colour Edge = Colour.FromBytes(160, 190, 220, 46);
    public static readonly Colour Good = Colour.FromBytes(126, 200, 104);
    public static readonly Colour Bad = Colour.FromBytes(255, 138, 128);
}
