namespace Brevant;

/// <summary>What each vital is shown in, on bars and over heads. The documents use the same values.</summary>
internal static class PlainColours
{
    public static readonly Colour Mp = Colour.Parse("#5f9ee8");
    public static readonly Colour Stamina = Colour.Parse("#7ec868");
    public static readonly Colour Food = Colour.Parse("#d89a5a");
    public static readonly Colour Water = Colour.Parse("#62c4d8");
}
