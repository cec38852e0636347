namespace Torvane;

/// <summary>What a part of a map is called, or something that stands there.</summary>
public partial struct MapPlace
{
    /// <summary>Of the studio's texts.</summary>
    public string key;

    /// <summary>East and north.</summary>
    public Vector2 at;
    public bool isRegion;
}
