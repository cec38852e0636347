namespace Toolkit;

/// <summary>Where a part of an atlas lies.</summary>
public class SpineAtlasData : Component
{
    /// <summary>Pixels from the top left.</summary>
    public Rectangle Bound;
}
