namespace Engine.Pictures;

/// <summary>
/// One colour of a sprite. The shape is written in units from the lower left: <c>round x y width height radius</c>,
/// <c>circle x y radius</c>, <c>line width x y x y ...</c>, or a path with M, L, Q, C and Z. A minus before the word cuts
/// the shape out of what stands before it.
/// </summary>
public sealed class SpriteLayer
{
    public string shape = "";
    public Colour colour = Colour.White;

    /// <summary>At the lower edge, if the colour is to change on the way down.</summary>
    public Colour? bottom;

    /// <summary>Softens the edges over this many units.</summary>
    public float blur;
}
